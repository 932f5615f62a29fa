import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {device} from '../../platform/system/device';
import {isRepeatedScan} from '../../positioning/radio-map/radioOperations';
import {getReferencePoints} from '../../positioning/recordings/referencePoints';
import {saveBatch} from '../../positioning/recordings/surveyBatches';
import type {Orientation, ScanBatchInfo} from '../../positioning/recordings/surveyCsv';
import {type ScanResult, scanWithFailure, type WifiReading} from '../../positioning/scans/wifiScan';
import {isFreshScan, newestOsTimestamp} from '../../positioning/scans/wifiScanSupport';
import {
  batchEndFor,
  type LoggedAttempt,
  logAttempt,
  logBatchEnd,
  logBatchStart,
  type ScanVerdict,
} from './scanLog';
import {waitForSeconds} from './waitForSeconds';

/** Good scans that make a direction complete. */
export const SCANS_PER_ORIENTATION = 15;
const MAX_BATCH_ATTEMPTS = 80;
const MAX_WAIT_SECONDS = 10;
const SECOND = 1000;

export type BatchProgress = {
  scanCount: number;
  accessPointCount: number;
  staleScanCount: number;
  secondsPerScan: number;
};
/** The batch that runs or ran last. */
export type LastBatch = BatchProgress & {pointId: string | null; orientation: Orientation | null};
export type ScanBatchState = {isScanning: boolean; lastBatch: LastBatch};

const NO_BATCH: LastBatch = {
  pointId: null,
  orientation: null,
  scanCount: 0,
  accessPointCount: 0,
  staleScanCount: 0,
  secondsPerScan: 0,
};

/**
 * Records survey batches, one at a time: scans until enough are good, and stores them only then.
 * Callers start a batch only while none is running.
 */
export function createScanBatchEngine(onSaveFailed: () => void, clock: Clock = deviceClock) {
  const store = createStore<ScanBatchState>(() => ({isScanning: false, lastBatch: NO_BATCH}));
  let isStopped = false;
  let hasLeft = false;
  let isDropped = false;

  const showProgress = (progress: Partial<LastBatch>) =>
    store.setState(({lastBatch}) => ({lastBatch: {...lastBatch, ...progress}}));

  async function start(info: ScanBatchInfo): Promise<void> {
    isStopped = false;
    hasLeft = false;
    isDropped = false;
    const {pointId, orientation} = info;
    const startTime = clock.now();
    const elapsedSeconds = () => (clock.now() - startTime) / SECOND;
    const id = `${pointId}-${orientation}-${startTime}`;
    store.setState({isScanning: true});
    showProgress({pointId, orientation, scanCount: 0, staleScanCount: 0, secondsPerScan: 0});
    logBatchStart({
      id,
      startedAt: new Date(startTime).toISOString(),
      pointId,
      orientation,
      deviceModel: info.deviceModel,
      androidVersion: device.androidVersion,
      goodScanCount: 0,
      neededScanCount: SCANS_PER_ORIENTATION,
      secondsTaken: 0,
      end: 'still-scanning',
      attempts: [],
    });

    const good: WifiReading[][] = [];
    let attemptNumber = 0;
    while (good.length < SCANS_PER_ORIENTATION && attemptNumber < MAX_BATCH_ATTEMPTS) {
      if (isStopped) break;
      attemptNumber++;
      const secondsSinceStart = elapsedSeconds();
      const result = await scanWithFailure();
      const scanSeconds = elapsedSeconds() - secondsSinceStart;
      const {readings} = result;
      const verdict = verdictOn(readings, good.at(-1) ?? null);
      showProgress({accessPointCount: readings.length});
      if (verdict === 'good') {
        good.push(readings);
        showProgress({
          scanCount: good.length,
          secondsPerScan: elapsedSeconds() / good.length,
        });
      } else if (verdict !== 'empty') {
        showProgress({staleScanCount: store.getState().lastBatch.staleScanCount + 1});
      }
      logAttempt(id, {
        attemptNumber,
        secondsSinceStart,
        scanSeconds,
        androidAnswer: androidAnswer(result),
        accessPointCount: readings.length,
        newestOsTimestamp: newestOsTimestamp(readings),
        verdict,
        waitSeconds:
          verdict === 'good' ? 0 : await waitForSeconds(MAX_WAIT_SECONDS, () => isStopped, clock),
      });
    }

    const secondsTaken = elapsedSeconds();
    const isComplete = good.length === SCANS_PER_ORIENTATION && !isDropped && isPointLeft(info);
    // Stored first: the log must not tell of a batch that was lost.
    const isSaved = isComplete && (await isStored(info, good));
    const end = batchEndFor(isSaved ? good.length : 0, SCANS_PER_ORIENTATION, hasLeft, isStopped);
    logBatchEnd(id, end, secondsTaken);
    store.setState({isScanning: false});
    if (isComplete && !isSaved) onSaveFailed();
  }

  return {
    store,
    start,
    /** The scan in flight still counts, and may complete the batch. */
    stop(): void {
      isStopped = true;
    },
    /** The surveyor has left the screen. */
    leave(): void {
      hasLeft = true;
      isStopped = true;
    },
    /** The point is gone: nothing of the batch is stored, however far it got. */
    drop(): void {
      isDropped = true;
      isStopped = true;
    },
  };
}

function verdictOn(readings: WifiReading[], lastGood: WifiReading[] | null): ScanVerdict {
  if (readings.length === 0) return 'empty';
  if (!isFreshScan(readings, newestOsTimestamp(lastGood ?? []))) return 'stale-timestamp';
  return isRepeatedScan(readings, lastGood) ? 'repeat-list' : 'good';
}

function androidAnswer({failure}: ScanResult): LoggedAttempt['androidAnswer'] {
  if (failure === 'throttled') return 'refused';
  return failure === 'location-off' ? 'wifi-off' : (failure ?? 'started');
}

/** Whoever left the screen during the last scan may have come back and deleted the point. */
const isPointLeft = ({floorId, pointId}: ScanBatchInfo) =>
  getReferencePoints(floorId).some(point => point.pointId === pointId);

const isStored = (info: ScanBatchInfo, scans: WifiReading[][]) =>
  saveBatch(info, scans).then(
    () => true,
    () => false,
  );
