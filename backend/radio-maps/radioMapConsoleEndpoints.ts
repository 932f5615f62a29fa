import {z} from 'zod';
import {groupBy} from '../../src/base/groupBy';
import {isoNow} from '../clock';
import {endpoint, ok, Refusal, STAFF_ROLES} from '../endpoint';
import {isFloorId} from '../floorIds';
import type {State} from '../state';
import {publishRadioMap} from './publishRadioMap';
import type {KeptUpload, PublishedVersion} from './radioMapState';
import {isMoved, pointKey} from './surveyUpload';

/** Far more than any phone hears or any surveyor scans; a map of them would take minutes to make. */
const MAX_READINGS = 1000;
const MAX_SCANS = 100;

// Whatever stands here goes into the map, which every phone must find room for.
const readingSchema = z.object({
  bssid: z.string().max('a8:00:00:00:00:10'.length),
  // Receivers count in a byte. The mean of absurd levels is no number, and phones refuse the map.
  rssi: z.number().min(-128).max(127),
  frequency: z.number(),
  at: z.string().max(new Date(0).toISOString().length),
});

const uploadSchema = z.object({
  floorId: z.string().refine(isFloorId),
  // Dots alone would vanish from the addresses under which the uploads are put away.
  deviceModel: z.string().regex(/[^.]/),
  pointId: z.string().min(1),
  orientation: z.enum(['N', 'E', 'S', 'W']),
  longitude: z.number().min(-180).max(180),
  latitude: z.number().min(-90).max(90),
  scans: z.array(z.array(readingSchema).max(MAX_READINGS)).max(MAX_SCANS),
});

/** What surveyors send, and what staff make of it. */
export const radioMapConsoleEndpoints = [
  endpoint(
    'PUT /admin/radio-map/batches',
    STAFF_ROLES,
    uploadSchema,
    ({state, body, caller: {account}}) => {
      const upload: KeptUpload = {
        ...body,
        uploaderId: account.id,
        uploaderName: account.displayName,
        uploadedAt: isoNow(state.clock),
        isInTrash: false,
      };
      const earlier = uploadsOf(state, body.floorId);
      state.radioMaps.keepUpload(upload);
      // Nothing stays where a point stood before it moved.
      const before = earlier.find(other => isMoved(other, upload));
      for (const other of earlier)
        if (before && pointKey(other) === pointKey(before)) state.radioMaps.dropUpload(other);
      return ok();
    },
  ),

  endpoint(
    'GET /admin/radio-map/floors/:floorId/uploaded-points',
    STAFF_ROLES,
    null,
    ({state, params}) => {
      const uploads = uploadsOf(state, params.floorId).filter(({isInTrash}) => !isInTrash);
      const points = [...groupBy(uploads, pointKey).values()].map(directions => {
        const {pointId, deviceModel, longitude, latitude, uploaderName} = directions[0];
        const directionCount = directions.length;
        const lastUploadedAt = newestUpload(directions).uploadedAt;
        return {
          pointId,
          deviceModel,
          longitude,
          latitude,
          directionCount,
          lastUploadedAt,
          uploaderName,
        };
      });
      return ok({points});
    },
  ),

  endpoint('GET /admin/radio-map/floors', STAFF_ROLES, null, ({state}) => {
    const {versions, trashChanges} = state.radioMaps.read();
    return ok({
      uploads: modelSummaries(state, false),
      versions: [...versions.values()].flatMap(ofFloor => {
        const newest = ofFloor.at(-1);
        return newest ? versionSummary(newest) : [];
      }),
      trashChanges: [...trashChanges].map(([floorId, lastChangedAt]) => ({floorId, lastChangedAt})),
    });
  }),

  endpoint('GET /admin/radio-map/trash', STAFF_ROLES, null, ({state}) =>
    ok({trash: modelSummaries(state, true)}),
  ),

  endpoint(
    'POST /admin/radio-map/floors/:floorId/publish',
    STAFF_ROLES,
    null,
    ({state, params: {floorId}, caller: {account}}) => {
      const uploads = uploadsOf(state, floorId).filter(({isInTrash}) => !isInTrash);
      if (uploads.length === 0) throw new Refusal(409, 'nothing-to-publish');
      const {fingerprints, deviceOffsets} = publishRadioMap(uploads);
      if (fingerprints.length === 0) throw new Refusal(409, 'nothing-to-publish');
      // Browsers and phones send a request again when its connection breaks.
      if (!isPublished(state, floorId, uploads))
        addVersion(state, floorId, fingerprints, account.displayName, null);
      return ok({deviceOffsets});
    },
  ),

  endpoint(
    'POST /admin/radio-map/floors/:floorId/devices/:model/remove',
    STAFF_ROLES,
    null,
    ({state, params}) => moveUploads(state, params.floorId, params.model, true),
  ),

  endpoint(
    'POST /admin/radio-map/floors/:floorId/devices/:model/restore',
    STAFF_ROLES,
    null,
    ({state, params}) => moveUploads(state, params.floorId, params.model, false),
  ),

  endpoint(
    'DELETE /admin/radio-map/floors/:floorId/devices/:model',
    ['super_admin'],
    null,
    ({state, params}) => {
      const uploads = uploadsIn(state, params.floorId, params.model, true);
      for (const upload of uploads) state.radioMaps.dropUpload(upload);
      return ok();
    },
  ),

  endpoint(
    'GET /admin/radio-map/floors/:floorId/versions',
    STAFF_ROLES,
    null,
    ({state, params}) => {
      const versions = state.radioMaps.read().versions.get(params.floorId) ?? [];
      return ok({versions: versions.map(versionSummary).reverse()});
    },
  ),

  endpoint(
    'POST /admin/radio-map/floors/:floorId/versions/:version/restore',
    STAFF_ROLES,
    null,
    ({state, params: {floorId, version}, caller: {account}}) => {
      const versions = state.radioMaps.read().versions.get(floorId) ?? [];
      const older = versions.find(({radioMap}) => radioMap.version === Number(version));
      if (!older) throw new Refusal(404, 'no-such-version');
      const current = versions.at(-1);
      if (older === current) throw new Refusal(409, 'already-in-use');
      const {fingerprints, version: restoredFrom} = older.radioMap;
      // Asked again, as after a lost answer, it is back already.
      if (current?.restoredFrom === restoredFrom) return ok({version: current.radioMap.version});
      return ok({
        version: addVersion(state, floorId, fingerprints, account.displayName, restoredFrom),
      });
    },
  ),
];

