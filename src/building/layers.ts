import type {Position} from './geometry';

// The building's map layers: GeoJSON, with positions as pairs and the properties that each layer
// carries.

export type Point = {type: 'Point'; coordinates: Position};
export type LineString = {type: 'LineString'; coordinates: Position[]};
export type Polygon = {type: 'Polygon'; coordinates: Position[][]};
export type MultiPolygon = {type: 'MultiPolygon'; coordinates: Position[][][]};
export type Shape = Polygon | MultiPolygon;

export type Feature<G, P> = {type: 'Feature'; properties: P; geometry: G};
export type Layer<G, P> = {type: 'FeatureCollection'; features: Feature<G, P>[]};

export const ROOM_CATEGORIES = [
  'office',
  'entrance',
  'lobby',
  'driveway',
  'fire-exit',
  'stairwell',
  'assembly-area',
  'other',
  'washroom',
  'corridor',
  'lift',
  'classroom',
  'laboratory',
  'lost-and-found',
  'library',
  'gymnasium',
  'auditorium',
] as const;
export type RoomCategory = (typeof ROOM_CATEGORIES)[number];

export type StoredRoomProperties = {
  room_id: string;
  name: string;
  room_no?: string | null;
  level: number;
  category: RoomCategory;
  accessible?: boolean;
  is_egress?: boolean;
  door_node?: string | null;
  /** Joined by commas. */
  other_door_nodes?: string | null;
};

export type RoomProperties = StoredRoomProperties & {
  /** Metres from the floor's base to the surface that the room stands on. */
  elevation: number;
  label_point?: Position;
};

export type FloorSurfaceProperties = {
  level: number;
  /** Metres above the floor's base. */
  elevation?: number;
  surface?: string | null;
};

export type WallProperties = {level: number; height: number};
export type StairTreadProperties = {level: number; step: number; elevation: number};

export type NodeKind = 'corridor' | 'door' | 'exit' | 'lift' | 'stair' | 'outdoor';
export type NodeProperties = {id: string; floorId: string; kind: NodeKind};
export type EdgeProperties = {
  from: string;
  to: string;
  length: number;
  usableInEmergency: boolean;
};

export type StoredRoomsLayer = Layer<Shape, StoredRoomProperties>;
export type RoomsLayer = Layer<Shape, RoomProperties>;
export type FloorSurfaceLayer = Layer<Shape, FloorSurfaceProperties>;
export type WallsLayer = Layer<Shape, WallProperties>;
export type StairTreadsLayer = Layer<Shape, StairTreadProperties>;
export type NodesLayer = Layer<Point, NodeProperties>;
export type EdgesLayer = Layer<LineString, EdgeProperties>;
