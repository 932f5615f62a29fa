import {Accuracy, type LocationSubscription, watchPositionAsync} from 'expo-location';
import type {SatellitePosition} from './satellitePosition.types';

/** So far off that such a position hardly moves the user's dot. */
const UNKNOWN_ACCURACY_METRES = 1000;

export const satellitePosition: SatellitePosition = {
  watch({intervalMilliseconds, minimumDistanceMetres, mayAskUser}, onFix, onError) {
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
        mayShowUserSettingsDialog: mayAskUser,
      },
      ({coords, timestamp}) => {
        if (isEnded) return;
        onFix({
          longitude: coords.longitude,
          latitude: coords.latitude,
          accuracyMetres: coords.accuracy ?? UNKNOWN_ACCURACY_METRES,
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
