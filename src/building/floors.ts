import derived from '../data/site/derived.json';
import type {Position} from './geometry';
import type {
  EdgesLayer,
  Feature,
  FloorSurfaceLayer,
  Layer,
  NodesLayer,
  RoomProperties,
  RoomsLayer,
  Shape,
  StairTreadsLayer,
  StoredRoomProperties,
  StoredRoomsLayer,
  WallsLayer,
} from './layers';
import {SITE_LAYERS} from './siteLayers';

export type Floor = {
  level: number;
  /** Metres above the base of level 1. */
  baseHeight: number;
  /** The rooms. */
  data: RoomsLayer;
  floorBase: FloorSurfaceLayer;
  walls: WallsLayer;
  stairTreads: StairTreadsLayer;
  nodes: NodesLayer;
  edges: EdgesLayer;
  /** Fewer vertices, for low zoom; the practice floor has none. */
  simple?: SimplifiedLayers;
};

export type SimplifiedLayers = Pick<Floor, 'data' | 'floorBase' | 'walls' | 'stairTreads'>;

export const FLOOR_BASE_HEIGHTS: Record<number, number> = {
  1: 0,
  2: 7.3,
  17: 68.5,
  18: 72.6,
  19: 76.7,
  20: 80.8,
  21: 84.8,
};
export const TYPICAL_FLOOR_HEIGHT = 4.08;
/** Below this zoom the map draws the simplified shapes. */
export const SIMPLIFIED_SHAPES_MAX_ZOOM = 18;
export const EMPTY_LAYER: Layer<never, never> = {type: 'FeatureCollection', features: []};

/** The mapped floors, lowest first. */
export const FLOORS: Floor[] = SITE_LAYERS.map(layers => {
  const rooms = withDerivedProperties(layers.rooms);
  return {
    level: layers.level,
    baseHeight: floorBaseHeight(layers.level),
    data: rooms,
    floorBase: layers.floor,
    walls: layers.walls,
    stairTreads: layers.stairTreads,
    nodes: layers.nodes,
    edges: layers.edges,
    simple: simplifiedLayers(
      rooms,
      layers.simpleRooms,
      layers.simpleFloor,
      layers.simpleWalls,
      layers.simpleStairTreads,
    ),
  };
});

/** The floor of a level; level 1 for a level that isn't mapped. */
export const findFloor = (level: number): Floor =>
  FLOORS.find(floor => floor.level === level) ?? FLOORS[0];

export function floorBaseHeight(level: number): number {
  return FLOOR_BASE_HEIGHTS[level] ?? 0;
}

export function simplifiedLayers(
  rooms: RoomsLayer,
  simpleRooms: StoredRoomsLayer,
  floorBase: FloorSurfaceLayer,
  walls: WallsLayer,
  stairTreads: StairTreadsLayer,
): SimplifiedLayers {
  return {data: withPropertiesOf(simpleRooms, rooms), floorBase, walls, stairTreads};
}

/** The shapes of one layer with the properties of another that lists the same features. */
export function withPropertiesOf(shapes: StoredRoomsLayer, source: RoomsLayer): RoomsLayer {
  const features = shapes.features.map((feature, i) => ({
    ...feature,
    properties: source.features[i]?.properties ?? feature.properties,
  }));
  return {...shapes, features} as RoomsLayer;
}

// Finding the point farthest from a room's walls takes a phone noticeably long for a whole
// building, so the data compiler has done it.
function withDerivedProperties(rooms: StoredRoomsLayer): RoomsLayer {
  const facts = derived.rooms as Record<string, {elevation: number; label_point: number[]}>;
  const features = rooms.features.map((room: Feature<Shape, StoredRoomProperties>) => {
    const {elevation, label_point} = facts[room.properties.room_id];
    const properties: RoomProperties = {
      ...room.properties,
      elevation,
      label_point: label_point as Position,
    };
    return {...room, properties};
  });
  return {type: 'FeatureCollection', features};
}
