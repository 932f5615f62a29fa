import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../base/clock';
import {isWeakScan} from './deadZone';
import {createDeadZone} from './deadZoneStore';
import {isConfidentWifiFix} from './gps/gpsHandoff';
import {watchGps} from './gps/gpsSource';
import {createGpsSwitch} from './gps/gpsSwitch';
import {canBeOutside, noteWayOut} from './gps/leavingBuilding';
import {lastKnownPosition} from './lastKnownPosition';
import type {LivePosition, LivePositionListener, LivePositionSettings} from './livePosition';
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
import {type IndexedRadioMap, knownBssids} from './radio-map/indexRadioMap';
import {buildingRadioMap} from './radio-map/liveRadioMap';
import {matchScans} from './radio-map/matchScans';
import {refreshRadioMaps} from './radio-map/radioMapStore';
import {isRepeatedScan} from './radio-map/radioOperations';
import {createRecalledPlace} from './recalledPlace';
import {isScanDue, newScanPacing, scanNeed, withNewList, withRefusal} from './scans/scanPacing';
import {
  type ScanFailure,
  type ScanResult,
  scanWithFailure,
  type WifiReading,
} from './scans/wifiScan';
import {isFreshScan, newestOsTimestamp, requestWifiScanPermissions} from './scans/wifiScanSupport';
import {canStepsLead} from './tracker/floorChangeSteps';
import {addMotionSample, isMoving, newMotionState} from './tracker/motionState';
import {isNearStairsOrLift} from './tracker/stairsAndLifts';
import {newStepCounts} from './tracker/stepCounts';
import type {Step} from './tracker/stepDetector';
import {watchSteps} from './tracker/stepWatch';
import {
  changeTrackerFloor,
  isReevaluating,
  newTracker,
  noteBetweenFloors,
  openFloorChange,
  setTrackerMoving,
  trackerEstimate,
  trackGpsFix,
  trackStep,
  trackWifiFix,
} from './tracker/tracker';

export const NEXT_SCAN_DELAY_MILLISECONDS = 5000;
export const RADIO_MAP_REFRESH_MILLISECONDS = 300_000;
/** Whoever walks is elsewhere after longer. */
const AVERAGED_MILLISECONDS = 20_000;
const MISSING_MAP_RETRY_MILLISECONDS = 10_000;

/** From one start to its stop; what a stopped run still learns changes nothing. */
type Run = {
  isCancelled: boolean;
  radioMap: IndexedRadioMap;
  knownRadios: Set<string>;
  newestOsTimestamp: number;
  /** The latest scan heard hardly anything. */
  isWifiWeak: boolean;
  /**
   * The latest scan that said anything about the floor named none that is mapped; "silent" while
   * none has heard anything since the last one that did name a floor.
   */
  lostFloor: 'between' | 'silent' | null;
  recentScans: WifiReading[][];
  cancelScan: () => void;
  cancelRefresh: () => void;
};

const nothing = () => {};
const REFUSED_SCAN: ScanResult = {readings: [], failure: 'throttled'};

const SWITCHED_OFF: LivePositionSettings = {
  isOn: false,
  isHandoffAllowed: false,
  floorChange: null,
  positioningChoice: 'wifi',
};

