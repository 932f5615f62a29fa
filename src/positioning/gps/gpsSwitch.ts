import {distanceInMetres, type Position} from '../../building/geometry';
import {routingGraph} from '../../building/routes/routingGraph';
import type {PositionFix} from '../positionFix';
import {exitGeofenceAt, exitGeofences} from './exitGeofences';
import {
  confidentFixStreak,
  type GpsReason,
  type GpsState,
  gpsChoiceAction,
  gpsStateAfterFix,
  handoffArming,
  isBackInside,
  isConfidentWifiFix,
  isGpsEndedWhenHandoffEnds,
  type PositioningMode,
  positioningModeFor,
} from './gpsHandoff';
import {isInsideCampus} from './isInsideCampus';

type GpsSwitchOptions = {
  watchGps(onFix: (fix: PositionFix) => void, onError: () => void): () => void;
  /** Whether somebody whom satellites place there can have left the building. */
  canBeOutside(fix: PositionFix): boolean;
  /** Receives the satellite fixes inside the campus. */
  onGpsFix(fix: PositionFix): void;
  onGpsState(state: GpsState): void;
  /** On the way back to Wi-Fi the reason is the one that GPS had. */
  onMode(mode: PositioningMode, reason: GpsReason, isAnnounced: boolean): void;
};

const EXITS = exitGeofences(routingGraph);

/** Decides between Wi-Fi and satellites, and runs the satellite watch. */
export function createGpsSwitch({
  watchGps,
  canBeOutside,
  onGpsFix,
  onGpsState,
  onMode,
}: GpsSwitchOptions) {
  let mode: PositioningMode = 'wifi';
  let reason: GpsReason | null = null;
  let streak = 0;
  let isArmed = true;
  let isAtExit = false;
  let stopWatch: (() => void) | null = null;
  /** Under a roof satellites are far off, so a hand-off leaves the user to Wi-Fi until they aren't. */
  let isInCharge = false;
  /** What satellites have said since the last Wi-Fi scan. */
  let latestGpsFix: PositionFix | null = null;

  function start(startReason: GpsReason): void {
    enter(startReason);
    onGpsState('finding');
    watch();
  }

  function enter(startReason: GpsReason): void {
    mode = 'gps';
    reason = startReason;
    streak = 0;
    isInCharge = startReason === 'manual';
    onMode('gps', startReason, false);
  }

  function watch(): void {
    stopWatch?.();
    latestGpsFix = null;
    stopWatch = watchGps(takeFix, () => {
      if (mode === 'gps') onGpsState('failed');
    });
  }

  function takeFix(fix: PositionFix): void {
    const isUsable = isInsideCampus(fix.at);
    const state = isUsable ? gpsStateAfterFix(fix.accuracy) : 'outside';
    latestGpsFix = isUsable ? fix : null;
    const isBelievable = state === 'tracking' && (isAtExit || canBeOutside(fix));
    if (!isInCharge && !isBelievable) return;
    if (mode === 'wifi') enter('handoff');
    isInCharge = true;
    onGpsState(state);
    if (isUsable) onGpsFix(fix);
  }

  function stop(isAnnounced: boolean): void {
    stopWatch?.();
    stopWatch = null;
    onGpsState('off');
    const endedReason = reason;
    mode = 'wifi';
    reason = null;
    streak = 0;
    isInCharge = false;
    if (endedReason) onMode('wifi', endedReason, isAnnounced);
  }

  return {
    /** Whether satellites place the user, and Wi-Fi doesn't. */
    isInCharge: () => isInCharge,
    start,
    stop,

    arm(): void {
      isArmed = true;
    },

    followChoice(choice: PositioningMode, isLivePositionOn: boolean): void {
      const action = gpsChoiceAction(choice, isLivePositionOn, mode, reason);
      if (action === 'start') start('manual');
      if (action === 'stop') stop(true);
      if (action === 'claim') {
        reason = 'manual';
        isInCharge = true;
        onMode('gps', 'manual', false);
      }
    },

    followHandoffPermission(isHandoffAllowed: boolean): void {
      const isLookingOut = mode === 'wifi' && stopWatch !== null;
      if (
        isGpsEndedWhenHandoffEnds(mode, reason, isHandoffAllowed) ||
        (isLookingOut && !isHandoffAllowed)
      )
        stop(false);
    },

    /**
     * Some confident Wi-Fi fixes in a row mean that the user is back in the building. Somebody who
     * walks away along its outside hears its Wi-Fi too, but there satellites know better.
     */
    countWifiFix(fix: PositionFix | null): void {
      const isConfident = isConfidentWifiFix(fix) && !isElsewhere(latestGpsFix, fix);
      latestGpsFix = null;
      streak = confidentFixStreak(streak, isConfident, reason);
      if (!isBackInside(streak)) return;
      isArmed = false;
      stop(true);
    },

    /**
     * Hands over to satellites at an exit, once per approach. Somebody who came back to Wi-Fi near
     * the exit and then walks out never leaves its geofence, since Wi-Fi estimates stay inside the
     * building; that Wi-Fi has lost them is the sign that they are leaving.
     */
    checkExit(
      at: Position,
      floorId: string | null,
      isHandoffAllowed: boolean,
      isWifiLost: boolean,
    ): void {
      if (mode === 'gps') return;
      isAtExit = exitGeofenceAt(at, floorId, EXITS) !== null;
      const arming = handoffArming(isArmed || isWifiLost, isAtExit);
      isArmed = arming.isArmed;
      const nextMode = positioningModeFor('wifi', true, 'wifi', isHandoffAllowed, isAtExit);
      if (arming.isHandoffStarted && nextMode === 'gps') start('handoff');
    },

    /**
     * Lets satellites notice, without a word before, who has left the building after all: past an
     * exit where Wi-Fi had just come back, or with a position too old to be near any exit.
     */
    lookOut(isHandoffAllowed: boolean, isPlaceOld: boolean): void {
      if (mode === 'gps') return;
      const isNeeded = isHandoffAllowed && (isAtExit || isPlaceOld);
      if (isNeeded && !stopWatch) watch();
      if (!isNeeded && stopWatch) stop(false);
    },
  };
}

/** Whether satellites place the user farther from a Wi-Fi fix than both can be wrong. */
const isElsewhere = (gpsFix: PositionFix | null, wifiFix: PositionFix) =>
  gpsFix !== null &&
  distanceInMetres(gpsFix.at, wifiFix.at) > 2 * gpsFix.accuracy + wifiFix.accuracy;
