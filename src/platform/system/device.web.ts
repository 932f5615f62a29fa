import {FIRST_PHONE, phoneName} from '../storage/browserStorage';
import type {Device} from './device.types';

/** Every phone that a browser pretends to be is a model of its own. */
const name = phoneName();

export const device: Device = {
  model: name === FIRST_PHONE ? 'Browser' : `Browser ${name}`,
  androidVersion: '16',
  /** Recent enough to know every permission that the app asks for. */
  apiLevel: 36,
};
