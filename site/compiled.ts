/*
 * Reads the compiled files back and gathers them by floor, for the checks and the drawing.
 * readSite asks its reader for every file by name, without the extension, so a caller can hand in
 * data that isn't on disk. The JSON is cast to the types, not checked against them.
 */
import {readFileSync} from 'node:fs';
import type {Position} from '../src/building/geometry';
import type {
  EdgesLayer,
  FloorSurfaceLayer,
  NodesLayer,
  StairTreadsLayer,
  StoredRoomsLayer,
  WallsLayer,
} from '../src/building/layers';
import {LEVELS} from './compile';

export type FloorShapes = {
  rooms: StoredRoomsLayer;
  floor: FloorSurfaceLayer;
  walls: WallsLayer;
  stairTreads: StairTreadsLayer;
};
export type SiteFloor = FloorShapes & {
  level: number;
  nodes: NodesLayer;
  edges: EdgesLayer;
  simple: FloorShapes;
  /**
   * By room id; one map for the whole site, shared by all floors.
   */
  labelPoints: Map<string, Position>;
};
export type VerticalLink = {fromNode: string; toNode: string; kind: 'stair' | 'lift'};
export type Walkway = {
  properties: {id: string; instance?: string; fromNode: string; toNode: string};
  geometry: {coordinates: Position[]};
};
export type Site = {
  floors: SiteFloor[];
  links: VerticalLink[];
  walkways: Walkway[];
  /**
   * Metres above the node's own floor, not above level 1.
   */
  nodeElevations: Record<string, number>;
  rooms: Record<string, {elevation: number; label_point: Position}>;
};

/** The site as the app gets it, from the compiled files or from what `read` has instead. */
export function readSite(read: (name: string) => unknown = readFile): Site {
  const derived = read('derived') as Pick<Site, 'rooms' | 'nodeElevations'>;
  const labelPoints = new Map(
    Object.entries(derived.rooms).map(([id, {label_point}]) => [id, label_point]),
  );
  const floors = LEVELS.map(level => {
    const layer = (name: string) => read(`level${level}${name}`) as never;
    // For level 17 the empty prefix reads level17Rooms, and Simple reads level17SimpleRooms.
    const shapes = (prefix: string): FloorShapes => ({
      rooms: layer(`${prefix}Rooms`),
      floor: layer(`${prefix}Floor`),
      walls: layer(`${prefix}Walls`),
      stairTreads: layer(`${prefix}StairTreads`),
    });
    return {
      level,
      ...shapes(''),
      nodes: layer('Nodes'),
      edges: layer('Edges'),
      simple: shapes('Simple'),
      labelPoints,
    };
  });
  return {
    ...derived,
    floors,
    links: read('verticalLinks') as VerticalLink[],
    walkways: (read('outdoorWalkways') as {features: Walkway[]}).features,
  };
}

/**
 * The path starts from this module, so the working directory doesn't matter; a missing file
 * throws.
 */
const readFile = (name: string): unknown =>
  JSON.parse(readFileSync(new URL(`../src/data/site/${name}.json`, import.meta.url), 'utf8'));
