import layers from '../data/site/floorLayers';
import type {
  EdgesLayer,
  FloorSurfaceLayer,
  NodesLayer,
  StairTreadsLayer,
  StoredRoomsLayer,
  WallsLayer,
} from './layers';

/** A floor's layers as compiled from its plan. */
export type SiteLayers = {
  level: number;
  rooms: StoredRoomsLayer;
  floor: FloorSurfaceLayer;
  walls: WallsLayer;
  stairTreads: StairTreadsLayer;
  nodes: NodesLayer;
  edges: EdgesLayer;
  simpleRooms: StoredRoomsLayer;
  simpleFloor: FloorSurfaceLayer;
  simpleWalls: WallsLayer;
  simpleStairTreads: StairTreadsLayer;
};

// The compiled files state every position as an array of numbers; the site's checker guarantees
// pairs.
export const SITE_LAYERS = layers as unknown as SiteLayers[];
