import {distanceInMetres, type Position, pathLengthMetres} from '../geometry';
import {isOutdoorNodeId} from './outdoorPaths';
import type {Route} from './routes';
import {nodeElevations, nodeLevel, routingGraph} from './routingGraph';

/** Stairs or a lift that a route takes. */
export type FloorChange = {
  kind: 'stairs' | 'lift';
  /** Index of the route's node where people get on. */
  startIndex: number;
  at: Position;
  fromLevel: number;
  /** Where they get off: floors that they only pass don't count. */
  toLevel: number;
  heightMetres: number;
};

/** So near to them, people have as good as reached the stairs or the lift of their way. */
export const REACHED_METRES = {stairs: 5, lift: 8};
/** Between floors it may be off by far more. */
export const CLEARLY_AWAY_METRES = 20;

export function nextFloorChange({
  nodeIds,
  coordinates,
}: Pick<Route, 'nodeIds' | 'coordinates'>): FloorChange | null {
  const startIndex = nodeIds.findIndex((id, i) => i > 0 && isFloorChange(nodeIds[i - 1], id)) - 1;
  if (startIndex < 0) return null;
  let last = startIndex + 1;
  while (last + 1 < nodeIds.length && isFloorChange(nodeIds[last], nodeIds[last + 1])) last++;
  const [from, to] = [nodeIds[startIndex], nodeIds[last]];
  return {
    kind: isLiftNode(from) ? 'lift' : 'stairs',
    startIndex,
    at: coordinates[startIndex],
    fromLevel: nodeLevel(from),
    toLevel: nodeLevel(to),
    heightMetres: Math.abs((nodeElevations.get(to) ?? 0) - (nodeElevations.get(from) ?? 0)),
  };
}

/** The way ahead from its next stairs or lift on, once the user is there; else null. */
export function routeFromFloorChange(ahead: Route, reachMetres?: number): Route | null {
  const change = nextFloorChange(ahead);
  if (!change) return null;
  const metresThere = pathLengthMetres(ahead.coordinates.slice(0, change.startIndex + 1));
  if (metresThere > (reachMetres ?? REACHED_METRES[change.kind])) return null;
  const coordinates = ahead.coordinates.slice(change.startIndex);
  return {
    nodeIds: ahead.nodeIds.slice(change.startIndex),
    coordinates,
    lengthMetres: pathLengthMetres(coordinates),
  };
}

/**
 * Whether somebody can still be on the stairs or in the lift: until they are seen on the floor
 * where the route leaves it, or clearly elsewhere. Floors in between come and go on the way.
 */
export function isOnFloorChange(
  {at, fromLevel, toLevel}: FloorChange,
  {position, level, isOutdoors}: {position: Position; level: number; isOutdoors: boolean},
): boolean {
  const isBetween =
    level !== toLevel &&
    level >= Math.min(fromLevel, toLevel) &&
    level <= Math.max(fromLevel, toLevel);
  return isBetween && !isOutdoors && distanceInMetres(at, position) <= CLEARLY_AWAY_METRES;
}

/** Leaving the building isn't a change of floor, although the footbridge starts at level 2. */
export const isFloorChange = (fromId: string, toId: string) =>
  !isOutdoorNodeId(fromId) && !isOutdoorNodeId(toId) && nodeLevel(fromId) !== nodeLevel(toId);

const isLiftNode = (id: string) => routingGraph.getNode(id)?.data.kind === 'lift';
