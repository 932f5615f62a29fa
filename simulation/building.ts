import {SITE_LAYERS} from '../src/building/siteLayers';
import campus from '../src/data/site/campusBounds.json';
import derived from '../src/data/site/derived.json';
import walkways from '../src/data/site/outdoorWalkways.json';
import verticalLinks from '../src/data/site/verticalLinks.json';

// The world reads the same site data as the app but measures by itself, so that a fault in the
// app's geometry can't hide in both.

/** Metres east, north and above the ground; `level` is the floor that the place belongs to. */
export type Place = {x: number; y: number; z: number; level: number; isOutdoors: boolean};
export type WayKind = 'floor' | 'stair' | 'lift' | 'outdoor';
export type Way = {to: string; metres: number; kind: WayKind};
export type Spot = Place & {id: string; ways: Way[]};
export type Room = {
  name: string;
  level: number;
  isOpen: boolean;
  doorId: string | null;
  ring: Place[];
};

const METRES_PER_DEGREE = 111_320;
const EAST_SCALE = METRES_PER_DEGREE * Math.cos((campus.origin[1] * Math.PI) / 180);

const BASE_HEIGHTS: Record<number, number> = {
  1: 0,
  2: 7.3,
  17: 68.5,
  18: 72.6,
  19: 76.7,
  20: 80.8,
  21: 84.8,
};
export const LEVELS = Object.keys(BASE_HEIGHTS).map(Number);

/** Storeys that no plan shows: people pass them on the stairs. */
export const UNMAPPED_LEVELS = Array.from({length: 14}, (_, i) => i + 3);

/** The height of a storey's floor, also where no plan shows it. */
export const baseHeightOf = (level: number) =>
  BASE_HEIGHTS[level] ?? 7.3 + ((level - 2) * (68.5 - 7.3)) / 15;

const SLABS = Array.from({length: 20}, (_, i) => baseHeightOf(i + 2));

export const slabsBetween = (z1: number, z2: number) =>
  SLABS.filter(slab => slab > Math.min(z1, z2) && slab <= Math.max(z1, z2)).length;

export function placeOf([longitude, latitude]: number[], level: number, isOutdoors = false): Place {
  return {
    x: (longitude - campus.origin[0]) * EAST_SCALE,
    y: (latitude - campus.origin[1]) * METRES_PER_DEGREE,
    z: baseHeightOf(level),
    level,
    isOutdoors,
  };
}

export const positionOf = ({x, y}: {x: number; y: number}): [number, number] => [
  campus.origin[0] + x / EAST_SCALE,
  campus.origin[1] + y / METRES_PER_DEGREE,
];

export const metresBetween = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y);

/** Clockwise from north. */
export const headingBetween = (a: Place, b: Place) =>
  (Math.atan2(b.x - a.x, b.y - a.y) * 180) / Math.PI;

export const SPOTS: ReadonlyMap<string, Spot> = readSpots();
export const ROOMS: readonly Room[] = SITE_LAYERS.flatMap(({level, rooms}) =>
  rooms.features.map(({properties, geometry}) => ({
    name: properties.name,
    level,
    isOpen: properties.accessible ?? false,
    doorId: properties.door_node ?? null,
    ring: (geometry.type === 'Polygon' ? geometry.coordinates[0] : geometry.coordinates[0][0]).map(
      position => placeOf(position, level),
    ),
  })),
);

/** The spot with this id, or the door of the room with this name. */
export function findSpot(idOrRoom: string): Spot {
  const room = ROOMS.find(({name}) => name === idOrRoom || name.replace(/^\d+F /, '') === idOrRoom);
  const spot = SPOTS.get(idOrRoom) ?? SPOTS.get(room?.doorId ?? '');
  if (!spot) throw new Error(`Nobody can walk to "${idOrRoom}": no such place, or no door`);
  return spot;
}

export function nearestSpot(place: Place): Spot {
  const metresTo = (spot: Spot) => metresBetween(spot, place) + 10 * Math.abs(spot.z - place.z);
  return [...SPOTS.values()].reduce((a, b) => (metresTo(b) < metresTo(a) ? b : a));
}

export function isInside(ring: Place[], {x, y}: {x: number; y: number}): boolean {
  let isWithin = false;
  for (let i = 1; i < ring.length; i++) {
    const [a, b] = [ring[i - 1], ring[i]];
    if (a.y > y !== b.y > y && x < a.x + ((y - a.y) * (b.x - a.x)) / (b.y - a.y))
      isWithin = !isWithin;
  }
  return isWithin;
}

function readSpots(): Map<string, Spot> {
  const spots = new Map<string, Spot>();
  const add = (id: string, place: Place) => spots.set(id, {...place, id, ways: []});
  const join = (a: string, b: string, metres: number, kind: WayKind) => {
    spots.get(a)?.ways.push({to: b, metres, kind});
    spots.get(b)?.ways.push({to: a, metres, kind});
  };
  for (const {level, nodes, edges} of SITE_LAYERS) {
    for (const {properties, geometry} of nodes.features)
      add(properties.id, placeOf(geometry.coordinates, level));
    for (const {properties} of edges.features)
      join(properties.from, properties.to, properties.length, 'floor');
  }
  // The hall on level 1 rises in steps, which shortens the stairs above it.
  const heightOf = ({id, z}: Spot) => z + (derived.nodeElevations as Record<string, number>)[id];
  for (const {fromNode, toNode, kind} of verticalLinks) {
    const [lower, upper] = [spots.get(fromNode), spots.get(toNode)];
    if (lower && upper) join(fromNode, toNode, heightOf(upper) - heightOf(lower), kind as WayKind);
  }
  for (const {properties, geometry} of walkways.features) {
    if (geometry.type !== 'LineString' || !properties.fromNode || !properties.toNode) continue;
    const path = (geometry.coordinates as number[][]).map(position => placeOf(position, 1, true));
    let previous = properties.fromNode;
    path.slice(1).forEach((place, i) => {
      const isEnd = i === path.length - 2;
      const id = isEnd ? properties.toNode : `${properties.id}-${i + 1}`;
      if (!spots.has(id)) add(id, place);
      join(previous, id, metresBetween(path[i], place), 'outdoor');
      previous = id;
    });
  }
  return spots;
}
