import {type Clock, deviceClock} from '../base/clock';
import {isWeakScan} from './deadZone';
import {isConfidentWifiFix, isGpsHandoffAllowed} from './gps/gpsHandoff';
import {watchGps} from './gps/gpsSource';
import {createGpsSwitch} from './gps/gpsSwitch';
import {lastKnownPosition} from './lastKnownPosition';
import type {LivePosition, LivePositionInputs} from './livePosition';
import {
  failedState,
  NO_DOWNLOAD_TEXT,
  NO_RADIO_MAP_TEXT,
  nextLiveState,
  OFF_STATE,
  scanOutcome,
  startState,
} from './livePositionState';
import type {PositionFix} from './positionFix';
import {DEFAULT_KNN_SETTINGS} from './radio-map/estimatePosition';
import {type IndexedRadioMap, knownBssids} from './radio-map/indexRadioMap';
import {buildingRadioMap} from './radio-map/liveRadioMap';
import {refreshRadioMaps} from './radio-map/radioMapStore';
import {isRepeatedScan} from './radio-map/radioOperations';
import {wifiPositionFix} from './radio-map/wifiPositionFix';
import {cleanLiveScan} from './scans/liveScanCleanup';
import {addRecentScan, averageRecentScans} from './scans/recentScans';
import {savedScanCleanup} from './scans/scanCleanupSettings';
import {type ScanResult, scanWithFailure, type WifiReading} from './scans/wifiScan';
import {isFreshScan, newestOsTimestamp, requestWifiScanPermissions} from './scans/wifiScanSupport';
import {addMotionSample, isMoving, newMotionState} from './tracker/motionState';
import {isNearStairsOrLift} from './tracker/stairsAndLifts';
import {newStepCounts} from './tracker/stepCounts';
import {watchSteps} from './tracker/stepWatch';
import {
  isReevaluating,
  newTracker,
  openFloorChange,
  setTrackerMoving,
  trackerEstimate,
  trackGpsFix,
  trackStep,
  trackWifiFix,
} from './tracker/tracker';

export const NEXT_SCAN_DELAY_MILLISECONDS = 5000;
export const RADIO_MAP_REFRESH_MILLISECONDS = 300_000;
const MISSING_MAP_RETRY_MILLISECONDS = 10_000;

/** From one start to its stop; what a stopped run still learns changes nothing. */
type Run = {
  isCancelled: boolean;
  radioMap: IndexedRadioMap;
  knownRadios: Set<string>;
  newestOsTimestamp: number;
  recentScans: WifiReading[][];
  cancelScan: () => void;
  cancelRefresh: () => void;
};

const nothing = () => {};

