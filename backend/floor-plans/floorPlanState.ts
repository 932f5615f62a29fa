import {Refusal} from '../endpoint';
import {isFloorId} from '../floorIds';
import type {State} from '../state';
import type {FloorPlanFiles} from './floorPlanCheck';

export type FloorPlanVersion = {
  version: number;
  /** Null for a draft. */
  publishedAt: string | null;
  files: FloorPlanFiles;
};

/** Every version of each floor, oldest first. */
export type FloorPlanState = Map<string, FloorPlanVersion[]>;

export function versionsOf({floorPlans}: State, floorId: string): FloorPlanVersion[] {
  if (!isFloorId(floorId)) throw new Refusal(404, 'unknown-floor');
  const versions = floorPlans.get(floorId) ?? [];
  floorPlans.set(floorId, versions);
  return versions;
}

export function findVersion(
  versions: readonly FloorPlanVersion[],
  number: string,
): FloorPlanVersion {
  const version = versions.find(({version}) => String(version) === number);
  if (!version) throw new Refusal(404, 'unknown-version');
  return version;
}

export function addVersion(
  versions: FloorPlanVersion[],
  files: FloorPlanFiles,
  publishedAt: string | null,
): FloorPlanVersion {
  const added = {version: (versions.at(-1)?.version ?? 0) + 1, publishedAt, files};
  versions.push(added);
  return added;
}
