import {useCallback, useRef, useState} from 'react';
import {type DeadZoneScan, nextDeadZone, OUTSIDE_DEAD_ZONE} from './deadZone';
import {saveDeadZoneVisit} from './deadZoneVisits';

/** The dead zone that the user is in, fed by real and by simulated scans. */
export function useDeadZone() {
  const [deadZone, setDeadZone] = useState(OUTSIDE_DEAD_ZONE);
  // Two scans may come before the next render, so the truth is kept beside what is shown.
  const current = useRef(OUTSIDE_DEAD_ZONE);

  /** True when this scan entered a dead zone where the user can change floors. */
  const addScan = useCallback((scan: DeadZoneScan): boolean => {
    const {state, hasEntered, finishedVisit} = nextDeadZone(current.current, scan);
    current.current = state;
    setDeadZone(state);
    if (finishedVisit) saveDeadZoneVisit(finishedVisit, Date.now());
    return hasEntered && scan.isNearStairsOrLift;
  }, []);

  const stopReal = useCallback(() => {
    if (current.current.isSimulated) return;
    current.current = OUTSIDE_DEAD_ZONE;
    setDeadZone(OUTSIDE_DEAD_ZONE);
  }, []);

  return {deadZone, addScan, stopReal};
}
