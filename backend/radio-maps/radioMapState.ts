import {type SurveyedRadioMap, surveyedRadioMaps} from '../../simulation/survey';
import type {Archive} from '../archive';
import {pointKey, type SurveyUpload} from './surveyUpload';

/** An upload as it is kept; one in the trash is left out of the next publication. */
export type KeptUpload = SurveyUpload & {uploadedAt: string; isInTrash: boolean};
export type PublishedVersion = {
  radioMap: SurveyedRadioMap;
  publisherName: string | null;
  /** The older version that this one repeats. */
  restoredFrom: number | null;
};

export type RadioMaps = ReturnType<typeof createRadioMaps>;

type RadioMapState = {
  /** By phone, point and direction. */
  uploads: Map<string, KeptUpload>;
  /** When each floor's trash last changed. */
  trashChanges: Map<string, string>;
  /** Every version of each floor, oldest first. */
  versions: Map<string, PublishedVersion[]>;
};

type ArchivedRecord =
  | {kind: 'upload'; upload: KeptUpload}
  | {kind: 'trash'; floorId: string; changedAt: string}
  | {kind: 'version'; version: PublishedVersion};

/**
 * Radio maps and what they are made of. The simulated building comes surveyed: version 1 of each
 * floor. Phones keep the highest version that they saw, so versions outlive a restart.
 */
export function createRadioMaps(archive: Archive) {
  let state: RadioMapState | undefined;

  // Surveying a building takes a second, which only those who ask for its maps should wait.
  function read(): RadioMapState {
    state ??= readState(archive);
    return state;
  }

  // Before it is known to anybody: a version that a full disk forgot at the next start would be
  // given out again, and phones that had seen it would miss the new one.
  const keep = (record: ArchivedRecord) => archive.write(nameOf(record), record);

  return {
    read,

    keepUpload(upload: KeptUpload) {
      keep({kind: 'upload', upload});
      read().uploads.set(uploadKey(upload), upload);
    },

    dropUpload(upload: KeptUpload) {
      const key = uploadKey(upload);
      archive.remove(key);
      read().uploads.delete(key);
    },

    noteTrashChange(floorId: string, changedAt: string) {
      keep({kind: 'trash', floorId, changedAt});
      read().trashChanges.set(floorId, changedAt);
    },

    addVersion(version: PublishedVersion) {
      const {floorId} = version.radioMap;
      const {versions} = read();
      keep({kind: 'version', version});
      versions.set(floorId, [...(versions.get(floorId) ?? []), version]);
    },
  };
}

const uploadKey = (upload: KeptUpload) =>
  JSON.stringify([upload.floorId, pointKey(upload), upload.orientation]);

function nameOf(record: ArchivedRecord): string {
  if (record.kind === 'upload') return uploadKey(record.upload);
  if (record.kind === 'trash') return `trash ${record.floorId}`;
  const {floorId, version} = record.version.radioMap;
  return `version ${floorId} ${version}`;
}

function readState(archive: Archive): RadioMapState {
  const state: RadioMapState = {
    uploads: new Map(),
    trashChanges: new Map(),
    versions: new Map(
      firstVersions().map(radioMap => [
        radioMap.floorId,
        [{radioMap, publisherName: null, restoredFrom: null}],
      ]),
    ),
  };
  const uploads: KeptUpload[] = [];
  for (const record of archive.readAll<ArchivedRecord>()) {
    if (record.kind === 'upload') uploads.push(record.upload);
    else if (record.kind === 'trash') state.trashChanges.set(record.floorId, record.changedAt);
    else {
      const {floorId} = record.version.radioMap;
      state.versions.set(floorId, [...(state.versions.get(floorId) ?? []), record.version]);
    }
  }
  uploads.sort((a, b) => (a.uploadedAt < b.uploadedAt ? -1 : 1));
  for (const upload of uploads) state.uploads.set(uploadKey(upload), upload);
  for (const versions of state.versions.values())
    versions.sort((a, b) => a.radioMap.version - b.radioMap.version);
  return state;
}

let surveyed: SurveyedRadioMap[] | undefined;

function firstVersions(): SurveyedRadioMap[] {
  surveyed ??= surveyedRadioMaps();
  return surveyed;
}
