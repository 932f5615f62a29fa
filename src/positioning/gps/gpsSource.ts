import type {Clock} from '../../base/clock';
import {satellitePosition} from '../../platform/sensors/satellitePosition';
import type {SatelliteFix} from '../../platform/sensors/satellitePosition.types';
import type {PositionFix} from '../positionFix';

/** Satellites don't know floors: whoever they place is taken to be on the ground. */
export const OUTDOOR_FLOOR_ID = 'ORV-1';

const WATCH_OPTIONS = {intervalMilliseconds: 1000, minimumDistanceMetres: 0};
const RETRY_MILLISECONDS = 5000;

/**
 * Follows the satellites until the returned function is called, also after a failure: the user may
 * turn location on, or allow it, at any time.
 */
export function watchGps(
  onFix: (fix: PositionFix) => void,
  onError: (message: string) => void,
  clock: Clock,
): () => void {
  let end = () => {};
  function begin(mayAskUser: boolean) {
    end = satellitePosition.watch(
      {...WATCH_OPTIONS, mayAskUser},
      position => onFix(gpsPositionEstimate(position)),
      message => {
        end();
        end = clock.after(RETRY_MILLISECONDS, () => begin(false));
        onError(message);
      },
    );
  }
  begin(true);
  return () => end();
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
