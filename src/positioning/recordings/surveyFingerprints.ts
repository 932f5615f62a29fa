import type {Fingerprint} from '../radio-map/fingerprint';
import {buildFingerprint} from '../radio-map/radioOperations';
import {getReferencePoints, type ReferencePoint} from './referencePoints';
import {getPointReadings, getPointScans} from './surveyBatches';
import {
  getCachedFingerprints,
  getCachedPointFingerprint,
  saveCachedFingerprints,
  saveCachedPointFingerprint,
} from './surveyCaches';

/** The fingerprints of this phone's own survey, one a reference point that has scans. */
export function surveyFingerprints(floorId: string): Fingerprint[] {
  const cached = getCachedFingerprints(floorId);
  if (cached) return cached;
  const fingerprints = getReferencePoints(floorId).flatMap(
    point => pointFingerprint(floorId, point) ?? [],
  );
  saveCachedFingerprints(floorId, fingerprints);
  return fingerprints;
}

function pointFingerprint(
  floorId: string,
  {pointId, coordinates: at}: ReferencePoint,
): Fingerprint | null {
  const cached = getCachedPointFingerprint(pointId);
  // A moved point keeps what was heard there.
  if (cached) return {...cached, floorId, at};
  const scans = getPointScans(pointId);
  if (scans.length === 0) return null;
  const surveyedBy = getPointReadings(pointId).surveyedBy ?? 'unknown';
  const fingerprint = buildFingerprint({floorId, at, surveyedBy, scans});
  saveCachedPointFingerprint(pointId, fingerprint);
  return fingerprint;
}
