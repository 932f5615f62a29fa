import type {MapImage} from '../../kit/Images';
import type {Expression, LayerStyle} from '../../kit/Layer';
import {pixelsForMetres, zoomForPixels} from '../groundResolution';
import {disc, svgImage} from '../svgImage';
import {
  USER_DOT_BORDER_COLOR,
  USER_DOT_BORDER_WIDTH,
  USER_DOT_COLOR,
  USER_DOT_RADIUS,
} from './userDotTokens';

export const USER_DOT_IMAGE = 'user-dot';
export const HEADING_CONE_IMAGE = 'user-heading-cone';
/** A dot of true size never shows smaller. */
export const MAP_DOT_MINIMUM_SCREEN_PIXELS = 20;

const OUTER_RADIUS = USER_DOT_RADIUS + USER_DOT_BORDER_WIDTH;
const DISC_SHARE = USER_DOT_RADIUS / OUTER_RADIUS;
const BORDER_SHARE = USER_DOT_BORDER_WIDTH / OUTER_RADIUS;
const DIMMED_OPACITY = 0.4;

/** As large as a dot of true size grows where the camera follows the user: enlarged, it would blur. */
const DOT_IMAGE_SIZE = 100;

const CONE_SIZE = 64;
const CONE_RADIUS = 56;
const CONE_HALF_ANGLE = Math.PI / 6;

const LOWEST_ZOOM = 14;
const HIGHEST_ZOOM = 24;

export const USER_DOT_IMAGES: Record<string, MapImage> = {
  [USER_DOT_IMAGE]: svgImage(
    DOT_IMAGE_SIZE,
    disc(DOT_IMAGE_SIZE / 2, DOT_IMAGE_SIZE / 2, USER_DOT_BORDER_COLOR) +
      disc(DOT_IMAGE_SIZE / 2, (DOT_IMAGE_SIZE / 2) * DISC_SHARE, USER_DOT_COLOR),
  ),
  [HEADING_CONE_IMAGE]: svgImage(CONE_SIZE, headingCone()),
};

export const HEADING_CONE_STYLE: LayerStyle = {
  'icon-image': HEADING_CONE_IMAGE,
  // The tip stands on the position.
  'icon-anchor': 'bottom',
  'icon-rotate': ['get', 'heading'],
  'icon-rotation-alignment': 'map',
  'icon-pitch-alignment': 'map',
  'icon-allow-overlap': true,
  'icon-ignore-placement': true,
};

export function userDot2DStyle(
  screenPixels: number,
  diameterMetres: number | null,
  isDimmed: boolean,
): LayerStyle {
  const opacity = isDimmed ? DIMMED_OPACITY : 1;
  return {
    ...userDotCircleStyle(screenPixels, diameterMetres),
    'circle-opacity': opacity,
    'circle-stroke-opacity': opacity,
  };
}

/** A dot of a fixed size on screen, or of a true size on the floor. */
export function userDotCircleStyle(
  screenPixels: number,
  diameterMetres: number | null,
): LayerStyle {
  const width = (share: number) =>
    diameterMetres === null
      ? (screenPixels / 2) * share
      : growingSize(sizeStops((diameterMetres / 2) * share, OUTER_RADIUS * share));
  return {
    'circle-color': USER_DOT_COLOR,
    'circle-radius': width(DISC_SHARE),
    'circle-stroke-color': USER_DOT_BORDER_COLOR,
    'circle-stroke-width': width(BORDER_SHARE),
  };
}

export function raisedDotStyle(screenPixels: number, diameterMetres: number | null): LayerStyle {
  return {
    'icon-image': USER_DOT_IMAGE,
    'icon-size': userDotIconSize(screenPixels, diameterMetres),
    'icon-allow-overlap': true,
    'icon-ignore-placement': true,
  };
}

export function userDotIconSize(
  screenPixels: number,
  diameterMetres: number | null,
): number | Expression {
  if (diameterMetres === null) return screenPixels / DOT_IMAGE_SIZE;
  const stops = sizeStops(diameterMetres, MAP_DOT_MINIMUM_SCREEN_PIXELS);
  return growingSize(stops.map(([zoom, pixels]) => [zoom, pixels / DOT_IMAGE_SIZE]));
}

/**
 * Zooms and sizes between which a size that doubles with each zoom is the true one, but never below
 * the minimum.
 */
export function sizeStops(sizeMetres: number, minimumPixels: number): [number, number][] {
  const growsFrom = zoomForPixels(sizeMetres, minimumPixels);
  const end: [number, number] = [HIGHEST_ZOOM, pixelsForMetres(sizeMetres, HIGHEST_ZOOM)];
  if (growsFrom <= LOWEST_ZOOM)
    return [[LOWEST_ZOOM, pixelsForMetres(sizeMetres, LOWEST_ZOOM)], end];
  const start: [number, number] = [LOWEST_ZOOM, minimumPixels];
  if (growsFrom >= HIGHEST_ZOOM) return [start, [HIGHEST_ZOOM, minimumPixels]];
  return [start, [growsFrom, minimumPixels], end];
}

const growingSize = (stops: [number, number][]): Expression => [
  'interpolate',
  ['exponential', 2],
  ['zoom'],
  ...stops.flat(),
];

function headingCone() {
  const tip = CONE_SIZE / 2;
  const x = CONE_RADIUS * Math.sin(CONE_HALF_ANGLE);
  const y = CONE_SIZE - CONE_RADIUS * Math.cos(CONE_HALF_ANGLE);
  const arc = `A${CONE_RADIUS} ${CONE_RADIUS} 0 0 1 ${tip + x} ${y}`;
  return `<path d="M${tip} ${CONE_SIZE}L${tip - x} ${y}${arc}Z" fill="${USER_DOT_COLOR}" fill-opacity="0.35"/>`;
}
