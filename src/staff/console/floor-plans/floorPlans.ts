import {floorIdOf, levelOfFloorId} from '../../../building/floorIds';

/** One version of a floor's plan, as the backend lists it. */
export type FloorPlanVersion = {
  floorId: string;
  version: number;
  /** Null for a draft that was never published. */
  publishedAt: string | null;
};

export type FloorPlanSummary = {
  floorId: string;
  title: string;
  statusText: string;
  publishedVersion: number | null;
  draftVersion: number | null;
  draftText: string | null;
  /** Newest first. */
  publishedVersions: number[];
};

export const FLOOR_PLANS_LOAD_FAILED_TEXT = "Couldn't load floor maps";

export const floorPlanTitle = (floorId: string): string => `Floor ${levelOfFloorId(floorId)}`;

export const floorIdsFromLevels = (levels: readonly number[]): string[] => levels.map(floorIdOf);

export const floorPlanSummaries = (
  floorIds: readonly string[],
  versions: readonly FloorPlanVersion[],
): FloorPlanSummary[] => floorIds.map(floorId => floorPlanSummary(floorId, versions));

export function floorPlanSummary(
  floorId: string,
  versions: readonly FloorPlanVersion[],
): FloorPlanSummary {
  const ofFloor = versions
    .filter(version => version.floorId === floorId)
    .sort((a, b) => b.version - a.version);
  const publishedVersions = ofFloor
    .filter(({publishedAt}) => publishedAt !== null)
    .map(({version}) => version);
  const newest = ofFloor.length > 0 ? ofFloor[0].version : null;
  const publishedVersion = publishedVersions.length > 0 ? publishedVersions[0] : null;
  // A draft that was overtaken by a published version is none any more.
  const draftVersion = newest === publishedVersion ? null : newest;
  return {
    floorId,
    title: floorPlanTitle(floorId),
    statusText:
      publishedVersion === null ? 'Bundled with the app' : publishedText(publishedVersion),
    publishedVersion,
    draftVersion,
    draftText: draftVersion === null ? null : `Version ${draftVersion} ready to publish`,
    publishedVersions,
  };
}

export const publishedText = (version: number): string => `Published version ${version}`;

export const waitingDraftCount = (summaries: readonly FloorPlanSummary[]): number =>
  summaries.filter(({draftVersion}) => draftVersion !== null).length;

export function draftChipLabel(count: number): string | undefined {
  if (count <= 0) return undefined;
  return count === 1 ? '1 draft' : `${count} drafts`;
}

export const publishConfirmTitle = ({title, draftVersion}: FloorPlanSummary): string =>
  `Publish ${title} version ${draftVersion ?? 0} to every phone?`;

export const restoreConfirmTitle = ({title}: FloorPlanSummary, version: number): string =>
  `Put ${title} back to version ${version}?`;

const NO_CONNECTION_TEXT = 'No connection. Check the internet and try again.';

const UPLOAD_FAILURES: Record<number, string> = {
  0: NO_CONNECTION_TEXT,
  401: 'Only admins can import maps. Sign in again.',
  403: 'Only admins can import maps. Sign in again.',
  413: 'A file is larger than 2 MB.',
  422: 'The files have problems. Fix them in QGIS and upload again.',
};

const PUBLISH_FAILURES: Record<number, string> = {
  0: NO_CONNECTION_TEXT,
  401: 'Only admins can publish maps. Sign in again.',
  403: 'Only admins can publish maps. Sign in again.',
  409: 'Someone else changed this floor. Reload and try again.',
};

export const uploadFailedText = (status: number): string =>
  UPLOAD_FAILURES[status] ?? "Couldn't upload. Try again.";

/** For putting an older version back too. */
export const publishFailedText = (status: number): string =>
  PUBLISH_FAILURES[status] ?? "Couldn't publish. Try again.";
