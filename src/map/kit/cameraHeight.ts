import {type Position, toLocalMetres} from '../../building/geometry';
import type {CameraLimits, MapCamera, MapPosition} from './MapView';
import type {MapViewpoint} from './mapCamera';

/** Both map libraries look through a lens whose distance is this many view heights. */
const CAMERA_DISTANCE_IN_VIEW_HEIGHTS = 1.5;
/** Web Mercator ground resolution of zoom 0 at the equator, in metres per pixel of 512-pixel tiles. */
const METRES_PER_PIXEL_AT_ZOOM_0 = 78271.517;

/** Metres from the camera to the ground point in the middle of the view. */
export function cameraDistance(zoomLevel: number, latitude: number, viewHeight: number) {
  return (
    (CAMERA_DISTANCE_IN_VIEW_HEIGHTS * viewHeight * groundResolution(latitude)) / 2 ** zoomLevel
  );
}

export function zoomForCameraDistance(metres: number, latitude: number, viewHeight: number) {
  return Math.log2(
    (CAMERA_DISTANCE_IN_VIEW_HEIGHTS * viewHeight * groundResolution(latitude)) / metres,
  );
}

/** The closest zoom of a gesture: the camera stays above the floor in view. */
export function closestZoom(limits: CameraLimits, camera: MapCamera, viewHeight: number) {
  const height = limits.lowestCameraHeight ?? 0;
  if (height <= 0 || viewHeight <= 0) return limits.maxZoom;
  const distance = height / Math.cos(radians(camera.pitch));
  const zoom = zoomForCameraDistance(distance, camera.centerCoordinate[1], viewHeight);
  return Math.min(limits.maxZoom, Math.max(limits.minZoom, zoom));
}

/** Where something at a height is seen, in points to the right of the view's middle and below it. */
export function placeOnScreen(
  at: MapPosition,
  heightMetres: number,
  {centerCoordinate, zoomLevel, pitch, heading, viewHeight}: MapViewpoint,
): [x: number, y: number] {
  const centre = centerCoordinate as Position;
  const [east, north] = toLocalMetres(centre, at as Position);
  const [turn, tilt] = [radians(heading), radians(pitch)];
  const aside = east * Math.cos(turn) - north * Math.sin(turn);
  const ahead = east * Math.sin(turn) + north * Math.cos(turn);
  const distance =
    cameraDistance(zoomLevel, centre[1], viewHeight) +
    ahead * Math.sin(tilt) -
    heightMetres * Math.cos(tilt);
  const pointsPerMetre = (CAMERA_DISTANCE_IN_VIEW_HEIGHTS * viewHeight) / distance;
  const above = ahead * Math.cos(tilt) + heightMetres * Math.sin(tilt);
  return [aside * pointsPerMetre, -above * pointsPerMetre];
}

function groundResolution(latitude: number) {
  return METRES_PER_PIXEL_AT_ZOOM_0 * Math.cos(radians(latitude));
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
