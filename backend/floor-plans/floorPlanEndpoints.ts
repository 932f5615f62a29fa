import {isoNow} from '../clock';
import {type Answer, endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {isFloorId} from '../floorIds';
import type {State} from '../state';
import {
  type FloorPlanFiles,
  floorPlanProblems,
  floorPlanUpload,
  isFileTooLarge,
} from './floorPlanCheck';

export type FloorPlanVersion = {
  version: number;
  /** Null for a draft. */
  publishedAt: string | null;
  files: FloorPlanFiles;
};

/** Every version of each floor, oldest first. */
export type FloorPlanState = Map<string, FloorPlanVersion[]>;

const PUBLISHERS = ['super_admin', 'admin'] as const;

export const floorPlanEndpoints = [
  endpoint('GET /admin/floor-plans', STAFF_ROLES, null, ({state}) =>
    ok({
      versions: [...state.floorPlans].flatMap(([floorId, versions]) =>
        versions.map(({version, publishedAt}) => ({floorId, version, publishedAt})),
      ),
    }),
  ),

  endpoint(
    'POST /admin/floor-plans/:floorId/drafts',
    PUBLISHERS,
    floorPlanUpload,
    ({state, params: {floorId}, body: {files}}): Answer => {
      const versions = versionsOf(state, floorId);
      if (isFileTooLarge(files)) throw new Refusal(413, 'too-large');
      const problems = floorPlanProblems(floorId, files);
      if (problems.length > 0) return {status: 422, body: {error: 'bad-files', problems}};
      const draft = addVersion(versions, files, null);
      return ok({version: draft.version});
    },
  ),

  // Only the newest draft: with anything else, the caller knows an older state of the floor.
  endpoint(
    'POST /admin/floor-plans/:floorId/versions/:version/publish',
    PUBLISHERS,
    null,
    ({state, params}) => {
      const versions = versionsOf(state, params.floorId);
      const draft = findVersion(versions, params.version);
      if (draft.publishedAt !== null || draft !== versions.at(-1)) {
        throw new Refusal(409, 'floor-changed');
      }
      draft.publishedAt = isoNow(state.clock);
      return ok({version: draft.version});
    },
  ),

  // As a version of its own, so that the history stays as it was.
  endpoint(
    'POST /admin/floor-plans/:floorId/versions/:version/restore',
    PUBLISHERS,
    null,
    ({state, params}) => {
      const versions = versionsOf(state, params.floorId);
      const wanted = findVersion(versions, params.version);
      const current = versions.findLast(({publishedAt}) => publishedAt !== null);
      if (wanted.publishedAt === null || wanted === current) {
        throw new Refusal(409, 'floor-changed');
      }
      return ok({version: addVersion(versions, wanted.files, isoNow(state.clock)).version});
    },
  ),
];

function versionsOf({floorPlans}: State, floorId: string): FloorPlanVersion[] {
  if (!isFloorId(floorId)) throw new Refusal(404, 'unknown-floor');
  const versions = floorPlans.get(floorId) ?? [];
  floorPlans.set(floorId, versions);
  return versions;
}

function findVersion(versions: readonly FloorPlanVersion[], number: string): FloorPlanVersion {
  const version = versions.find(({version}) => String(version) === number);
  if (!version) throw new Refusal(404, 'unknown-version');
  return version;
}

function addVersion(
  versions: FloorPlanVersion[],
  files: FloorPlanFiles,
  publishedAt: string | null,
): FloorPlanVersion {
  const added = {version: (versions.at(-1)?.version ?? 0) + 1, publishedAt, files};
  versions.push(added);
  return added;
}
