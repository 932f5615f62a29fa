import {NO_CONNECTION} from '../../base/apiRequest';
import {dayAndMonth} from '../../base/dates';
import {isBuildingFloor, levelOfFloorId} from '../../building/floorIds';
import type {
  DeviceOffset,
  RadioMapFloorsResponse,
  RadioMapUpload,
  RadioMapVersion,
  TrashedUpload,
} from './radioMapApi';

/** A floor with what its phones uploaded since and before its radio map was published. */
export type FloorCard = {
  floorId: string;
  title: string;
  publishedVersion: number | null;
  statusText: string;
  publishedByText: string | null;
  restoredText: string | null;
  /** Publishing again would change nothing. */
  isUpToDate: boolean;
  phones: FloorCardPhone[];
};
export type FloorCardPhone = {
  deviceModel: string;
  uploaderText: string;
  value: string;
  /** Uploaded since the floor was published. */
  isNew: boolean;
};
export type TrashRow = {key: string; floorId: string; deviceModel: string; detail: string};
export type ConfirmTexts = {title: string; message: string; confirmText: string};
/** The offsets are unknown when the answer to the publication got lost. */
export type LastPublish = {floorId: string; deviceOffsets: DeviceOffset[]};

/** One card a floor that has uploads, the lowest floor first. */
export function floorCards(answer: RadioMapFloorsResponse): FloorCard[] {
  const floorIds = [...new Set(answer.uploads.map(({floorId}) => floorId))];
  return floorIds.sort(byLevel).map(floorId => floorCard(floorId, answer));
}

function floorCard(floorId: string, answer: RadioMapFloorsResponse): FloorCard {
  const ofFloor = (entry: {floorId: string}) => entry.floorId === floorId;
  const version = answer.versions.find(ofFloor);
  const isSincePublished = (time: string | undefined) =>
    version !== undefined && Date.parse(time ?? '') > Date.parse(version.publishedAt);
  const phones = answer.uploads.filter(ofFloor).map(upload => ({
    deviceModel: upload.deviceModel,
    uploaderText: uploaderText(upload),
    value: pointCountText(upload.pointCount),
    isNew: isSincePublished(upload.lastUploadedAt),
  }));
  const trashChange = answer.trashChanges?.find(ofFloor);
  const isChanged = phones.some(({isNew}) => isNew) || isSincePublished(trashChange?.lastChangedAt);
  return {
    floorId,
    title: floorTitle(floorId),
    publishedVersion: version?.version ?? null,
    statusText: statusText(version, isChanged),
    publishedByText: version ? publishedByText(version) : null,
    restoredText: version ? restoredText(version) : null,
    // A floor that went back to an older version can publish its uploads once more.
    isUpToDate: version !== undefined && !isChanged && restoredText(version) === null,
    phones,
  };
}

function statusText(version: RadioMapVersion | undefined, isChanged: boolean): string {
  if (!version) return 'Not published yet';
  return `${isChanged ? 'New since' : 'Published'} version ${version.version}`;
}

/** "Floor 17"; the practice floor goes by its id. */
export const floorTitle = (floorId: string) =>
  isBuildingFloor(floorId) ? `Floor ${levelOfFloorId(floorId)}` : floorId;

export const byLevel = (a: string, b: string) => levelOfFloorId(a) - levelOfFloorId(b);

export function uploaderText({
  lastUploaderName,
  uploaderCount,
}: Pick<RadioMapUpload, 'lastUploaderName' | 'uploaderCount'>): string {
  if (!lastUploaderName) return 'Unknown uploader';
  const otherCount = uploaderCount - 1;
  if (otherCount < 1) return lastUploaderName;
  return `${lastUploaderName} and ${otherCount} ${otherCount === 1 ? 'other' : 'others'}`;
}

export const publishedByText = ({publisherName, publishedAt}: RadioMapVersion) =>
  `${publisherName ?? 'Unknown publisher'}, ${dayAndMonth(publishedAt)}`;

export const restoredText = ({restoredFrom}: RadioMapVersion): string | null =>
  typeof restoredFrom === 'number' ? `Same as version ${restoredFrom}` : null;

export const pointCountText = (count: number) => `${count} ${count === 1 ? 'point' : 'points'}`;

export function offsetText({isReference, overlapPointCount, offsetDb}: DeviceOffset): string {
  if (isReference) return 'Reference';
  if (overlapPointCount === 0) return 'No shared points';
  return `${offsetDb > 0 ? '+' : ''}${offsetDb.toFixed(1)} dB`;
}

export const lastPublishOffsets = (lastPublish: LastPublish | null, floorId: string) =>
  lastPublish?.floorId === floorId ? lastPublish.deviceOffsets : [];

export const trashRows = (trash: TrashedUpload[]): TrashRow[] =>
  trash.map(({floorId, deviceModel, pointCount}) => ({
    key: `${floorId}|${deviceModel}`,
    floorId,
    deviceModel,
    detail: `${floorTitle(floorId)}, ${pointCountText(pointCount)}`,
  }));

export const publishButtonText = ({isUpToDate, title}: FloorCard) =>
  isUpToDate ? 'Published' : `Publish ${title}`;

export function publishConfirm({title, phones, publishedVersion}: FloorCard): ConfirmTexts {
  const phoneCount = `${phones.length} ${phones.length === 1 ? 'phone' : 'phones'}`;
  const effect =
    publishedVersion === null ? 'first version' : `replaces version ${publishedVersion}`;
  return {
    title: `Publish ${title}?`,
    message: `${phoneCount}, ${effect}`,
    confirmText: 'Publish',
  };
}

export const removePhoneConfirm = (deviceModel: string, floorId: string): ConfirmTexts => ({
  title: 'Move to Trash?',
  message: `${deviceModel}'s uploads on ${floorTitle(floorId)} move to the Trash and leave the next publish. You can restore them from the Trash.`,
  confirmText: 'Move to Trash',
});

export const deleteForeverConfirm = (deviceModel: string, floorId: string): ConfirmTexts => ({
  title: 'Delete permanently?',
  message: `${deviceModel}'s uploads on ${floorTitle(floorId)} are deleted from the server for good. This can't be undone.`,
  confirmText: 'Delete',
});

export function publishFailedText(status: number): string {
  if (status === NO_CONNECTION)
    return 'Could not reach the server. Check the connection and try again.';
  if (status === 401) return 'Sign in again to publish';
  if (status === 403) return "This account can't publish radio maps";
  return 'Publishing failed on the server. Try again in a minute.';
}