/** Keeps the user's position while live position is on. Call `update` with every change. */
export function createLivePositionLoop(clock: Clock = deviceClock) {
  const listeners = new Set<() => void>();
  const motion = newMotionState();
  let inputs: LivePositionInputs | null = null;
  let tracker = newTracker(true);
  let run: Run | null = null;
  let stopSteps = nothing;
  let position: LivePosition = {
    liveState: OFF_STATE,
    isScanning: false,
    gpsState: 'off',
    isReevaluating: false,
    stepCounts: newStepCounts(),
  };

  const gps = createGpsSwitch({
    watchGps,
    onGpsFix: fix => handOn(trackGpsFix(tracker, fix, clock.now())),
    onGpsState: gpsState => publish({gpsState}),
    onMode: (mode, reason, isAnnounced) => inputs?.onPositioningMode(mode, reason, isAnnounced),
  });

  function update(next: LivePositionInputs): void {
    const previous = inputs;
    inputs = next;
    if (next.isOn !== previous?.isOn) {
      stopSteps();
      stopSteps = next.isOn ? startSteps() : nothing;
    }
    if (next.isOn !== previous?.isOn || next.restartCount !== previous.restartCount) {
      stopRun();
      if (next.isOn) startRun(next);
      else switchOff(next);
    }
    // After a start that has already followed the choice, these find nothing left to do.
    gps.followHandoffPermission(isHandoffAllowed(next));
    if (next.positioningChoice !== previous?.positioningChoice)
      gps.followChoice(next.positioningChoice, next.isOn);
  }

  /** Ends everything, for good or until the next update. */
  function close(): void {
    stopSteps();
    stopSteps = nothing;
    stopRun();
    inputs = null;
  }

  function switchOff({onLiveStopped}: LivePositionInputs): void {
    publish({liveState: OFF_STATE, isScanning: false, isReevaluating: false});
    onLiveStopped();
  }

  function startRun({positioningChoice}: LivePositionInputs): void {
    const started: Run = {
      isCancelled: false,
      ...readRadioMap(),
      newestOsTimestamp: 0,
      recentScans: [],
      cancelScan: nothing,
      cancelRefresh: nothing,
    };
    run = started;
    tracker = newTracker(true);
    publish({isReevaluating: false});
    gps.arm();
    if (positioningChoice === 'gps') gps.start('manual');
    void beginScanning(started);
  }

  function stopRun(): void {
    if (run) {
      run.isCancelled = true;
      run.cancelScan();
      run.cancelRefresh();
      run = null;
      publish({isScanning: false});
    }
    gps.stop(false);
  }

  async function beginScanning(started: Run): Promise<void> {
    publish({liveState: startState(!hasFingerprints(started))});
    // Without permission the scans come back empty, and the sheets say why.
    await requestWifiScanPermissions();
    if (started.isCancelled) return;
    if (hasFingerprints(started)) void scanOnce(started);
    void refreshMaps(started);
  }

  /** Now and again, for as long as the run lasts; soon, while maps are missing. */
  async function refreshMaps(refreshed: Run): Promise<void> {
    const {isServerReached, updatedCount, failedCount} = await refreshRadioMaps();
    if (refreshed.isCancelled) return;
    const isScanning = hasFingerprints(refreshed);
    if (updatedCount > 0) Object.assign(refreshed, readRadioMap());
    const isComplete = hasFingerprints(refreshed) && failedCount === 0;
    refreshed.cancelRefresh = clock.after(
      isComplete ? RADIO_MAP_REFRESH_MILLISECONDS : MISSING_MAP_RETRY_MILLISECONDS,
      () => void refreshMaps(refreshed),
    );
    if (isScanning) return;
    if (hasFingerprints(refreshed)) {
      publish({liveState: startState(false)});
      void scanOnce(refreshed);
    } else {
      publish({liveState: failedState(isServerReached ? NO_RADIO_MAP_TEXT : NO_DOWNLOAD_TEXT)});
    }
  }

  async function scanOnce(scanning: Run): Promise<void> {
    publish({isScanning: true});
    const result = await scanWithFailure();
    if (scanning.isCancelled) return;
    publish({isScanning: false});
    try {
      handleScan(scanning, result);
    } catch (error) {
      console.warn('A Wi-Fi scan could not be handled', error);
    } finally {
      // A callback may have stopped this run.
      if (!scanning.isCancelled) {
        const scanAgain = () => void scanOnce(scanning);
        scanning.cancelScan = clock.after(NEXT_SCAN_DELAY_MILLISECONDS, scanAgain);
      }
    }
  }

  function handleScan(scanning: Run, {readings, failure}: ScanResult): void {
    const isAccepted =
      readings.length > 0 &&
      isFreshScan(readings, scanning.newestOsTimestamp) &&
      !isRepeatedScan(readings, scanning.recentScans.at(-1) ?? null);
    if (isAccepted) applyScan(scanning, readings);
    // A list that the scanner repeats is no news of where the user is.
    else if (readings.length > 0) return;
    const hasHeardNothing = readings.length === 0 && failure === null;
    const isWifiLost = hasHeardNothing || position.liveState.phase === 'failed';
    // An app that starts again outdoors knows the exit only from its last place indoors.
    const estimate =
      trackerEstimate(tracker, clock.now()) ?? (isWifiLost ? lastKnownPosition() : null);
    if (!inputs || !estimate || gps.mode() !== 'wifi') return;
    // Without Wi-Fi the steps of somebody outside lead along the corridors, away from the exit.
    const at = (isWifiLost && tracker.lastFixAt) || estimate.at;
    gps.checkExit(at, estimate.floorId, isHandoffAllowed(inputs), isWifiLost);
  }

  function applyScan(scanning: Run, readings: WifiReading[]): void {
    const {radioMap, knownRadios} = scanning;
    scanning.newestOsTimestamp = newestOsTimestamp(readings);
    scanning.recentScans = addRecentScan(scanning.recentScans, readings);
    const averaged = averageRecentScans(scanning.recentScans);
    const cleanup = savedScanCleanup();
    const keptCount = cleanLiveScan(averaged, cleanup, knownRadios).length;
    inputs?.onScanCleaned(averaged, knownRadios);

    const now = clock.now();
    const time = new Date(now).toISOString();
    const settings = DEFAULT_KNN_SETTINGS;
    const fix = wifiPositionFix(averaged, radioMap, settings, time, cleanup, knownRadios);
    // First, so that the fix that ends a hand-off is also the first one tracked indoors.
    gps.countWifiFix(fix);
    const isTracked = isConfidentWifiFix(fix) && gps.mode() === 'wifi';
    if (isTracked) {
      const fused = trackWifiFix(tracker, fix, now);
      publish({isReevaluating: isReevaluating(tracker)});
      handOn(fused);
    }
    publish({liveState: nextLiveState(position.liveState, scanOutcome(keptCount, isTracked))});
    reportDeadZone(isWeakScan(keptCount), time);
  }

  function reportDeadZone(isWeak: boolean, time: string): void {
    const estimate = trackerEstimate(tracker, clock.now());
    if (!inputs || !estimate?.floorId) return;
    const {at, floorId} = estimate;
    const hasEnteredNearStairs = inputs.onDeadZoneScan({
      isWeak,
      time,
      floorId,
      isNearStairsOrLift: isNearStairsOrLift(at, floorId),
      isSimulated: false,
    });
    if (hasEnteredNearStairs) openFloorChange(tracker);
  }

  function startSteps(): () => void {
    return watchSteps(
      {
        onStep: step => handOn(trackStep(tracker, step)),
        onHeading: headingDegrees => inputs?.onHeading(headingDegrees),
        onAcceleration(magnitudeG, time) {
          addMotionSample(motion, magnitudeG, time);
          setTrackerMoving(tracker, isMoving(motion));
        },
      },
      position.stepCounts,
      clock.now,
    );
  }

  function handOn(fix: PositionFix | null): void {
    if (fix) inputs?.onFix(fix);
  }

  function publish(change: Partial<LivePosition>): void {
    const keys = Object.keys(change) as (keyof LivePosition)[];
    if (keys.every(key => position[key] === change[key])) return;
    position = {...position, ...change};
    for (const listener of listeners) listener();
  }

  return {
    update,
    close,
    current: () => position,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

const isHandoffAllowed = ({isEmergencyRoute, isHandoffTested}: LivePositionInputs) =>
  isGpsHandoffAllowed(isEmergencyRoute, isHandoffTested);

const hasFingerprints = ({radioMap}: Run) => radioMap.floors.length > 0;

function readRadioMap(): Pick<Run, 'radioMap' | 'knownRadios'> {
  const radioMap = buildingRadioMap();
  return {radioMap, knownRadios: knownBssids(radioMap)};
}
