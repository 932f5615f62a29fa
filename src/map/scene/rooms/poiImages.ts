/*
 * Makes the map's room pictures as SVG text, from the same shapes that the badge components draw.
 * Each category gets four images, and one empty image joins them.
 */
import type {MapImage} from '../../kit/Images';
import {BADGE_CENTRE, BADGE_VIEW_BOX, type BadgeLook, badgeShapes} from './poiBadge';
import {CATEGORY_GLYPHS} from './poiGlyphs';
import {POI_ICON_BADGE_SIZE, POI_PIN_SIZE, POI_PIN_SPACE_IMAGE} from './poiStyle';

/** The named images of rooms: badges and bare glyphs, each small for icons and large for pins. */
export function poiImages(badgeColor: string, iconColor: string): Record<string, MapImage> {
  // Layers find images by these names, so prefix and category must match the style expressions:
  // POI_ICON_NAMES asks for "poi-lift", which the first set provides.
  const set = (name: string, size: number, showBadge: boolean) =>
    Object.keys(CATEGORY_GLYPHS).map(category => [
      `${name}-${category}`,
      square(size, badgeSvg({category, badgeColor, iconColor, showBadge})),
    ]);
  return Object.fromEntries([
    ...set('poi', POI_ICON_BADGE_SIZE, true),
    ...set('poi-large', POI_PIN_SIZE, true),
    ...set('poi-glyph', POI_ICON_BADGE_SIZE, false),
    ...set('poi-pin-glyph', POI_PIN_SIZE, false),
    [POI_PIN_SPACE_IMAGE, square(POI_PIN_SIZE, '')],
  ]);
}

/**
 * The view box stays the same at each size, so 24 and 44 scale one drawing. Empty content leaves a
 * transparent square.
 */
function square(size: number, content: string): MapImage {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="${BADGE_VIEW_BOX}">${content}</svg>`;
  return {svg, width: size, height: size};
}

/**
 * Without a badge the list of discs is empty and the glyph stands alone.
 */
function badgeSvg(look: BadgeLook) {
  const {discs, glyph} = badgeShapes(look);
  const circles = discs.map(
    ({radius, color}) =>
      `<circle cx="${BADGE_CENTRE}" cy="${BADGE_CENTRE}" r="${radius}" fill="${color}"/>`,
  );
  return `${circles.join('')}<path d="${glyph.path}" fill="${glyph.color}" fill-rule="evenodd"/>`;
}
