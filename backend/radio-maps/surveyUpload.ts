import {uploadedPointKey} from '../../src/survey/uploads/otherPhones';

/** One direction of a reference point, as a phone sent it. */
export type SurveyUpload = {
  floorId: string;
  deviceModel: string;
  pointId: string;
  orientation: string;
  longitude: number;
  latitude: number;
  scans: {bssid: string; rssi: number; frequency: number; at: string}[][];
  uploaderId: string;
  uploaderName: string;
};

/** The point that an upload tells of. Two surveyors may each have scanned there. */
export const pointKey = (upload: SurveyUpload) =>
  JSON.stringify([upload.uploaderId, uploadedPointKey(upload)]);

/** Whether a point moved between two uploads: it takes its scans along. */
export function isMoved(before: SurveyUpload, after: SurveyUpload): boolean {
  const {longitude, latitude} = after;
  const heardAt = firstHeardAt(after);
  return (
    pointKey(before) !== pointKey(after) &&
    pointKey({...before, longitude, latitude}) === pointKey(after) &&
    heardAt !== undefined &&
    heardAt === firstHeardAt(before)
  );
}

const firstHeardAt = ({scans}: SurveyUpload) => scans.flat()[0]?.at;
