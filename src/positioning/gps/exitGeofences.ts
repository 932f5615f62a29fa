import {distanceInMetres, type Position} from '../../building/geometry';
import type {routingGraph} from '../../building/routes/routingGraph';

/** A circle around a way out of the building. */
export type ExitGeofence = {
  nodeId: string;
  floorId: string;
  at: Position;
  isFootbridge: boolean;
};

export const OUTSIDE_EXIT_FLOOR_IDS = ['ORV-1', 'ORV-2'];
export const OUTSIDE_EXIT_GEOFENCE_RADIUS_METRES = 20;
export const EXIT_GEOFENCE_RADIUS_METRES = 10;
export const FOOTBRIDGE_EXIT_NODE_ID = 'ORV-2-EXIT-1';

/** The exits that lead outside, in the graph's order. */
export function exitGeofences(graph: typeof routingGraph): ExitGeofence[] {
  const geofences: ExitGeofence[] = [];
  graph.forEachNode(({id, data: {kind, floorId, at}}) => {
    if (kind !== 'exit' || !OUTSIDE_EXIT_FLOOR_IDS.includes(floorId)) return;
    const nodeId = String(id);
    geofences.push({nodeId, floorId, at, isFootbridge: nodeId === FOOTBRIDGE_EXIT_NODE_ID});
  });
  return geofences;
}

export function exitGeofenceRadius(floorId: string): number {
  return OUTSIDE_EXIT_FLOOR_IDS.includes(floorId)
    ? OUTSIDE_EXIT_GEOFENCE_RADIUS_METRES
    : EXIT_GEOFENCE_RADIUS_METRES;
}

/** The nearest exit whose geofence holds the position; the first of equally near ones. */
export function exitGeofenceAt(
  at: Position,
  floorId: string | null,
  geofences: ExitGeofence[],
): ExitGeofence | null {
  let nearest: ExitGeofence | null = null;
  let nearestMetres = Number.POSITIVE_INFINITY;
  for (const geofence of geofences) {
    if (geofence.floorId !== floorId) continue;
    const metres = distanceInMetres(geofence.at, at);
    if (metres > exitGeofenceRadius(geofence.floorId) || metres >= nearestMetres) continue;
    nearest = geofence;
    nearestMetres = metres;
  }
  return nearest;
}
