import {Platform} from 'react-native';
import type {Device} from './device.types';

export const device: Device = {
  model: Platform.OS === 'android' ? Platform.constants.Model : Platform.OS,
  androidVersion: Platform.OS === 'android' ? Platform.constants.Release : '',
  apiLevel: Number(Platform.Version),
};
