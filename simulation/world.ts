import type {SimulatedWorld} from '../src/platform/sensors/simulatedPhone.types';
import type {AccessPoint} from '../src/platform/sensors/wifiScanner.types';
import {createPerson} from './person';
import {createRadios, hear, levelsAt} from './radio';
import {createRandom} from './random';
import {createSatellites} from './satellites';
import {createWalkSensors} from './walkSensors';
import type {WorldClock} from './worldClock';

/** What really happens to phones, each to be switched on. */
export type Troubles = {
  /** Android allows 4 scans in 2 minutes and refuses the others. */
  isScanningRationed: boolean;
  /** A refused scan is answered with the last list, as if it were new. */
  isLastListRepeated: boolean;
  /** Nothing is heard in the cabin of a lift. */
  isLiftSilent: boolean;
  isSatelliteWatchFailing: boolean;
  /** The phone lies still in the hand for its motion sensors. */
  areStepsUnfelt: boolean;
};
export type World = ReturnType<typeof createWorld>;

const SCAN_MILLISECONDS = 2500;
const RATION_MILLISECONDS = 120_000;
const RATIONED_SCANS = 4;

type Circumstances = {
  /** By how much the person's phone hears every level better than others. */
  hearingDb?: number;
  /** Ceilings that let more through blur the floors. */
  slabLossShare?: number;
};

/** One building's waves and one person in it; the same seed always gives the same. */
export function createWorld(
  seed: string,
  clock: WorldClock,
  start = 'ORV-17-CORR-006',
  {hearingDb = 0, slabLossShare}: Circumstances = {},
) {
  const random = createRandom(`world ${seed}`);
  const radios = createRadios(seed, slabLossShare);
  const person = createPerson(clock, start);
  const troubles: Troubles = {
    isScanningRationed: false,
    isLastListRepeated: false,
    isLiftSilent: true,
    isSatelliteWatchFailing: false,
    areStepsUnfelt: false,
  };
  let scanTimes: number[] = [];
  let lastList: AccessPoint[] = [];

  async function scanWifi(): Promise<AccessPoint[] | null> {
    scanTimes = scanTimes.filter(time => time > clock.now() - RATION_MILLISECONDS);
    if (troubles.isScanningRationed && scanTimes.length >= RATIONED_SCANS)
      return troubles.isLastListRepeated ? lastList : null;
    scanTimes.push(clock.now());
    await new Promise<void>(resolve => clock.after(SCAN_MILLISECONDS, resolve));
    lastList = listen();
    return lastList;
  }

  function listen(): AccessPoint[] {
    const {place, heading, doing} = person.whereabouts();
    if (doing === 'ride' && troubles.isLiftSilent) return [];
    const timestamp = clock.now() * 1000;
    return hear(levelsAt(radios, place), place, heading, random).flatMap(({radio, level}) =>
      radio.networkNames.map((ssid, i) => ({
        bssid: radio.address.slice(0, -1) + i.toString(16),
        ssid,
        // The networks of one radio are heard a moment apart.
        level: level + hearingDb + Math.round(random.next() * 2 - 1),
        frequency: radio.frequency,
        timestamp,
      })),
    );
  }

  const phone: SimulatedWorld = {
    scanWifi,
    ...createWalkSensors(clock, person, troubles, createRandom(`sensors ${seed}`)),
    watchPosition: createSatellites(clock, person, troubles, createRandom(`satellites ${seed}`)),
  };
  return {phone, person, troubles, radios};
}
