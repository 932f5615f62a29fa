import {DEFAULT_USER_POSITION, userLevel} from './destinations';
import {FLOORS} from './floors';
import {distanceInMetres, type Position} from './geometry';
import type {Feature, RoomCategory, RoomProperties, Shape} from './layers';

export type RoomPoi = {
  id: string;
  name: string;
  roomNumber: string | null;
  category: RoomCategory;
  level: number;
  isEgress: boolean;
  isAccessible: boolean;
  center: Position;
};

/** What one floor up or down weighs against a walk on the level. */
export const LEVEL_PENALTY_METRES = 50;

/** The room category of fire exits. */
export const EXIT_CATEGORY = 'fire-exit';

const NEAREST_PREFIX = 'nearest:';

/** Every room of the building, lowest floor first. */
export const ROOM_POIS: RoomPoi[] = FLOORS.filter(
  floor => floor.floorBase.features.length > 0,
).flatMap(floor => floor.data.features.flatMap(roomPoi));

export const findRoomById = (roomId: string): RoomPoi | null =>
  ROOM_POIS.find(({id}) => id === roomId) ?? null;

export const isFireExit = (roomName: string): boolean =>
  ROOM_POIS.some(({name, category}) => name === roomName && category === EXIT_CATEGORY);

/**
 * The room that an answer of the assistant means: a room id, or "nearest:" and a group. Nearest is
 * measured from the common entrance, wherever the user is.
 */
export function roomForAnswer(answer: string): RoomPoi | null {
  if (!answer.startsWith(NEAREST_PREFIX)) return findRoomById(answer);
  const group = answer.slice(NEAREST_PREFIX.length);
  return nearestRoomInGroup(group, DEFAULT_USER_POSITION, userLevel);
}

export function nearestRoomInGroup(
  /** A room category, "male-washroom" or "female-washroom"; no room belongs to any other text. */
  group: string,
  position: Position,
  level: number,
  excludedNames: string[] = [],
): RoomPoi | null {
  let nearest: RoomPoi | null = null;
  let lowestScore = Infinity;
  for (const room of ROOM_POIS) {
    if (!isInGroup(room, group) || excludedNames.includes(room.name)) continue;
    const score =
      Math.abs(room.level - level) * LEVEL_PENALTY_METRES + distanceInMetres(position, room.center);
    if (score < lowestScore) [nearest, lowestScore] = [room, score];
  }
  return nearest;
}

/** For a spot that has no name of its own. */
export function nearestRoomName(position: Position, level: number): string {
  let nearestName = 'Unnamed spot';
  let nearestMetres = Number.POSITIVE_INFINITY;
  for (const room of ROOM_POIS) {
    if (room.level !== level) continue;
    const metres = distanceInMetres(position, room.center);
    if (metres < nearestMetres) [nearestName, nearestMetres] = [room.name, metres];
  }
  return nearestName;
}

function isInGroup({isAccessible, category, name}: RoomPoi, group: string): boolean {
  if (!isAccessible) return false;
  if (group === 'male-washroom') return category === 'washroom' && name.includes('Male');
  if (group === 'female-washroom') return category === 'washroom' && name.includes('Female');
  return category === group;
}

function roomPoi({properties, geometry}: Feature<Shape, RoomProperties>): RoomPoi[] {
  if (geometry.type !== 'Polygon') return [];
  return [
    {
      id: properties.room_id,
      name: properties.name,
      roomNumber: properties.room_no || null,
      category: properties.category,
      level: properties.level,
      isEgress: properties.is_egress ?? false,
      isAccessible: properties.accessible ?? false,
      center: meanPosition(geometry.coordinates[0]),
    },
  ];
}

function meanPosition(ring: Position[]): Position {
  const sum = ring.reduce(([x, y], position) => [x + position[0], y + position[1]], [0, 0]);
  return [sum[0] / ring.length, sum[1] / ring.length];
}
