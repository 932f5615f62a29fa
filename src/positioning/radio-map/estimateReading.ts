import {floorIdOf} from '../../building/floorIds';
import {FLOORS} from '../../building/floors';
import type {Position} from '../../building/geometry';
import {cleanLiveScan, type ScanCleanup, scanCleanupLabel} from '../scans/liveScanCleanup';
import type {WifiReading} from '../scans/wifiScan';
import {estimatePosition, type KnnSettings, knnSettingsLabel} from './estimatePosition';
import {detectFloor} from './floorDetection';
import {fingerprintsOnFloor, type IndexedRadioMap, knownBssids} from './indexRadioMap';
import {PRACTICE_FLOOR_ID} from './radioMapFloor';
import {estimateAccuracy} from './wifiPositionFix';

/** Where and how a reading of the positioning test is taken. */
export type TestReadingContext = {
  cleanup: ScanCleanup;
  settings: KnnSettings;
  pointId: string;
  trueFloorId: string;
  direction: string;
  trueAt: Position;
  deviceModel: string;
  recordedBy: string;
};

/** One reading of the positioning test; what wasn't found is null. */
export type TestReading = Omit<TestReadingContext, 'cleanup' | 'settings'> & {
  /** Counts from 1 at each point and direction. */
  readingNumber: number;
  estimatedAt: Position | null;
  estimatedFloorId: string | null;
  accuracyMetres: number | null;
  /** Before cleanup. */
  visibleApCount: number;
  configuration: string;
  recordedAt: string;
  notes: string;
  scan: WifiReading[];
};

/** Every floor that can have a radio map: the building's, then the practice floor. */
export const radioMapFloorIds = (): string[] => [
  ...FLOORS.map(({level}) => floorIdOf(level)),
  PRACTICE_FLOOR_ID,
];

export function estimateReading(
  scan: WifiReading[],
  readingNumber: number,
  radioMap: IndexedRadioMap,
  {cleanup, settings, ...facts}: TestReadingContext,
  recordedAt: string,
): TestReading {
  const cleaned = cleanLiveScan(scan, cleanup, knownBssids(radioMap));
  const floorId = detectFloor(cleaned, radioMap, settings)?.floorId ?? null;
  const estimate =
    floorId && estimatePosition(cleaned, fingerprintsOnFloor(radioMap, floorId), settings);
  return {
    ...facts,
    readingNumber,
    estimatedAt: estimate ? estimate.at : null,
    estimatedFloorId: floorId,
    accuracyMetres: estimate ? estimateAccuracy(estimate) : null,
    visibleApCount: scan.length,
    configuration: `${knnSettingsLabel(settings)}, ${scanCleanupLabel(cleanup)}`,
    recordedAt,
    notes: '',
    scan,
  };
}