/** Keeps the user's position while live position is on, and tells its listener what it learns. */
export function createLivePositionLoop(listener: LivePositionListener, clock: Clock = deviceClock) {
  const deadZone = createDeadZone();
  const recalled = createRecalledPlace(place => listener.onRecall(place), clock);
  const motion = newMotionState();
  let settings = SWITCHED_OFF;
  let tracker = newTracker(true);
  let run: Run | null = null;
  let pacing = newScanPacing();
  let stopSteps = nothing;
  /** Since Wi-Fi last placed the user, or they got on their stairs or off. */
  let stepsAlone = 0;
  const store = createStore<LivePosition>(() => ({
    liveState: OFF_STATE,
    isScanning: false,
    scanFailure: null,
    isTrackLost: false,
    gpsState: 'off',
    isReevaluating: false,
    stepCounts: newStepCounts(),
  }));
  const publish = store.setState;

  const gps = createGpsSwitch({
    watchGps: (onFix, onError) => watchGps(onFix, onError, clock),
    canBeOutside: fix => canBeOutside(tracker, fix, clock.now()),
    onGpsFix(fix) {
      noteWayOut(tracker, fix, clock.now());
      handOn(trackGpsFix(tracker, fix, clock.now()));
    },
    onGpsState: gpsState => publish({gpsState}),
    onMode: listener.onPositioningMode,
  });

  function change(changes: Partial<LivePositionSettings>): void {
    const before = settings;
    settings = {...settings, ...changes};
    if (settings.isOn && !before.isOn) {
      stopSteps = startSteps();
      startRun();
      if (settings.positioningChoice === 'wifi') recalled.recall();
    }
    if (!settings.isOn && before.isOn) switchOff();
    if (settings.floorChange !== before.floorChange) {
      stepsAlone = 0;
      changeTrackerFloor(tracker, settings.floorChange, clock.now());
      publishReevaluating();
    }
    // After a start that has already followed the choice, these find nothing left to do.
    gps.followHandoffPermission(settings.isHandoffAllowed);
    if (settings.positioningChoice !== before.positioningChoice)
      gps.followChoice(settings.positioningChoice, settings.isOn);
    if (settings.isHandoffAllowed && !before.isHandoffAllowed) repeatFloorLost();
  }

  /**
   * Many are between floors already when they ask for the way out, or for another one, and the next
   * scan is far off.
   */
  function repeatFloorLost(): void {
    if (run?.lostFloor) listener.onFloorLost(run.lostFloor === 'silent');
  }

  /** Takes up the settings and radio maps of now. */
  function restart(): void {
    if (!settings.isOn) return;
    stopRun();
    startRun();
  }

  /** Only the next fix tells where the user is; until then steps lead nowhere. */
  function forgetPlace(): void {
    tracker = newTracker(true);
    recalled.forget();
    publish({liveState: startState(false), isReevaluating: false});
  }

  function switchOff(): void {
    stopSteps();
    stopSteps = nothing;
    stopRun();
    publish({liveState: OFF_STATE, isScanning: false, isReevaluating: false});
    deadZone.stopReal();
  }

  function startRun(): void {
    const started: Run = {
      isCancelled: false,
      ...readRadioMap(),
      newestOsTimestamp: 0,
      isWifiWeak: false,
      lostFloor: null,
      recentScans: [],
      cancelScan: nothing,
      cancelRefresh: nothing,
    };
    run = started;
    stepsAlone = 0;
    tracker = newTracker(true);
    recalled.forget();
    changeTrackerFloor(tracker, settings.floorChange, clock.now());
    publish({isReevaluating: false});
    gps.arm();
    if (settings.positioningChoice === 'gps') gps.start('manual');
    void beginScanning(started);
  }

  function stopRun(): void {
    if (run) {
      run.isCancelled = true;
      run.cancelScan();
      run.cancelRefresh();
      run = null;
      publish({isScanning: false, scanFailure: null, isTrackLost: false});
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

  /**
   * Now and again, for as long as the run lasts; soon, while maps are missing. Each try may load them
   * whole, so the pause grows, but whoever has none at all can't wait.
   */
  async function refreshMaps(
    refreshed: Run,
    retryPause = MISSING_MAP_RETRY_MILLISECONDS,
  ): Promise<void> {
    const {isServerReached, updatedCount, failedCount} = await refreshRadioMaps();
    if (refreshed.isCancelled) return;
    const isScanning = hasFingerprints(refreshed);
    // An earlier run may have stored what this one lacks.
    if (updatedCount > 0 || !isScanning) Object.assign(refreshed, readRadioMap());
    const hasMaps = hasFingerprints(refreshed);
    const nextPause = hasMaps
      ? Math.min(2 * retryPause, RADIO_MAP_REFRESH_MILLISECONDS)
      : retryPause;
    refreshed.cancelRefresh =
      hasMaps && failedCount === 0
        ? clock.after(RADIO_MAP_REFRESH_MILLISECONDS, () => void refreshMaps(refreshed))
        : clock.after(retryPause, () => void refreshMaps(refreshed, nextPause));
    if (isScanning) return;
    if (hasMaps) {
      publish({liveState: startState(false)});
      void scanOnce(refreshed);
    } else {
      publish({liveState: failedState(isServerReached ? NO_RADIO_MAP_TEXT : NO_DOWNLOAD_TEXT)});
    }
  }

  async function scanOnce(scanning: Run): Promise<void> {
    const isDue = isScanDue(pacing, clock.now(), scanNeed(tracker, clock.now()));
    publish({isScanning: isDue});
    const result = isDue ? await scanWithFailure() : REFUSED_SCAN;
    if (scanning.isCancelled) return;
    publish({isScanning: false});
    if (isDue) noteFailure(result.failure);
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
    const hasHeardNothing = readings.length === 0 && failure === null;
    const isListOld = readings.length > 0 && !isAccepted;
    if (isAccepted) applyScan(scanning, readings);
    if (isAccepted || hasHeardNothing) pacing = withNewList(pacing, clock.now());
    if (isListOld || failure === 'throttled') pacing = withRefusal(pacing);
    // A list that the scanner repeats is no news of where the user is.
    if (isListOld) return;
    if (hasHeardNothing || isSwitchedOff(failure)) {
      loseFloor(scanning, scanning.lostFloor ?? 'silent');
      scanning.isWifiWeak = true;
    }
    const isWifiLost = hasHeardNothing || store.getState().liveState.phase === 'failed';
    // An app that starts again outdoors knows the exit only from its last place indoors.
    const estimate =
      trackerEstimate(tracker, clock.now()) ?? (isWifiLost ? lastKnownPosition() : null);
    const {isHandoffAllowed} = settings;
    // Without Wi-Fi the steps of somebody outside lead along the corridors, away from the exit.
    const at = (isWifiLost && tracker.lastFixAt) || estimate?.at;
    if (estimate && at) gps.checkExit(at, estimate.floorId, isHandoffAllowed, isWifiLost);
    const isForgotten = scanning.lostFloor !== null && !tracker.filter;
    gps.lookOut(isHandoffAllowed, scanning.isWifiWeak || isForgotten);
  }

  function applyScan(scanning: Run, readings: WifiReading[]): void {
    scanning.newestOsTimestamp = newestOsTimestamp(readings);
    const now = clock.now();
    const time = new Date(now).toISOString();
    const isFarBack = now - (pacing.newListTimes.at(-1) ?? 0) > AVERAGED_MILLISECONDS;
    const earlierScans = isFarBack ? [] : scanning.recentScans;
    const {recentScans, averaged, keptCount, fix} = matchScans(
      earlierScans,
      readings,
      scanning,
      time,
    );
    scanning.recentScans = recentScans;
    listener.onScanCleaned(averaged, scanning.knownRadios);

    // First, so that the fix that ends a hand-off is also the first one tracked indoors.
    gps.countWifiFix(fix);
    const isTracked = isConfidentWifiFix(fix) && !gps.isInCharge();
    if (isTracked) {
      stepsAlone = 0;
      scanning.lostFloor = null;
      const fused = trackWifiFix(tracker, fix, now);
      publishReevaluating();
      handOn(fused);
    }
    if (!fix && !isWeakScan(keptCount)) {
      noteBetweenFloors(tracker, now);
      loseFloor(scanning, 'between');
    }
    // Between mapped floors nothing can match, and nothing is wrong.
    if (isTracked || !settings.floorChange) {
      const outcome = scanOutcome(keptCount, isTracked);
      publish({liveState: nextLiveState(store.getState().liveState, outcome)});
    }
    scanning.isWifiWeak = isWeakScan(keptCount);
    reportDeadZone(scanning.isWifiWeak, time);
  }

  function loseFloor(scanning: Run, lostFloor: 'between' | 'silent'): void {
    scanning.lostFloor = lostFloor;
    listener.onFloorLost(lostFloor === 'silent');
  }

  /** On stairs and in lifts Wi-Fi often disagrees, which must not hide where they lead. */
  function publishReevaluating(): void {
    publish({isReevaluating: isReevaluating(tracker) && !settings.floorChange});
  }

  function reportDeadZone(isWeak: boolean, time: string): void {
    const estimate = trackerEstimate(tracker, clock.now());
    if (!estimate?.floorId) return;
    const {at, floorId} = estimate;
    const hasEnteredNearStairs = deadZone.addScan({
      isWeak,
      time,
      floorId,
      isNearStairsOrLift: isNearStairsOrLift(at, floorId),
      isSimulated: false,
    });
    if (hasEnteredNearStairs) openFloorChange(tracker);
  }

  function noteFailure(scanFailure: ScanFailure | null): void {
    publish({scanFailure, isTrackLost: !canStepsLead(stepsAlone, settings.floorChange)});
  }

  function handleStep(step: Step): void {
    stepsAlone++;
    if (tracker.filter) handOn(trackStep(tracker, step));
    // On stairs steps lead nowhere on their floor.
    else if (!settings.floorChange) recalled.handleStep(step);
  }

  function startSteps(): () => void {
    return watchSteps(
      {
        onStep: handleStep,
        onHeading: listener.onHeading,
        onAcceleration(magnitudeG, time) {
          addMotionSample(motion, magnitudeG, time);
          setTrackerMoving(tracker, isMoving(motion));
        },
      },
      store.getState().stepCounts,
      clock.now,
    );
  }

  function handOn(fix: PositionFix | null): void {
    if (fix) listener.onFix(fix);
  }

  return {store, deadZone, change, restart, forgetPlace, repeatFloorLost};
}

const isSwitchedOff = (failure: ScanFailure | null) =>
  failure === 'wifi-off' || failure === 'location-off';

const hasFingerprints = ({radioMap}: Run) => radioMap.floors.length > 0;

function readRadioMap(): Pick<Run, 'radioMap' | 'knownRadios'> {
  const radioMap = buildingRadioMap();
  return {radioMap, knownRadios: knownBssids(radioMap)};
}
