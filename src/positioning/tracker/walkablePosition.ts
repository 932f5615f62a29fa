import {floorIdOf} from '../../building/floorIds';
import {FLOORS} from '../../building/floors';
import type {Position} from '../../building/geometry';
import {polygonContains} from '../../building/polygons';
import {closestPointOnRoute} from '../../building/routes/following';

const OPEN_CATEGORIES = ['corridor', 'lobby'];

/** The position itself inside any room, else the nearest outline of a corridor or a lobby. */
export function walkablePosition(floorId: string, at: Position): Position {
  const rooms = roomsOf(floorId);
  if (rooms.some(({rings}) => polygonContains(rings, at))) return at;
  let nearest = at;
  let nearestMetres = Number.POSITIVE_INFINITY;
  for (const {rings, isOpen} of rooms) {
    if (!isOpen) continue;
    for (const ring of rings) {
      const {point, distanceFromRoute} = closestPointOnRoute(ring, at);
      if (distanceFromRoute < nearestMetres) [nearest, nearestMetres] = [point, distanceFromRoute];
    }
  }
  return nearest;
}

type Room = {rings: Position[][]; isOpen: boolean};
const roomsByFloor = new Map<string, Room[]>();

// Asked at every step, so each floor's rooms are looked through once.
function roomsOf(floorId: string): Room[] {
  const known = roomsByFloor.get(floorId);
  if (known) return known;
  const floor = FLOORS.find(({level}) => floorId === floorIdOf(level));
  const rooms = (floor?.data.features ?? []).flatMap(({properties, geometry}) =>
    geometry.type === 'Polygon'
      ? [{rings: geometry.coordinates, isOpen: OPEN_CATEGORIES.includes(properties.category)}]
      : [],
  );
  roomsByFloor.set(floorId, rooms);
  return rooms;
}
