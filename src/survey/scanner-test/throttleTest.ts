import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {scan, type WifiReading} from '../../positioning/scans/wifiScan';
import {waitForSeconds} from '../scanning/waitForSeconds';

/** What one scan of the run brought. */
export type ThrottleLogEntry = {
  id: string;
  scanNumber: number;
  /** Since the run began. */
  elapsedSeconds: number;
  isFresh: boolean;
  message: string;
  /** 0: the system gave none. */
  osTimestamp: number;
  apCount: number;
};
export type ThrottleTestState = {
  isRunning: boolean;
  /** The number of the latest scan. */
  iteration: number;
  /** Until the next scan; null while one is out. */
  secondsLeft: number | null;
  log: ThrottleLogEntry[];
};

const SCAN_COUNT = 15;
const PAUSE_SECONDS = 15;
const IDLE: ThrottleTestState = {isRunning: false, iteration: 0, secondsLeft: null, log: []};

/** Scans again and again, and tells which scans brought fresh data. */
export function createThrottleTest(clock: Clock = deviceClock) {
  const store = createStore(() => IDLE);
  let isLeft = false;

  /** Does nothing while an earlier run is still ending. */
  async function start(): Promise<void> {
    if (store.getState().isRunning) return;
    isLeft = false;
    store.setState({...IDLE, isRunning: true});
    const startTime = clock.now();
    let lastTimestamp = 0;
    for (let scanNumber = 1; scanNumber <= SCAN_COUNT && !isLeft; scanNumber++) {
      store.setState({iteration: scanNumber, secondsLeft: null});
      const readings = await scan();
      if (isLeft) break;
      const time = clock.now();
      const result = throttleResult(readings, scanNumber === 1, lastTimestamp);
      lastTimestamp = result.osTimestamp || lastTimestamp;
      const entry = {
        id: `${scanNumber}-${time}`,
        scanNumber,
        elapsedSeconds: Math.round((time - startTime) / 1000),
        apCount: readings.length,
        ...result,
      };
      store.setState(({log}) => ({log: [...log, entry]}));
      if (scanNumber < SCAN_COUNT)
        await waitForSeconds(
          PAUSE_SECONDS,
          () => isLeft,
          clock,
          secondsLeft => store.setState({secondsLeft}),
        );
    }
    store.setState(isLeft ? IDLE : {isRunning: false, secondsLeft: null});
  }

  return {
    store,
    start,
    /** The run ends with the scan that is out. */
    leave(): void {
      isLeft = true;
      store.setState({log: []});
    },
  };
}

/** Judges by the strongest reading: a throttled system hands its last measurements back. */
export function throttleResult(
  readings: Pick<WifiReading, 'rssi' | 'osTimestamp'>[],
  isFirst: boolean,
  lastTimestamp: number,
): Pick<ThrottleLogEntry, 'isFresh' | 'message' | 'osTimestamp'> {
  if (readings.length === 0)
    return {isFresh: false, message: 'Empty scan returned', osTimestamp: 0};
  const {rssi, osTimestamp} = readings.reduce((strongest, reading) =>
    reading.rssi > strongest.rssi ? reading : strongest,
  );
  const isFresh = isFirst || (osTimestamp !== 0 && osTimestamp !== lastTimestamp);
  const message = isFresh ? `Fresh Radio Data (${rssi} dBm)` : 'STALE DATA / THROTTLED';
  return {isFresh, message, osTimestamp};
}

export function throttleStatus({isRunning, iteration, secondsLeft, log}: ThrottleTestState) {
  if (isRunning) {
    const doing = secondsLeft === null ? 'Querying radio...' : `Next scan in ${secondsLeft}s`;
    return `Iteration ${iteration} / ${SCAN_COUNT} • ${doing}`;
  }
  return log.length > 0
    ? 'Test complete.'
    : `Tap button to execute ${SCAN_COUNT} scans at ${PAUSE_SECONDS}s intervals.`;
}
