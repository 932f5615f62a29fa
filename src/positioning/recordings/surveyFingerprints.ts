import type {Fingerprint} from '../radio-map/fingerprint';
import type {PointSummary} from './pointRecord';
import {getReferencePoints} from './referencePoints';
import {getPointSummary} from './surveyBatches';

/** The fingerprints of this phone's own survey, one a reference point that has scans. */
export const surveyFingerprints = (floorId: string): Fingerprint[] =>
  getReferencePoints(floorId).flatMap(({pointId, coordinates}) => {
    const fingerprint = readableSummary(pointId)?.fingerprint;
    // A moved point keeps what was heard there.
    return fingerprint ? {...fingerprint, floorId, at: coordinates} : [];
  });

/** A damaged record must not keep people from being placed by the others. */
function readableSummary(pointId: string): PointSummary | null {
  try {
    return getPointSummary(pointId);
  } catch {
    return null;
  }
}
