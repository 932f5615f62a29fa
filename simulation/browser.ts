import {simulatedPhone} from '../src/platform/sensors/simulatedPhone';
import {positionOf} from './building';
import {DEFAULT_SEED} from './radio';
import {createWorld, type World} from './world';
import {realClock} from './worldClock';

/** What people and journeys can do with `phone` in the browser's console, beside its switches. */
export type PhoneControls = Pick<World['person'], 'standAt' | 'walkTo'> & {
  troubles: World['troubles'];
  wifi(isOn: boolean): void;
  location(isOn: boolean): void;
  /** Where the phone truly is. */
  whereabouts(): {position: [number, number]; level: number; isOutdoors: boolean; doing: string};
};

/** Puts the browser's phone into the hands of somebody in the simulated building. */
export function enterSimulatedWorld(): void {
  const {phone, person, troubles} = createWorld(DEFAULT_SEED, realClock);
  simulatedPhone.world = phone;
  const controls: PhoneControls = {
    standAt: person.standAt,
    walkTo: person.walkTo,
    troubles,
    wifi(isOn) {
      simulatedPhone.isWifiOn = isOn;
    },
    location(isOn) {
      simulatedPhone.isLocationOn = isOn;
    },
    whereabouts() {
      const {place, doing} = person.whereabouts();
      const {level, isOutdoors} = place;
      return {position: positionOf(place), level, isOutdoors, doing};
    },
  };
  Object.assign(simulatedPhone, controls);
}
