import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {toast} from '../../platform/system/toast';
import {scan} from '../../positioning/scans/wifiScan';
import {
  DEVICE_MODEL,
  isFreshScan,
  newestOsTimestamp,
  requestWifiScanPermissions,
} from '../../positioning/scans/wifiScanSupport';
import {watchSteps} from '../../positioning/tracker/stepWatch';
import {
  addHeading,
  getSavedWalkRecording,
  newWalkRecording,
  saveWalkRecording,
  type WalkRecording,
} from './walkRecording';

type WalkRecorderState = {
  /** Whether the walk stored earlier is known. */
  isOpened: boolean;
  isRecording: boolean;
  /** Grows while it is recorded; a new `time` says that it is worth another look. */
  recording: WalkRecording | null;
  time: number;
};

const NEXT_SCAN_MILLISECONDS = 1000;
const TICK_MILLISECONDS = 1000;
const NOT_STORED_TEXT = "This phone couldn't store the walk. Export it before you leave.";

/** Records one walk after another; the last one stays on the phone. */
export function createWalkRecorder(clock: Clock = deviceClock) {
  const store = createStore<WalkRecorderState>(() => ({
    isOpened: false,
    isRecording: false,
    recording: null,
    time: clock.now(),
  }));
  let stopSources = () => {};

  const showNow = () => store.setState({time: clock.now()});

  function record(walk: WalkRecording): () => void {
    let isStopped = false;
    const stopSteps = watchSteps(
      {
        onStep: step => walk.steps.push(step),
        onHeading: heading => addHeading(walk, heading, clock.now()),
      },
      undefined,
      clock.now,
    );

    let cancelTick = clock.after(TICK_MILLISECONDS, tick);
    function tick() {
      showNow();
      cancelTick = clock.after(TICK_MILLISECONDS, tick);
    }

    let cancelScan = () => {};
    let lastOsTimestamp = 0;
    async function scanOnce() {
      if (isStopped) return;
      const readings = await scan();
      if (isStopped) return;
      if (readings.length > 0 && isFreshScan(readings, lastOsTimestamp)) {
        lastOsTimestamp = newestOsTimestamp(readings);
        walk.scans.push({time: clock.now(), readings});
      }
      cancelScan = clock.after(NEXT_SCAN_MILLISECONDS, scanOnce);
    }
    // Refused, the walk still has its steps.
    void requestWifiScanPermissions().then(scanOnce);

    return () => {
      isStopped = true;
      stopSteps();
      cancelTick();
      cancelScan();
    };
  }

  return {
    store,

    async open(): Promise<void> {
      const saved = await getSavedWalkRecording();
      store.setState({isOpened: true, recording: saved});
    },

    startRecording(): void {
      if (store.getState().isRecording) return;
      const recording = newWalkRecording(clock.now(), DEVICE_MODEL);
      store.setState({isRecording: true, recording, time: clock.now()});
      stopSources = record(recording);
    },

    markSpot(): void {
      store.getState().recording?.marks.push(clock.now());
      showNow();
    },

    async stopRecording(): Promise<void> {
      const {isRecording, recording} = store.getState();
      if (!isRecording || !recording) return;
      stopSources();
      const walk = {...recording, endedAt: clock.now()};
      store.setState({isRecording: false, recording: walk});
      await saveWalkRecording(walk).catch(() => toast.long(NOT_STORED_TEXT));
    },

    /** A walk that is still being recorded is lost. */
    close: () => stopSources(),
  };
}
