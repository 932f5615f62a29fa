/*
 * Sends a made-up scan to the dead zone at a fixed interval. Switching off only turns the scans
 * good; the timer runs on until the simulated dead zone has been left, and then stops itself.
 */
import {floorIdOf} from '../../building/floorIds';
import type {Position} from '../../building/geometry';
import type {DeadZone} from '../../positioning/deadZoneStore';
import {isNearStairsOrLift} from '../../positioning/tracker/stairsAndLifts';

const SCAN_INTERVAL = 5000;

type Whereabouts = {userPosition: Position; userLevel: number};

/** Feeds made-up scans to the dead zone: weak ones while switched on, then good ones to leave it. */
export function createSimulatedWeakWifi(deadZone: DeadZone, whereabouts: () => Whereabouts) {
  let isWeak = false;
  let timer: ReturnType<typeof setInterval> | undefined;

  function scan() {
    const {isInside, isSimulated} = deadZone.store.getState();
    // A dead zone that isn't simulated is not led out of by made-up scans: the timer stops
    // instead.
    if (!isWeak && !(isInside && isSimulated)) return stop();
    // Asked on each scan, so the scans follow the user's position and floor.
    const {userPosition, userLevel} = whereabouts();
    const floorId = floorIdOf(userLevel);
    deadZone.addScan({
      isWeak,
      time: new Date().toISOString(),
      floorId,
      isNearStairsOrLift: isNearStairsOrLift(userPosition, floorId),
      isSimulated: true,
    });
  }

  function stop() {
    clearInterval(timer);
    // Has to be unset, or `??=` would never start a timer again.
    timer = undefined;
  }

  return {
    setIsWeak(isNowWeak: boolean) {
      isWeak = isNowWeak;
      // Keeps a timer that is still running, so switching on twice doesn't double the scans. The
      // first scan comes 5 seconds after the start.
      if (isWeak) timer ??= setInterval(scan, SCAN_INTERVAL);
    },
    close: stop,
  };
}
