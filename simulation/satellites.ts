import type {SatellitePosition} from '../src/platform/sensors/satellitePosition.types';
import {positionOf} from './building';
import type {Person} from './person';
import type {Random} from './random';
import {repeat} from './walkSensors';
import type {Troubles} from './world';
import type {WorldClock} from './worldClock';

/** Errors drift slowly: each second keeps most of the last one's. */
const KEPT_ERROR = 0.9;
const OPEN_SKY = {errorMetres: 4, accuracyMetres: 6};
const UNDER_A_ROOF = {errorMetres: 25, accuracyMetres: 45};

/** Satellite positions, good under the open sky and poor under a roof. */
export function createSatellites(
  clock: WorldClock,
  person: Person,
  troubles: Troubles,
  random: Random,
): SatellitePosition['watch'] {
  let [east, north] = [0, 0];
  const drift = (error: number) =>
    KEPT_ERROR * error + Math.sqrt(1 - KEPT_ERROR ** 2) * random.normal();

  return ({intervalMilliseconds}, onFix, onError) => {
    const end = repeat(clock, intervalMilliseconds, () => {
      // A phone's watch doesn't begin anew by itself.
      if (troubles.isSatelliteWatchFailing) {
        end();
        onError('The satellites are out of reach');
        return;
      }
      const {place} = person.whereabouts();
      const {errorMetres, accuracyMetres} = place.isOutdoors ? OPEN_SKY : UNDER_A_ROOF;
      [east, north] = [drift(east), drift(north)];
      const [longitude, latitude] = positionOf({
        x: place.x + errorMetres * east,
        y: place.y + errorMetres * north,
      });
      onFix({longitude, latitude, accuracyMetres, time: clock.now()});
    });
    return end;
  };
}
