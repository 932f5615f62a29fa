import {floorIdOf} from '../../building/floorIds';
import {FLOORS} from '../../building/floors';
import {surveyFingerprints} from '../recordings/surveyFingerprints';
import type {Fingerprint} from './fingerprint';
import {type IndexedRadioMap, indexRadioMap} from './indexRadioMap';
import {
  newestRadioMap,
  publishedAccessPointIndex,
  publishedAccessPointLevels,
  publishedFingerprints,
} from './radioMapStore';
import type {AccessPointIndex, AccessPointLevels} from './radioOperations';

/** What places users; surveyors' exercises on the practice floor don't. */
export const buildingRadioMap = () => liveRadioMap(FLOORS.map(({level}) => floorIdOf(level)));

/** The floors' published maps; where there is none, what this phone has surveyed. */
export function liveRadioMap(floorIds: string[]): IndexedRadioMap {
  const fingerprints: Fingerprint[] = [];
  const levelsByFloor: Record<string, AccessPointLevels> = {};
  const indexByFloor: Record<string, AccessPointIndex> = {};
  for (const floorId of floorIds) {
    const published = publishedFingerprints(floorId);
    fingerprints.push(...(published ?? surveyFingerprints(floorId)));
    const levels = publishedAccessPointLevels(floorId);
    if (levels) levelsByFloor[floorId] = levels;
    const index = publishedAccessPointIndex(floorId);
    if (index) indexByFloor[floorId] = index;
  }
  return indexRadioMap(fingerprints, levelsByFloor, indexByFloor);
}

export function radioMapSourceText(floorId: string): string {
  const published = newestRadioMap(floorId);
  if (published) return `Published version ${published.version}`;
  return surveyFingerprints(floorId).length > 0 ? "This phone's survey" : 'No radio map';
}
