import {satellitePosition} from '../../platform/sensors/satellitePosition';
import type {SatelliteFix} from '../../platform/sensors/satellitePosition.types';
import type {PositionFix} from '../positionFix';

/** Satellites don't know floors: whoever they place is taken to be on the ground. */
export const OUTDOOR_FLOOR_ID = 'ORV-1';

const WATCH_OPTIONS = {intervalMilliseconds: 1000, minimumDistanceMetres: 0};

/** Follows the satellites until the returned function is called. */
export function watchGps(
  onFix: (fix: PositionFix) => void,
  onError: (message: string) => void,
): () => void {
  return satellitePosition.watch(
    WATCH_OPTIONS,
    position => onFix(gpsPositionEstimate(position)),
    onError,
  );
}

export function gpsPositionEstimate(position: SatelliteFix): PositionFix {
  return {
    at: [position.longitude, position.latitude],
    floorId: OUTDOOR_FLOOR_ID,
    source: 'gnss',
    accuracy: position.accuracyMetres,
    timestamp: new Date(position.time).toISOString(),
  };
}
