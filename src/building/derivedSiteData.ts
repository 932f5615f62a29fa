import type {Position} from './geometry';
import {withoutSeating} from './openFloor';
import {floorElevationAt, withRoomElevations} from './roomElevations';
import type {SiteLayers} from './siteLayers';

/** What the app needs to know about rooms and nodes, and would take a phone long to work out. */
export type DerivedSiteData = {
  /** By room id. */
  rooms: Record<string, {elevation: number; label_point?: Position}>;
  /** By node id: metres from the floor's base to the surface that the node stands on. */
  nodeElevations: Record<string, number>;
};

/**
 * Run by the data compiler over the finished layers. Its result, written to `derived.json` beside
 * them, spares phones the work at every start.
 */
export function deriveSiteData(
  floors: Pick<SiteLayers, 'rooms' | 'floor' | 'nodes'>[],
): DerivedSiteData {
  const derived: DerivedSiteData = {rooms: {}, nodeElevations: {}};
  for (const {rooms, floor, nodes} of floors) {
    for (const {properties} of withRoomElevations(rooms, floor, withoutSeating).features) {
      const {room_id, elevation, label_point} = properties;
      derived.rooms[room_id] = {elevation, label_point};
    }
    for (const {properties, geometry} of nodes.features) {
      derived.nodeElevations[properties.id] = floorElevationAt(geometry.coordinates, floor, false);
    }
  }
  return derived;
}
