import type {SatellitePosition} from './satellitePosition.types';
import {simulatedPhone} from './simulatedPhone';

export const satellitePosition: SatellitePosition = {
  watch(options, onFix, onError) {
    if (simulatedPhone.isLocationOn) {
      return simulatedPhone.world.watchPosition(options, onFix, onError);
    }
    const timer = setTimeout(() => onError('Location is turned off'));
    return () => clearTimeout(timer);
  },
};
