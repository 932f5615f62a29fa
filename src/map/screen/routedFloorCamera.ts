import type {Position} from '../../building/geometry';
import {cameraForFloor, USER_SIDE_HEADING_3D} from '../scene/cameras';
import type {UserFloorCameraMode} from '../settings/mapSettings';

/** A floor's 3D camera, moved to follow somebody on a route. */
export function routedFloorCamera(
  level: number,
  mode: UserFloorCameraMode,
  [longitude, latitude]: Position,
  zoomLevel: number,
) {
  const camera = cameraForFloor(level);
  return {
    ...camera,
    centerCoordinate: [longitude, latitude] as Position,
    zoomLevel,
    heading: mode === 'userSide' ? USER_SIDE_HEADING_3D : camera.heading,
  };
}
