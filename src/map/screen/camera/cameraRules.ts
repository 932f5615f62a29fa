import {movedBy, type Position} from '../../../building/geometry';
import type {Route} from '../../../building/routes/routes';
import {cameraDistance, zoomForCameraDistance} from '../../kit/cameraHeight';
import type {MapCamera} from '../../kit/MapView';
import {
  COURSE_UP_LOOK_AHEAD,
  COURSE_UP_ZOOM,
  camera2D,
  cameraAtHeight,
  cameraForFloor,
  FLOOR_3D_CAMERAS,
  PIN_NUDGE_FRACTION,
  ROUTE_PREVIEW_CAMERA,
  raisedCentre,
  routeStartHeading,
  SEARCHED_ROOM_ZOOM_2D,
  SEARCHED_ROOM_ZOOM_STEP_3D,
  USER_FOCUS_HEADING_3D,
  USER_FOCUS_ZOOM_3D,
  USER_SIDE_HEADING_3D,
  USER_SIDE_ZOOM_3D,
} from '../../scene/cameras';
import type {FloorLabelPoint} from '../../scene/rooms/floorLabelPoints';
import type {TwoDimensionalCameraMode, UserFloorCameraMode} from '../../settings/mapSettings';

export type MapUser = {
  userPosition: Position;
  userLevel: number;
  /** Metres above the base of level 1. */
  userElevation: number;
};

/** A floor in 3D. On the user's own floor it looks at the user, unless the overview was chosen. */
export function floorCamera3D(
  level: number,
  mode: UserFloorCameraMode,
  {userPosition, userLevel, userElevation}: MapUser,
  viewHeight: number,
): MapCamera {
  const camera = cameraForFloor(level);
  if (level !== userLevel || mode === 'overview') return camera;
  const isFromSide = mode === 'userSide';
  return cameraAtHeight(
    {
      ...camera,
      centerCoordinate: userPosition,
      zoomLevel: isFromSide ? USER_SIDE_ZOOM_3D : USER_FOCUS_ZOOM_3D,
      heading: isFromSide ? USER_SIDE_HEADING_3D : USER_FOCUS_HEADING_3D,
    },
    userElevation,
    viewHeight,
  );
}

/** A floor's 3D camera, moved to follow somebody on a route. */
function routedFloorCamera(
  level: number,
  mode: UserFloorCameraMode,
  centerCoordinate: Position,
  zoomLevel: number,
): MapCamera {
  const camera = cameraForFloor(level);
  const heading = mode === 'userSide' ? USER_SIDE_HEADING_3D : camera.heading;
  return {...camera, centerCoordinate, zoomLevel, heading};
}

/** Follows a route in 3D: by itself with the way ahead pointing up. */
export function routedCamera3D(
  {coordinates}: Pick<Route, 'coordinates'>,
  mode: UserFloorCameraMode,
  {userPosition, userLevel, userElevation}: MapUser,
  followZoom: number,
  viewHeight: number,
): MapCamera {
  const camera = routedFloorCamera(userLevel, mode, userPosition, followZoom);
  if (mode === 'overview') {
    // The floor's own zoom already allows for its height.
    const {pitch, heading} = camera;
    return {
      ...camera,
      centerCoordinate: raisedCentre(userPosition, userElevation, pitch, heading),
    };
  }
  if (mode === 'userSide') return cameraAtHeight(camera, userElevation, viewHeight);
  const heading = routeStartHeading(coordinates);
  const centerCoordinate = movedBy(userPosition, heading, COURSE_UP_LOOK_AHEAD);
  return cameraAtHeight({...camera, centerCoordinate, heading}, userElevation, viewHeight);
}

export function followZoomFor(
  is3DView: boolean,
  mode3D: UserFloorCameraMode,
  mode2D: TwoDimensionalCameraMode,
  userLevel: number,
): number {
  if (!is3DView) return camera2D(mode2D).zoomLevel;
  if (mode3D === 'overview') return cameraForFloor(userLevel).zoomLevel;
  return mode3D === 'userSide' ? USER_SIDE_ZOOM_3D : COURSE_UP_ZOOM;
}

/**
 * The follow zoom that gives the camera that the user's fingers set: the way back from what
 * `routedCamera3D` does with it.
 */
export function followZoomOf(
  {zoomLevel, pitch, centerCoordinate}: MapCamera,
  is3DView: boolean,
  mode3D: UserFloorCameraMode,
  userElevation: number,
  viewHeight: number,
): number {
  if (!is3DView || mode3D === 'overview') return zoomLevel;
  const latitude = centerCoordinate[1];
  const toGround = cameraDistance(zoomLevel, latitude, viewHeight);
  const toUser = toGround - userElevation / Math.cos((pitch * Math.PI) / 180);
  return zoomForCameraDistance(Math.max(toUser, CLOSEST_CAMERA_METRES), latitude, viewHeight);
}

const CLOSEST_CAMERA_METRES = 5;

/** Where a tapped pin leads the middle of the map: in 3D it is met part of the way only. */
export function pinFocusCentre(
  {geometry, properties}: FloorLabelPoint,
  is3DView: boolean,
  {centerCoordinate, pitch, heading}: MapCamera,
): Position {
  const point = geometry.coordinates;
  if (!is3DView || !FLOOR_3D_CAMERAS[properties.level]) return point;
  const covered = raisedCentre(point, properties.labelHeight, pitch, heading);
  const [longitude, latitude] = centerCoordinate;
  return [
    longitude + PIN_NUDGE_FRACTION * (covered[0] - longitude),
    latitude + PIN_NUDGE_FRACTION * (covered[1] - latitude),
  ];
}

/** Points from the middle to the lower edge of the building, as the preview camera shows it. */
const HALF_BUILDING = 218;
/** Points that the controls cover above the screen's lower edge. */
const CONTROLS_HEIGHT = 150;

/** The whole building from above; on small phones from farther up, clear of the controls. */
export function previewCamera(viewHeight: number): MapCamera {
  const shownShare = (viewHeight / 2 - CONTROLS_HEIGHT) / HALF_BUILDING;
  return {
    ...ROUTE_PREVIEW_CAMERA,
    zoomLevel: ROUTE_PREVIEW_CAMERA.zoomLevel + Math.min(0, Math.log2(Math.max(shownShare, 0.5))),
  };
}

export function searchedRoomCamera(
  {geometry, properties}: FloorLabelPoint,
  is3DView: boolean,
  mode2D: TwoDimensionalCameraMode,
): MapCamera {
  const point = geometry.coordinates;
  if (!is3DView) {
    return {...camera2D(mode2D), centerCoordinate: point, zoomLevel: SEARCHED_ROOM_ZOOM_2D};
  }
  const camera = cameraForFloor(properties.level);
  return {
    ...camera,
    centerCoordinate: raisedCentre(point, properties.labelHeight, camera.pitch, camera.heading),
    zoomLevel: camera.zoomLevel + SEARCHED_ROOM_ZOOM_STEP_3D,
  };
}
