import {Accuracy, type LocationSubscription, watchPositionAsync} from 'expo-location';
import type {SatellitePosition} from './satellitePosition.types';

export const satellitePosition: SatellitePosition = {
  watch({intervalMilliseconds, minimumDistanceMetres}, onFix, onError) {
    let isEnded = false;
    let subscription: LocationSubscription | undefined;

    const failed = (message: string) => {
      if (!isEnded) onError(message);
    };

    watchPositionAsync(
      {
        accuracy: Accuracy.Highest,
        timeInterval: intervalMilliseconds,
        distanceInterval: minimumDistanceMetres,
        mayShowUserSettingsDialog: true,
      },
      ({coords, timestamp}) => {
        if (isEnded) return;
        onFix({
          longitude: coords.longitude,
          latitude: coords.latitude,
          // A position of unknown accuracy may be anywhere, so it must not pull the user's dot.
          accuracyMetres: coords.accuracy ?? Number.POSITIVE_INFINITY,
          time: timestamp,
        });
      },
      failed,
    ).then(
      started => {
        subscription = started;
        // The watch may have been ended while the system was still asking to turn location on.
        if (isEnded) started.remove();
      },
      (error: Error) => failed(error.message),
    );

    return () => {
      isEnded = true;
      subscription?.remove();
    };
  },
};
