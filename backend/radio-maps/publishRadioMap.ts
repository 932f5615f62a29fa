import {groupBy} from '../../src/base/groupBy';
import {distanceInMetres, type Position} from '../../src/building/geometry';
import type {Fingerprint, FingerprintVector} from '../../src/positioning/radio-map/fingerprint';
import {buildFingerprint} from '../../src/positioning/radio-map/radioOperations';
import {pointKey, type SurveyUpload} from './surveyUpload';

/** How one phone model hears, compared with the reference. */
export type DeviceOffset = {
  deviceModel: string;
  isReference: boolean;
  /** Points of this model with one of the reference beside them. */
  overlapPointCount: number;
  /** What it hears above the reference. */
  offsetDb: number;
};

/** Points of two phones that lie no farther apart were scanned at the same place. */
const SHARED_POINT_METRES = 1;
/** What only now and then gets through says little, and would double the map's size. */
const FEWEST_SCANS_SHARE = 0.5;

/**
 * One map from the surveys of all phones. Models hear differently well, so the levels of each are
 * shifted to those of the model with the most points.
 */
export function publishRadioMap(uploads: SurveyUpload[]): {
  fingerprints: Fingerprint[];
  deviceOffsets: DeviceOffset[];
} {
  const surveys = [...groupBy(uploads, ({deviceModel}) => deviceModel)].map(
    ([deviceModel, ofModel]) => ({
      deviceModel,
      fingerprints: [...groupBy(ofModel, pointKey).values()].flatMap(pointFingerprint),
    }),
  );
  const reference = surveys.reduce((a, b) =>
    b.fingerprints.length > a.fingerprints.length ? b : a,
  );
  const deviceOffsets = surveys.map(({deviceModel, fingerprints}) =>
    deviceModel === reference.deviceModel
      ? {deviceModel, isReference: true, overlapPointCount: fingerprints.length, offsetDb: 0}
      : {
          deviceModel,
          isReference: false,
          ...compareSurveys(fingerprints, reference.fingerprints),
        },
  );
  return {
    fingerprints: surveys.flatMap(({fingerprints}, i) =>
      fingerprints.map(fingerprint => shifted(fingerprint, -deviceOffsets[i].offsetDb)),
    ),
    deviceOffsets,
  };
}

function pointFingerprint(directions: SurveyUpload[]): Fingerprint[] {
  const [{floorId, longitude, latitude, uploaderName}] = directions;
  const scans = directions.flatMap(direction => direction.scans);
  const at: Position = [longitude, latitude];
  const fingerprint = buildFingerprint({floorId, at, surveyedBy: uploaderName, scans});
  const vectors = fingerprint.vectors.filter(
    ({sampleCount}) => sampleCount >= FEWEST_SCANS_SHARE * scans.length,
  );
  return vectors.length > 0 ? [{...fingerprint, vectors}] : [];
}

function compareSurveys(fingerprints: Fingerprint[], reference: Fingerprint[]) {
  const differences: number[] = [];
  let overlapPointCount = 0;
  for (const fingerprint of fingerprints) {
    const shared = reference
      .filter(({at}) => distanceInMetres(at, fingerprint.at) <= SHARED_POINT_METRES)
      .flatMap(other => levelDifferences(fingerprint.vectors, other.vectors));
    if (shared.length === 0) continue;
    overlapPointCount++;
    differences.push(...shared);
  }
  const sum = differences.reduce((total, difference) => total + difference, 0);
  return {overlapPointCount, offsetDb: sum / Math.max(1, differences.length)};
}

function levelDifferences(vectors: FingerprintVector[], others: FingerprintVector[]): number[] {
  return vectors.flatMap(({bssid, meanRssi}) => {
    const other = others.find(vector => vector.bssid === bssid);
    return other ? [meanRssi - other.meanRssi] : [];
  });
}

const shifted = (fingerprint: Fingerprint, db: number): Fingerprint => ({
  ...fingerprint,
  vectors: fingerprint.vectors.map(vector => ({
    ...vector,
    meanRssi: oneDecimal(vector.meanRssi + db),
    stdDev: oneDecimal(vector.stdDev),
  })),
});

const oneDecimal = (value: number) => Math.round(value * 10) / 10;
