import {storage} from '../../base/stores';
import {
  CAMERA_MODE_KEY,
  TWO_DIMENSIONAL_CAMERA_MODE_KEY,
  type TwoDimensionalCameraMode,
  type UserFloorCameraMode,
} from './mapSettings';

export type CameraMode = UserFloorCameraMode | TwoDimensionalCameraMode;
type CameraModes = {in2D: TwoDimensionalCameraMode; in3D: UserFloorCameraMode};

/** The user's chosen camera of each view; what can't be read counts as the first one. */
export function savedCameraModes(): CameraModes {
  const in3D = storage.getString(CAMERA_MODE_KEY);
  return {
    in2D: storage.getString(TWO_DIMENSIONAL_CAMERA_MODE_KEY) === 'tilted' ? 'tilted' : 'topDown',
    in3D: in3D === 'userSide' || in3D === 'overview' ? in3D : 'user',
  };
}

export const saveCameraMode = (is3DView: boolean, mode: CameraMode): void =>
  storage.keep(is3DView ? CAMERA_MODE_KEY : TWO_DIMENSIONAL_CAMERA_MODE_KEY, mode);
