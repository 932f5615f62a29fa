import {glyphPath} from './poiGlyphs';
import {BADGE_BORDER_COLOR, FIRE_EXIT_BADGE_COLOR, FIRE_EXIT_GLYPH_COLOR} from './poiStyle';

export type BadgeLook = {
  category: string;
  badgeColor: string;
  iconColor: string;
  showBadge?: boolean;
  showBorder?: boolean;
};

/** The glyph's 15 units with 6 around them. */
export const BADGE_VIEW_BOX = '-6 -6 27 27';
export const BADGE_CENTRE = 7.5;
const BADGE_SPAN = 27;
const BORDER_SPAN = 1.4;

/** The ring of a badge that is drawn at a size, in the same unit. */
export function badgeBorderWidth(size: number) {
  return (size * BORDER_SPAN) / BADGE_SPAN;
}

/** What a badge is made of, from back to front. */
export function badgeShapes(look: BadgeLook) {
  const {category, badgeColor, iconColor, showBadge = true, showBorder = true} = look;
  const isFireExit = category === 'fire-exit';
  const radius = BADGE_SPAN / 2;
  return {
    discs: [
      ...(showBadge && showBorder ? [{radius, color: BADGE_BORDER_COLOR}] : []),
      ...(showBadge
        ? [
            {
              radius: showBorder ? radius - BORDER_SPAN : radius,
              color: isFireExit ? FIRE_EXIT_BADGE_COLOR : badgeColor,
            },
          ]
        : []),
    ],
    glyph: {path: glyphPath(category), color: isFireExit ? FIRE_EXIT_GLYPH_COLOR : iconColor},
  };
}
