import {isoNow} from '../clock';
import {type Answer, endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {floorPlanProblems, floorPlanUpload, isFileTooLarge} from './floorPlanCheck';
import {addVersion, findVersion, versionsOf} from './floorPlanState';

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
      if (wanted.publishedAt === null) throw new Refusal(409, 'floor-changed');
      // Asked again, as after a lost answer, it is back already.
      if (current?.files === wanted.files) return ok({version: current.version});
      return ok({version: addVersion(versions, wanted.files, isoNow(state.clock)).version});
    },
  ),
];
