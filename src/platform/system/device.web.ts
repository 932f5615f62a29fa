import type {Device} from './device.types';

/** Recent enough to know every permission that the app asks for. */
export const device: Device = {model: 'Browser', apiLevel: 36};
