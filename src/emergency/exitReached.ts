import type {Position} from '../building/geometry';
import {routingGraph} from '../building/routes/routingGraph';
import {type ExitGeofence, exitGeofenceAt, exitGeofences} from '../positioning/gps/exitGeofences';
import {markExitReached} from './evacuationTimer';

let geofences: ExitGeofence[] | null = null;

/** Notes the time when somebody on their way out comes to an exit. */
export function noteExitReached(userPosition: Position, userLevel: number): void {
  geofences ??= exitGeofences(routingGraph);
  const exit = exitGeofenceAt(userPosition, `ORV-${userLevel}`, geofences);
  if (exit) markExitReached(exit.nodeId, new Date());
}
