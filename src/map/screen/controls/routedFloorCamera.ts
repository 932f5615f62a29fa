import type {Position} from '../../../building/geometry';
import type {UserFloorCameraMode} from '../../../positioning/mapSettings';
import {cameraForFloor, USER_SIDE_HEADING_3D} from '../../scene/cameras';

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
