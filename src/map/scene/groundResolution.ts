import {DEFAULT_USER_POSITION} from '../../building/destinations';
import {cameraDistance} from '../kit/cameraHeight';

/** Web Mercator ground resolution of zoom 0 at the equator, in metres per pixel. */
const METRES_PER_PIXEL_AT_ZOOM_0 = 78271.517;
const SITE_RESOLUTION =
  METRES_PER_PIXEL_AT_ZOOM_0 * Math.cos((DEFAULT_USER_POSITION[1] * Math.PI) / 180);

export const pixelsForMetres = (metres: number, zoom: number) =>
  (metres * 2 ** zoom) / SITE_RESOLUTION;

/** The zoom at which a length on the ground takes so many pixels. */
export const zoomForPixels = (metres: number, pixels: number) =>
  Math.log2((pixels * SITE_RESOLUTION) / metres);

const USUAL_VIEW_HEIGHT = 850;
/** Metres of sight per metre of height, as the cameras of the upper floors are tilted. */
const SLANT = 1 / Math.cos((34 * Math.PI) / 180);

/**
 * The zoom at which the flat plan would leave names as much space as a floor high in the building
 * does: it looks larger from above, and names on it grow by half as much.
 */
export function zoomOnFloor(zoomLevel: number, heightMetres: number) {
  const toGround = cameraDistance(zoomLevel, DEFAULT_USER_POSITION[1], USUAL_VIEW_HEIGHT);
  const toFloor = Math.max(1, toGround - SLANT * heightMetres);
  return zoomLevel + Math.log2((2 * toGround) / (toGround + toFloor));
}
