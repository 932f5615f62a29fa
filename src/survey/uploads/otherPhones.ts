import type {Feature, FeatureCollection, Point} from 'geojson';
import {monthAndDay} from '../../base/dates';
import {distanceInMetres, type Position} from '../../building/geometry';
import type {UploadedPoint} from './uploadedPoints';

/** One phone model's uploads on a floor. */
export type PhoneRow = {
  deviceModel: string;
  uploaderText: string;
  detailText: string;
  isThisPhone: boolean;
  isDownloaded: boolean;
  /** What a download would add. */
  newPointCount: number;
};

const UNKNOWN_UPLOADER_TEXT = 'Unknown admin';
const THIS_PHONE_TEXT = 'This phone';
/** Nearer than this, two points are the same spot. */
const SAME_SPOT_METRES = 0.5;

export const pointsOfPhone = (points: UploadedPoint[], deviceModel: string) =>
  points.filter(point => point.deviceModel === deviceModel);

/** Newest first. */
export function phoneRows(
  uploaded: UploadedPoint[],
  downloaded: UploadedPoint[],
  thisDeviceModel: string,
  ownCoordinates: Position[],
): PhoneRow[] {
  const models = [...new Set(uploaded.map(({deviceModel}) => deviceModel))];
  const rows = models.map(deviceModel => {
    const points = pointsOfPhone(uploaded, deviceModel);
    const newest = points.reduce((a, b) => (b.lastUploadedAt > a.lastUploadedAt ? b : a));
    const directionCount = points.reduce((sum, point) => sum + point.directionCount, 0);
    const isThisPhone = deviceModel === thisDeviceModel;
    return {
      time: newest.lastUploadedAt,
      row: {
        deviceModel,
        uploaderText: isThisPhone ? THIS_PHONE_TEXT : uploaderOf(newest),
        detailText: `${deviceModel}, ${points.length} points, ${directionCount} directions, ${monthAndDay(newest.lastUploadedAt)}`,
        isThisPhone,
        isDownloaded: pointsOfPhone(downloaded, deviceModel).length > 0,
        newPointCount: mergeDownload(downloaded, points, ownCoordinates).addedCount,
      },
    };
  });
  return rows.sort((a, b) => b.time.localeCompare(a.time)).map(({row}) => row);
}

export function downloadPillText({isDownloaded, newPointCount}: PhoneRow): string {
  if (!isDownloaded) return 'Download';
  return newPointCount > 0 ? `Update (+${newPointCount})` : 'Downloaded';
}

/** Adds what is neither there yet nor at a spot that this phone surveys itself. Moved points move. */
export function mergeDownload(
  downloaded: UploadedPoint[],
  phonePoints: UploadedPoint[],
  ownCoordinates: Position[],
): {points: UploadedPoint[]; addedCount: number} {
  const known = new Set(downloaded.map(uploadedPointKey));
  const added = phonePoints.filter(point => {
    const at: Position = [point.longitude, point.latitude];
    return (
      !known.has(uploadedPointKey(point)) &&
      !ownCoordinates.some(own => distanceInMetres(own, at) < SAME_SPOT_METRES)
    );
  });
  const uploaded = new Set(phonePoints.map(uploadedPointKey));
  const hasMoved = (point: UploadedPoint) =>
    !uploaded.has(uploadedPointKey(point)) &&
    added.some(
      ({deviceModel, pointId}) => deviceModel === point.deviceModel && pointId === point.pointId,
    );
  const stayed = downloaded.filter(point => !hasMoved(point));
  return {points: [...stayed, ...added], addedCount: added.length};
}

export const downloadToastText = (addedCount: number, uploaderText: string) =>
  `Added ${addedCount} ${addedCount === 1 ? 'point' : 'points'} from ${uploaderText}`;

export const uploadedPointText = (point: UploadedPoint) =>
  `${uploaderOf(point)}, ${point.deviceModel}, ${point.directionCount} ${point.directionCount === 1 ? 'direction' : 'directions'}`;

type PlacedPoint = Pick<UploadedPoint, 'deviceModel' | 'pointId' | 'longitude' | 'latitude'>;

/**
 * Every phone counts its points from P001, also a second one of the same model, and the same one
 * once the app was installed anew: only their places tell them apart.
 */
export const uploadedPointKey = ({deviceModel, pointId, longitude, latitude}: PlacedPoint) =>
  JSON.stringify([deviceModel, pointId, longitude, latitude]);

/** The rings of phones that aren't hidden; `pointId` is the point's whole key. */
export const uploadedPointFeatures = (
  downloaded: UploadedPoint[],
  hiddenDeviceModels: string[],
): FeatureCollection<Point, {pointId: string}> => ({
  type: 'FeatureCollection',
  features: downloaded
    .filter(({deviceModel}) => !hiddenDeviceModels.includes(deviceModel))
    .map(
      (point): Feature<Point, {pointId: string}> => ({
        type: 'Feature',
        properties: {pointId: uploadedPointKey(point)},
        geometry: {type: 'Point', coordinates: [point.longitude, point.latitude]},
      }),
    ),
});

const uploaderOf = ({uploaderName}: UploadedPoint) => uploaderName ?? UNKNOWN_UPLOADER_TEXT;
