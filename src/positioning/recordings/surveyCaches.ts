/*
 * Keeps results worked out from survey scans in storage, so that they needn't be worked out again.
 * A floor's fingerprints carry the survey version they were saved under and lapse when it rises.
 * What is kept for a single point has no version and must be removed by name.
 */
import {z} from 'zod';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import {type Fingerprint, fingerprintSchema} from '../radio-map/fingerprint';

const VERSION_KEY = 'survey.version';
const floorKey = (floorId: string) => `radioMap.fingerprints.${floorId}`;
const pointKey = (pointId: string) => `survey.pointFingerprint.${pointId}`;
const strongestKey = (pointId: string) => `survey.strongest.${pointId}`;

const floorCacheSchema = z.object({
  surveyVersion: z.number(),
  fingerprints: z.array(fingerprintSchema),
});

/** Rises with every change of the survey; a floor's fingerprints hold for one version. */
export const getSurveyVersion = () => storage.getNumber(VERSION_KEY) ?? 0;
/**
 * One rise makes the stored fingerprints of all floors stale without touching their keys.
 */
export const markSurveyChanged = () => storage.set(VERSION_KEY, getSurveyVersion() + 1);

export function getCachedFingerprints(floorId: string): Fingerprint[] | null {
  const cached = readStoredRecord(floorKey(floorId), floorCacheSchema);
  // With nothing stored the left side is undefined, which equals no version, so that gives null
  // too.
  return cached?.surveyVersion === getSurveyVersion() ? cached.fingerprints : null;
}

export function saveCachedFingerprints(floorId: string, fingerprints: Fingerprint[]): void {
  // The version is read at saving, so the fingerprints must come from the survey as it is at this
  // moment.
  writeStoredRecord(floorKey(floorId), {surveyVersion: getSurveyVersion(), fingerprints});
}

export const getCachedPointFingerprint = (pointId: string): Fingerprint | null =>
  readStoredRecord(pointKey(pointId), fingerprintSchema);

export const saveCachedPointFingerprint = (pointId: string, fingerprint: Fingerprint) =>
  writeStoredRecord(pointKey(pointId), fingerprint);

export const forgetCachedPointFingerprint = (pointId: string) => storage.remove(pointKey(pointId));

export const getCachedStrongestRssi = (pointId: string): number | null =>
  readStoredRecord(strongestKey(pointId), z.number());

export const saveCachedStrongestRssi = (pointId: string, rssi: number | null) =>
  writeStoredRecord(strongestKey(pointId), rssi);

/** Everything worked out from a point's scans, which have changed. */
export function forgetPointCaches(pointId: string): void {
  storage.remove(strongestKey(pointId));
  forgetCachedPointFingerprint(pointId);
}
