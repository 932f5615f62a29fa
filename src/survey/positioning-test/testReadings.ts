import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {
  estimateReading,
  type TestReading,
  type TestReadingContext,
} from '../../positioning/radio-map/estimateReading';
import type {IndexedRadioMap} from '../../positioning/radio-map/indexRadioMap';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {scan} from '../../positioning/scans/wifiScan';
import {isFreshScan, newestOsTimestamp} from '../../positioning/scans/wifiScanSupport';
import {SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {waitForSeconds} from '../scanning/waitForSeconds';
import {saveDirectionReadings} from './testReadingsStore';

/** What the surveyor should know of the run that goes on or went last. */
export type ReadingsWarning =
  'none' | 'throttled' | 'no-access-points' | 'not-saved' | 'not-stored';

/** The run that goes on or went last. */
export type TestRun = {
  pointId: string | null;
  direction: Orientation | null;
  readingCount: number;
  staleScanCount: number;
  latestReading: TestReading | null;
  warning: ReadingsWarning;
};
export type TestReadingsState = {
  isScanning: boolean;
  lastRun: TestRun;
  /** Of the run that goes on. */
  currentReadings: TestReading[];
};

export const READINGS_PER_DIRECTION = SCANS_PER_ORIENTATION;
const MAX_SCANS_PER_DIRECTION = 80;
const EMPTY_SCAN_WAIT_SECONDS = 10;

export const NO_RUN: TestRun = {
  pointId: null,
  direction: null,
  readingCount: 0,
  staleScanCount: 0,
  latestReading: null,
  warning: 'none',
};

/** Takes the readings of one direction after another; callers start one only while none is taken. */
export function createTestReadings(onSaved: () => void, clock: Clock = deviceClock) {
  const store = createStore<TestReadingsState>(() => ({
    isScanning: false,
    lastRun: NO_RUN,
    currentReadings: [],
  }));
  let isStopped = false;

  const showRun = (change: Partial<TestRun>) =>
    store.setState(({lastRun}) => ({lastRun: {...lastRun, ...change}}));

  async function startDirection(
    context: TestReadingContext & {direction: Orientation},
    radioMap: IndexedRadioMap,
  ): Promise<void> {
    isStopped = false;
    const {pointId, direction} = context;
    const lastRun = {...NO_RUN, pointId, direction};
    store.setState({isScanning: true, lastRun, currentReadings: []});

    const readings = await takeReadings(context, radioMap);
    const isComplete = readings.length === READINGS_PER_DIRECTION;
    const isSaved = isComplete && (await isStored(context, readings));
    showRun({warning: isSaved ? 'none' : isComplete ? 'not-stored' : 'not-saved'});
    store.setState({isScanning: false, currentReadings: []});
    if (isSaved) onSaved();
  }

  async function takeReadings(context: TestReadingContext, radioMap: IndexedRadioMap) {
    let readings: TestReading[] = [];
    let lastOsTimestamp = 0;
    let scanCount = 0;
    while (readings.length < READINGS_PER_DIRECTION && scanCount < MAX_SCANS_PER_DIRECTION) {
      if (isStopped) break;
      scanCount++;
      const heard = await scan();
      if (heard.length === 0) {
        showRun({warning: readings.length > 0 ? 'throttled' : 'no-access-points'});
        await waitForSeconds(EMPTY_SCAN_WAIT_SECONDS, () => isStopped, clock);
      } else if (isFreshScan(heard, lastOsTimestamp)) {
        lastOsTimestamp = newestOsTimestamp(heard);
        const time = new Date(clock.now()).toISOString();
        const reading = estimateReading(heard, readings.length + 1, radioMap, context, time);
        readings = [...readings, reading];
        showRun({readingCount: readings.length, latestReading: reading});
        store.setState({currentReadings: readings});
      } else {
        showRun({
          staleScanCount: store.getState().lastRun.staleScanCount + 1,
          warning: 'throttled',
        });
      }
    }
    return readings;
  }

  return {
    store,
    startDirection,
    /** The scan in flight still counts, and may complete the direction. */
    stopDirection(): void {
      isStopped = true;
    },
  };
}

const isStored = (
  {pointId, direction}: {pointId: string; direction: Orientation},
  readings: TestReading[],
) =>
  saveDirectionReadings(pointId, direction, readings).then(
    () => true,
    () => false,
  );
