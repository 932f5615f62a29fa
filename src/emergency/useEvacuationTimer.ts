import {useEffect} from 'react';
import type {Position} from '../building/geometry';
import {routingGraph} from '../building/routes/routingGraph';
import {type ExitGeofence, exitGeofenceAt, exitGeofences} from '../positioning/gps/exitGeofences';
import {markExitReached, startEvacuationTimer} from './evacuationTimer';

let geofences: ExitGeofence[] | null = null;

/** Times the way out while the map leads somebody through an emergency. */
export function useEvacuationTimer(
  isActive: boolean,
  userPosition: Position,
  userLevel: number,
): void {
  useEffect(() => {
    if (isActive) startEvacuationTimer(new Date());
  }, [isActive]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: an exit counts when the user moves there
  useEffect(() => {
    if (!isActive) return;
    geofences ??= exitGeofences(routingGraph);
    const exit = exitGeofenceAt(userPosition, `ORV-${userLevel}`, geofences);
    if (exit) markExitReached(exit.nodeId, new Date());
  }, [userPosition]);
}
