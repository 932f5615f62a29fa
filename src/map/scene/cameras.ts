import {findFloor, floorBaseHeight} from '../../building/floors';
import {bearingInDegrees, distanceInMetres, movedBy, type Position} from '../../building/geometry';
import {cameraDistance, zoomForCameraDistance} from '../kit/cameraHeight';
import type {MapCamera} from '../kit/MapView';
import {USER_DOT_GLIDE_DURATION} from './user/userDotTokens';

type Camera = MapCamera & {centerCoordinate: Position};

export const MAX_ZOOM_LEVEL = 22;
export const CAMERA_ANIMATION_DURATION = 800;
export const PITCH_STEP = 10;
export const MIN_PITCH = 0;
export const MAX_PITCH = 85;
export const USER_FOCUS_ZOOM_3D = 21.25;
export const USER_FOCUS_HEADING_3D = 184.3;
export const USER_SIDE_ZOOM_3D = 20.83;
export const USER_SIDE_HEADING_3D = 267;
export const COURSE_UP_ZOOM = 21.25;
export const COURSE_UP_LOOK_AHEAD = 4;
/** The camera keeps pace with the dot. */
export const FOLLOW_CAMERA_DURATION = USER_DOT_GLIDE_DURATION;
export const ZOOM_GESTURE_THRESHOLD = 0.1;
export const ROUTE_CAMERA_DURATION = 900;
export const PIN_FOCUS_DURATION = 500;
export const PIN_NUDGE_FRACTION = 0.3;
export const SEARCHED_ROOM_CAMERA_DELAY = 300;
export const SEARCHED_ROOM_ZOOM_2D = 20.5;
export const SEARCHED_ROOM_ZOOM_STEP_3D = 1;

const ROUTE_START_METRES = 2;

export const MAP_CENTER: Position = middleOfLevel(17);

export const TWO_DIMENSIONAL_CAMERA: Camera = {
  centerCoordinate: MAP_CENTER,
  zoomLevel: 19.34,
  pitch: 40,
  heading: 228,
};
export const TOP_DOWN_2D_CAMERA: Camera = {...TWO_DIMENSIONAL_CAMERA, pitch: 0};

/** The whole building from above, while a route through it is previewed. */
export const ROUTE_PREVIEW_CAMERA: Camera = {
  centerCoordinate: MAP_CENTER,
  zoomLevel: 18.97,
  pitch: 0,
  heading: 228.7,
};

/** The 3D view of a floor that stands on the ground. */
export const BASE_CAMERA: Camera = {
  centerCoordinate: MAP_CENTER,
  zoomLevel: 19.27,
  pitch: 54.4,
  heading: 228,
};

const FLOOR_17_CAMERA: Camera = {
  centerCoordinate: raisedCentre(MAP_CENTER, floorBaseHeight(17), 34, 228.3),
  zoomLevel: 18.44,
  pitch: 34,
  heading: 228.3,
};

export const FLOOR_3D_CAMERAS: Readonly<Record<number, Camera>> = {
  17: FLOOR_17_CAMERA,
  18: floorsAbove17(1, 18.41),
  19: floorsAbove17(2, 18.38),
  20: floorsAbove17(3, 18.35),
  21: floorsAbove17(4, 18.32),
};

/** The 3D camera of a floor. */
export function cameraForFloor(level: number): Camera {
  if (FLOOR_3D_CAMERAS[level]) return FLOOR_3D_CAMERAS[level];
  const height = floorBaseHeight(level);
  const [longitude, latitude] = BASE_CAMERA.centerCoordinate;
  return {
    centerCoordinate: [longitude - 0.00000427 * height, latitude - 0.00000335 * height],
    zoomLevel: BASE_CAMERA.zoomLevel - 0.00668 * height,
    pitch: 26 + (BASE_CAMERA.pitch - 26) * Math.exp(-height / 54.1),
    heading: BASE_CAMERA.heading,
  };
}

export function camera2D(mode: string): Camera {
  return mode === 'tilted' ? TWO_DIMENSIONAL_CAMERA : TOP_DOWN_2D_CAMERA;
}

/** As far as the map allows. */
export const tiltedBy = ({pitch}: {pitch: number}, degrees: number) => ({
  pitch: Math.min(MAX_PITCH, Math.max(MIN_PITCH, pitch + degrees)),
});

/** Where a route's first steps lead. */
export function routeStartHeading(coordinates: readonly Position[]): number {
  const [start] = coordinates;
  const ahead = coordinates.find(point => distanceInMetres(start, point) >= ROUTE_START_METRES);
  return ahead ? bearingInDegrees(start, ahead) : TWO_DIMENSIONAL_CAMERA.heading;
}

/** The ground point that a point at a height covers on screen. */
export function raisedCentre(
  position: Position,
  heightMetres: number,
  pitch: number,
  heading: number,
): Position {
  return movedBy(position, heading, heightMetres * Math.tan((pitch * Math.PI) / 180));
}

/**
 * Aims a camera that was set up for the ground at the same place on a floor high above it, from the
 * same distance. Left as it was, a close camera would hang below the upper floors.
 */
export function cameraAtHeight<C extends MapCamera>(
  camera: C,
  heightMetres: number,
  viewHeight: number,
): C & {centerCoordinate: Position} {
  const [longitude, latitude] = camera.centerCoordinate;
  const {pitch, heading} = camera;
  const distanceToGround =
    cameraDistance(camera.zoomLevel, latitude, viewHeight) +
    heightMetres / Math.cos((pitch * Math.PI) / 180);
  return {
    ...camera,
    centerCoordinate: raisedCentre([longitude, latitude], heightMetres, pitch, heading),
    zoomLevel: zoomForCameraDistance(distanceToGround, latitude, viewHeight),
  };
}

function floorsAbove17(floors: number, zoomLevel: number): Camera {
  const [longitude, latitude] = FLOOR_17_CAMERA.centerCoordinate;
  return {
    ...FLOOR_17_CAMERA,
    centerCoordinate: [longitude - 0.000019 * floors, latitude - 0.000017 * floors],
    zoomLevel,
  };
}

function middleOfLevel(level: number): Position {
  const points = findFloor(level).floorBase.features.flatMap(({geometry}) =>
    geometry.type === 'Polygon' ? geometry.coordinates[0] : geometry.coordinates.flat(2),
  );
  const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
  return [middle(points.map(([longitude]) => longitude)), middle(points.map(([, lat]) => lat))];
}
