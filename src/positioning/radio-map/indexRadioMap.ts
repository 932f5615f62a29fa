import type {Fingerprint} from './fingerprint';
import {
  type AccessPointIndex,
  type AccessPointLevels,
  accessPointIndex,
  accessPointLevels,
  groupVectorsByRadio,
  homeFloorsFromLevels,
} from './radioOperations';

export type IndexedRadioMapFloor = {
  floorId: string;
  fingerprints: Fingerprint[];
  /** For each radio the positions, in `fingerprints`, of those that hear it. */
  accessPointIndex: AccessPointIndex;
};
/** A radio map ready for matching: every access point under its radio key. */
export type IndexedRadioMap = {
  floors: IndexedRadioMapFloor[];
  /** For each radio the floor where it hangs. */
  homeFloors: Record<string, string>;
};

/** Published levels and indexes spare the phone computing them; they must fit the fingerprints. */
export function indexRadioMap(
  fingerprints: Fingerprint[],
  levelsByFloor: Record<string, AccessPointLevels> = {},
  indexByFloor: Record<string, AccessPointIndex> = {},
): IndexedRadioMap {
  const byFloor = new Map<string, Fingerprint[]>();
  for (const fingerprint of fingerprints) {
    if (fingerprint.vectors.length === 0) continue;
    const indexed = {...fingerprint, vectors: groupVectorsByRadio(fingerprint.vectors)};
    const floor = byFloor.get(fingerprint.floorId);
    if (floor) floor.push(indexed);
    else byFloor.set(fingerprint.floorId, [indexed]);
  }
  const floors = [...byFloor].map(([floorId, onFloor]) => ({
    floorId,
    fingerprints: onFloor,
    accessPointIndex: indexByFloor[floorId] ?? accessPointIndex(onFloor),
  }));
  const levels = floors.map(({floorId, fingerprints: onFloor}) => [
    floorId,
    levelsByFloor[floorId] ?? accessPointLevels(onFloor),
  ]);
  return {floors, homeFloors: homeFloorsFromLevels(Object.fromEntries(levels))};
}

export function fingerprintsOnFloor(radioMap: IndexedRadioMap, floorId: string): Fingerprint[] {
  return radioMap.floors.find(floor => floor.floorId === floorId)?.fingerprints ?? [];
}

/** The floor's fingerprints that share at least one access point with a cleaned scan. */
export function fingerprintsHearingScan(
  radioMap: IndexedRadioMap,
  floorId: string,
  scan: {bssid: string}[],
): Fingerprint[] {
  const floor = radioMap.floors.find(candidate => candidate.floorId === floorId);
  if (!floor) return [];
  const positions = new Set(scan.flatMap(({bssid}) => floor.accessPointIndex[bssid] ?? []));
  return [...positions]
    .sort((a, b) => a - b)
    .map(position => floor.fingerprints[position])
    .filter(fingerprint => fingerprint !== undefined);
}

export function allFingerprints(radioMap: IndexedRadioMap): Fingerprint[] {
  return radioMap.floors.flatMap(floor => floor.fingerprints);
}

export function knownBssids(radioMap: IndexedRadioMap): Set<string> {
  const known = new Set<string>();
  for (const {fingerprints} of radioMap.floors) {
    for (const {vectors} of fingerprints) for (const {bssid} of vectors) known.add(bssid);
  }
  return known;
}
