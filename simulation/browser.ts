import {simulatedPhone} from '../src/platform/sensors/simulatedPhone';
import {FIRST_PHONE, phoneName} from '../src/platform/storage/browserStorage';
import {positionOf} from './building';
import {DEFAULT_SEED} from './radio';
import {hashOf} from './random';
import {createWorld, type World} from './world';
import {realClock} from './worldClock';

/** What people and journeys can do with `phone` in the browser's console, beside its switches. */
export type PhoneControls = Pick<World['person'], 'standAt' | 'standAtPosition' | 'walkTo'> & {
  troubles: World['troubles'];
  wifi(isOn: boolean): void;
  location(isOn: boolean): void;
  /** Scans every reference point of a floor, as far as it isn't done. */
  survey(level: number): Promise<string>;
  /** Where the phone truly is. */
  whereabouts(): {position: [number, number]; level: number; isOutdoors: boolean; doing: string};
};

/** Puts the browser's phone into the hands of somebody in the simulated building. */
export function enterSimulatedWorld(): void {
  const hearingDb = hearingOf(phoneName());
  const {phone, person, troubles} = createWorld(DEFAULT_SEED, realClock, undefined, {hearingDb});
  simulatedPhone.world = phone;
  const controls: PhoneControls = {
    standAt: person.standAt,
    standAtPosition: person.standAtPosition,
    walkTo: person.walkTo,
    troubles,
    wifi(isOn) {
      simulatedPhone.isWifiOn = isOn;
    },
    location(isOn) {
      simulatedPhone.isLocationOn = isOn;
    },
    async survey(level) {
      const {surveyFloor} = await import('./surveyor');
      return `${await surveyFloor(level, DEFAULT_SEED, hearingDb)} directions scanned`;
    },
    whereabouts() {
      const {place, doing} = person.whereabouts();
      const {level, isOutdoors} = place;
      return {position: positionOf(place), level, isOutdoors, doing};
    },
  };
  Object.assign(simulatedPhone, controls);
}

/** Models hear differently well: every further phone by up to 6 dB. */
function hearingOf(name: string): number {
  return name === FIRST_PHONE ? 0 : (hashOf(name) % 13) - 6;
}
