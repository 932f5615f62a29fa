/*
 * Turns the exit geofences of one floor into GeoJSON polygons, since fill and line layers need
 * shapes instead of a centre and a radius.
 */
import {movedBy, type Position} from '../../../building/geometry';
import type {Layer, Polygon} from '../../../building/layers';
import {type ExitGeofence, exitGeofenceRadius} from '../../../positioning/gps/exitGeofences';

const CIRCLE_SIDES = 48;

/**
 * A floor without geofences gives an empty collection, which is still valid source data. The
 * radius depends on the floor alone, so it is the same for all circles of one call.
 */
export function geofenceCircles(
  geofences: ExitGeofence[],
  floorId: string,
): Layer<Polygon, Pick<ExitGeofence, 'nodeId' | 'isFootbridge'>> {
  const features = geofences
    .filter(geofence => geofence.floorId === floorId)
    .map(({nodeId, isFootbridge, at}) => ({
      type: 'Feature' as const,
      properties: {nodeId, isFootbridge},
      geometry: {type: 'Polygon' as const, coordinates: [circle(at, exitGeofenceRadius(floorId))]},
    }));
  return {type: 'FeatureCollection', features};
}

function circle(centre: Position, radiusMetres: number): Position[] {
  const ring = Array.from({length: CIRCLE_SIDES}, (_, i) =>
    movedBy(centre, (i * 360) / CIRCLE_SIDES, radiusMetres),
  );
  // Repeats the first point, because a GeoJSON ring must be closed: 49 positions for 48 sides.
  return [...ring, ring[0]];
}