function moveUploads(state: State, floorId: string, deviceModel: string, isInTrash: boolean) {
  const uploads = uploadsIn(state, floorId, deviceModel, !isInTrash);
  if (uploads.length === 0) throw new Refusal(404, 'no-such-uploads');
  for (const upload of uploads) state.radioMaps.keepUpload({...upload, isInTrash});
  state.radioMaps.noteTrashChange(floorId, isoNow(state.clock));
  return ok();
}

/** Whether nothing has changed since these uploads became the floor's map. */
function isPublished(state: State, floorId: string, uploads: KeptUpload[]): boolean {
  const {versions, trashChanges} = state.radioMaps.read();
  const current = versions.get(floorId)?.at(-1);
  if (!current || current.restoredFrom !== null) return false;
  const changes = [trashChanges.get(floorId) ?? '', ...uploads.map(({uploadedAt}) => uploadedAt)];
  return changes.every(changedAt => changedAt <= current.radioMap.publishedAt);
}

function addVersion(
  state: State,
  floorId: string,
  fingerprints: PublishedVersion['radioMap']['fingerprints'],
  publisherName: string,
  restoredFrom: number | null,
): number {
  const newest = state.radioMaps.read().versions.get(floorId)?.at(-1);
  const version = (newest?.radioMap.version ?? 0) + 1;
  const radioMap = {floorId, version, publishedAt: isoNow(state.clock), fingerprints};
  state.radioMaps.addVersion({radioMap, publisherName, restoredFrom});
  return version;
}

/** One entry for each floor and phone model. */
function modelSummaries(state: State, isInTrash: boolean) {
  const uploads = [...state.radioMaps.read().uploads.values()].filter(
    upload => upload.isInTrash === isInTrash,
  );
  const byModel = groupBy(uploads, ({floorId, deviceModel}) =>
    JSON.stringify([floorId, deviceModel]),
  );
  return [...byModel.values()].map(ofModel => {
    const newest = newestUpload(ofModel);
    return {
      floorId: newest.floorId,
      deviceModel: newest.deviceModel,
      pointCount: groupBy(ofModel, pointKey).size,
      lastUploaderName: newest.uploaderName,
      uploaderCount: groupBy(ofModel, ({uploaderId}) => uploaderId).size,
      lastUploadedAt: newest.uploadedAt,
    };
  });
}

const versionSummary = ({radioMap, publisherName, restoredFrom}: PublishedVersion) => ({
  floorId: radioMap.floorId,
  version: radioMap.version,
  publishedAt: radioMap.publishedAt,
  publisherName,
  restoredFrom,
  fingerprintCount: radioMap.fingerprints.length,
});

const uploadsOf = (state: State, floorId: string) =>
  [...state.radioMaps.read().uploads.values()].filter(upload => upload.floorId === floorId);

const uploadsIn = (state: State, floorId: string, deviceModel: string, isInTrash: boolean) =>
  uploadsOf(state, floorId).filter(
    upload => upload.deviceModel === deviceModel && upload.isInTrash === isInTrash,
  );

const newestUpload = (uploads: KeptUpload[]) =>
  uploads.reduce((a, b) => (b.uploadedAt > a.uploadedAt ? b : a));
