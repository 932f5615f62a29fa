import {createStore} from 'zustand/vanilla';
import {type DeadZoneScan, nextDeadZone, OUTSIDE_DEAD_ZONE} from './deadZone';
import {saveDeadZoneVisit} from './deadZoneVisits';

export type DeadZone = ReturnType<typeof createDeadZone>;

/** The dead zone that the user is in, fed by real and by simulated scans. */
export function createDeadZone() {
  const store = createStore(() => OUTSIDE_DEAD_ZONE);
  return {
    store,

    /** True when this scan entered a dead zone where the user can change floors. */
    addScan(scan: DeadZoneScan): boolean {
      const {state, hasEntered, finishedVisit} = nextDeadZone(store.getState(), scan);
      store.setState(state);
      if (finishedVisit) saveDeadZoneVisit(finishedVisit, Date.now());
      return hasEntered && scan.isNearStairsOrLift;
    },

    stopReal() {
      if (!store.getState().isSimulated) store.setState(OUTSIDE_DEAD_ZONE);
    },
  };
}
