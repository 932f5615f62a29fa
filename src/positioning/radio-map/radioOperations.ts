import {groupBy} from '../../base/groupBy';
import type {Position} from '../../building/geometry';
import type {Fingerprint, FingerprintVector} from './fingerprint';

type Reading = {bssid: string; rssi: number};
export type AccessPointLevels = Record<string, number>;
export type AccessPointIndex = Record<string, number[]>;

/** Weaker means say little about a place: they are too near the end of what phones hear. */
export const WEAK_SIGNAL_CUTOFF_DBM = -85;

/**
 * One key for all networks and bands of one access point: makers number them in the last
 * hexadecimal digit of the hardware address.
 */
export function radioId(bssid: string): string {
  return `${bssid.slice(0, -1).toLowerCase()}0`;
}

/** Phones that share their connection invent an address and mark it as locally administered. */
export function isHotspot(bssid: string): boolean {
  return (Number.parseInt(bssid.slice(0, 2), 16) & 2) !== 0;
}

/** One reading per radio, at the mean level of all its networks. */
export function groupScanByRadio<T extends Reading>(readings: T[]): T[] {
  return groupByRadio(readings).map(([bssid, group]) => ({
    ...group[0],
    bssid,
    rssi: mean(group.map(reading => reading.rssi)),
  }));
}

export function groupVectorsByRadio(vectors: FingerprintVector[]): FingerprintVector[] {
  const groups = groupByRadio(vectors);
  // Published maps are grouped already, and a whole building has tens of thousands of vectors.
  if (groups.every(([bssid, group]) => group.length === 1 && group[0].bssid === bssid))
    return vectors;
  return groups.map(([bssid, group]) => ({
    bssid,
    meanRssi: mean(group.map(vector => vector.meanRssi)),
    stdDev: mean(group.map(vector => vector.stdDev)),
    sampleCount: Math.max(...group.map(vector => vector.sampleCount)),
  }));
}

/** For each radio the positions, in the list, of the fingerprints that hear it. */
export function accessPointIndex(fingerprints: Fingerprint[]): AccessPointIndex {
  const index: AccessPointIndex = {};
  fingerprints.forEach(({vectors}, position) => {
    for (const {bssid} of vectors) {
      const radio = radioId(bssid);
      index[radio] ??= [];
      if (index[radio].at(-1) !== position) index[radio].push(position);
    }
  });
  return index;
}

/** For each radio its strongest mean on one floor. */
export function accessPointLevels(fingerprints: Fingerprint[]): AccessPointLevels {
  const levels: AccessPointLevels = {};
  for (const {vectors} of fingerprints) {
    for (const {bssid, meanRssi} of vectors) {
      const radio = radioId(bssid);
      levels[radio] = Math.max(levels[radio] ?? Number.NEGATIVE_INFINITY, meanRssi);
    }
  }
  return levels;
}

/**
 * By how much a floor hears its own radios fainter than its loud ones, at most. Phones hear
 * differently well, so no level by itself tells a faint radio.
 */
const HOME_RANGE_DB = 16;
/** The two bands of an access point that the surveyor stood beside say nothing about the others. */
const EXCEPTIONALLY_LOUD_COUNT = 2;

/**
 * A radio is at home on the floor that hears it best; the first one of a tie. One that is faint
 * even there hangs on a storey without a radio map, and has no home.
 */
export function homeFloorsFromLevels(
  levelsByFloor: Record<string, AccessPointLevels>,
): Record<string, string> {
  const homeFloors: Record<string, string> = {};
  for (const [floorId, levels] of Object.entries(levelsByFloor)) {
    for (const [radio, level] of Object.entries(levels)) {
      const home = homeFloors[radio];
      if (home === undefined || level > levelsByFloor[home][radio]) homeFloors[radio] = floorId;
    }
  }
  for (const [floorId, levels] of Object.entries(levelsByFloor)) {
    const loudestFirst = Object.values(levels).sort((a, b) => b - a);
    const faintest = loudestFirst[EXCEPTIONALLY_LOUD_COUNT] - HOME_RANGE_DB;
    for (const [radio, level] of Object.entries(levels))
      if (level < faintest && homeFloors[radio] === floorId) delete homeFloors[radio];
  }
  return homeFloors;
}

/** A throttled scanner hands its last list back, not always in the same order. */
export function isRepeatedScan(scan: Reading[], previous: Reading[] | null): boolean {
  return previous !== null && scanSignature(scan) === scanSignature(previous);
}

/** The statistics of every radio over the scans that heard it; phones' hotspots move away. */
export function buildFingerprint({
  floorId,
  at,
  surveyedBy,
  scans,
}: {
  floorId: string;
  at: Position;
  surveyedBy: string;
  scans: (Reading & {at: string})[][];
}): Fingerprint {
  const heard = scans.flatMap(scan => groupScanByRadio(scan.filter(r => !isHotspot(r.bssid))));
  const vectors = groupByRadio(heard).map(([bssid, readings]) => {
    const levels = readings.map(reading => reading.rssi);
    const meanRssi = mean(levels);
    const stdDev = Math.sqrt(mean(levels.map(level => (level - meanRssi) ** 2)));
    return {bssid, meanRssi, stdDev, sampleCount: levels.length};
  });
  const times = scans.flat().map(reading => reading.at);
  const surveyedAt = times.sort().at(-1) ?? '';
  return {floorId, at: [at[0], at[1]], vectors, surveyedAt, surveyedBy};
}

const groupByRadio = <T extends {bssid: string}>(items: T[]): [string, T[]][] => [
  ...groupBy(items, ({bssid}) => radioId(bssid)),
];

const scanSignature = (scan: Reading[]) =>
  scan
    .map(({bssid, rssi}) => `${bssid} ${rssi}`)
    .sort()
    .join();

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
