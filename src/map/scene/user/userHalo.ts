import {FLOORS, type Floor} from '../../../building/floors';
import {movedBy, type Position} from '../../../building/geometry';
import type {Feature, Polygon} from '../../../building/layers';
import {isOpenArea, openAreasKey} from '../../../building/openAreas';
import {shapeContains} from '../../../building/polygons';
import areas from '../../../data/site/haloAreas.json';
import {clippedToCircle} from './haloClip';

export type Halo = Feature<Polygon, Record<string, never>>;

const HALO_AREAS = areas as unknown as Record<string, Position[][] | undefined>;
const CIRCLE_POINTS = 64;
const DEFAULT_RADIUS_METRES = 5;

/** How far off the user's position may be: a circle, or what of it the user can stand on. */
export function userHalo(
  isClipped: boolean,
  position: Position,
  level: number,
  accuracyMetres: number | null,
): Halo {
  const radius = accuracyMetres ?? DEFAULT_RADIUS_METRES;
  const floor = isClipped ? FLOORS.find(candidate => candidate.level === level) : undefined;
  return (floor && corridorHalo(floor, position, radius)) ?? accuracyCircle(position, radius);
}

export function accuracyCircle(centre: Position, radiusMetres: number): Halo {
  const ring = Array.from({length: CIRCLE_POINTS}, (_, i) =>
    movedBy(centre, (i * 360) / CIRCLE_POINTS, radiusMetres),
  );
  return polygon([[...ring, ring[0]]]);
}

/** Null where the position lies too near to a wall, and the walls would leave nothing to show. */
export function corridorHalo(floor: Floor, position: Position, radiusMetres: number): Halo | null {
  const area = haloArea(floor, position);
  const rings = area && clippedToCircle(area, position, radiusMetres, CIRCLE_POINTS);
  return rings && polygon(rings);
}

/** The closed room that holds the position, or else the floor's corridors, lobbies and entrances. */
export function haloArea(floor: Floor, position: Position): Position[][] | null {
  const room = floor.data.features.find(({geometry}) => shapeContains(geometry, position));
  const isInClosedRoom = room !== undefined && !isOpenArea(room.properties.category);
  const key = isInClosedRoom ? room.properties.room_id : openAreasKey(floor.level);
  return HALO_AREAS[key] ?? null;
}

const polygon = (coordinates: Position[][]): Halo => ({
  type: 'Feature',
  properties: {},
  geometry: {type: 'Polygon', coordinates},
});
