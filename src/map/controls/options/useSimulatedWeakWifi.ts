import {useEffect, useRef} from 'react';
import type {Position} from '../../../building/geometry';
import type {DeadZoneScan, DeadZoneState} from '../../../positioning/deadZone';
import {isNearStairsOrLift} from '../../../positioning/tracker/stairsAndLifts';

const SCAN_INTERVAL = 5000;

/** Feeds made-up scans to the dead zone: weak ones while switched on, then good ones to leave it. */
export function useSimulatedWeakWifi(
  isWeakWifiSimulated: boolean,
  userPosition: Position,
  floorId: string,
  deadZone: DeadZoneState,
  addScan: (scan: DeadZoneScan) => void,
) {
  const scan = () =>
    addScan({
      isWeak: isWeakWifiSimulated,
      time: new Date().toISOString(),
      floorId,
      isNearStairsOrLift: isNearStairsOrLift(userPosition, floorId),
      isSimulated: true,
    });
  const latestScan = useRef(scan);
  useEffect(() => {
    latestScan.current = scan;
  });

  const isRunning = isWeakWifiSimulated || (deadZone.isInside && deadZone.isSimulated);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => latestScan.current(), SCAN_INTERVAL);
    return () => clearInterval(timer);
  }, [isRunning]);
}
