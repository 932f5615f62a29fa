import {storage} from '../../base/stores';
import {isRideOver} from '../tracker/floorChangeSteps';
import type {Tracker} from '../tracker/tracker';

/** What the phone's scanner has allowed so far. */
export type ScanPacing = {
  /** When it gave its last new lists, oldest first. */
  newListTimes: number[];
  /** Whether it refuses scans that come too often. */
  isRationed: boolean;
};

/** What a scan is good for right now. */
export type ScanNeed = 'none' | 'usual' | 'urgent';

// Android allows an app four scans in two minutes, and refuses the others. Spent all at once, they
// leave the user alone for more than a minute.
const RATION = 4;
const RATION_MILLISECONDS = 120_000;
const EVEN_INTERVAL_MILLISECONDS = RATION_MILLISECONDS / RATION;
/** So clearly within the two minutes, a fifth list shows that nothing is rationed. */
const UNRATIONED_MILLISECONDS = 115_000;
/** The first place comes from one scan; one more makes sure of it. */
const SCANS_AT_ONCE = 2;
/** Whoever is in the lift for longer may have left it without steps that the phone felt. */
const LONGEST_RIDE_MILLISECONDS = 60_000;

const RATIONED_KEY = 'positioning.areScansRationed';

/** Nearly all phones ration scans, so each is paced from the start until it shows that it doesn't. */
export const newScanPacing = (): ScanPacing => ({
  newListTimes: [],
  isRationed: storage.getBoolean(RATIONED_KEY) ?? true,
});

/** Nothing is heard in the cabin of a lift, and much has changed outside it. */
export function scanNeed(tracker: Tracker, now: number): ScanNeed {
  // Nothing has placed the user yet.
  if (!tracker.filter) return 'urgent';
  // After a pause, as with the display off, a second scan soon confirms the new floor.
  if (tracker.floorChange?.kind !== 'lift') return tracker.candidateFloorId ? 'urgent' : 'usual';
  if (isRideOver(tracker.floorChangeSteps)) return 'urgent';
  const isRiding = timeBetween(tracker.floorChangeTime, now) < LONGEST_RIDE_MILLISECONDS;
  return isRiding ? 'none' : 'usual';
}

export function isScanDue(
  {newListTimes, isRationed}: ScanPacing,
  now: number,
  need: ScanNeed,
): boolean {
  if (!isRationed || newListTimes.length < SCANS_AT_ONCE) return true;
  if (need === 'none') return false;
  if (need === 'urgent' && spanOfRation(newListTimes, now) >= RATION_MILLISECONDS) return true;
  return timeBetween(newListTimes[newListTimes.length - 1], now) >= EVEN_INTERVAL_MILLISECONDS;
}

export function withNewList({newListTimes, isRationed}: ScanPacing, now: number): ScanPacing {
  const isFree = spanOfRation(newListTimes, now) < UNRATIONED_MILLISECONDS;
  if (isRationed && isFree) storage.keep(RATIONED_KEY, false);
  return {
    newListTimes: [...newListTimes, now].slice(-RATION),
    isRationed: isRationed && !isFree,
  };
}

export function withRefusal(pacing: ScanPacing): ScanPacing {
  if (!pacing.isRationed) storage.keep(RATIONED_KEY, true);
  return {...pacing, isRationed: true};
}

/** How long ago the first of the last four lists came; endless before there were four. */
const spanOfRation = (newListTimes: number[], now: number) =>
  newListTimes.length < RATION ? Number.POSITIVE_INFINITY : timeBetween(newListTimes[0], now);

/** When the phone's clock is set back, earlier times lie ahead. */
const timeBetween = (earlier: number, now: number) => Math.abs(now - earlier);
