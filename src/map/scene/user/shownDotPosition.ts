import {distanceInMetres, type Position} from '../../../building/geometry';
import {shapeContains} from '../../../building/polygons';
import {closestPointOnRoute} from '../../../building/routes/following';
import {isOutdoorNodeId} from '../../../building/routes/outdoorPaths';
import type {Route} from '../../../building/routes/routes';
import {nodeLevel} from '../../../building/routes/routingGraph';
import {corridorNetwork, nearestCorridorSpot} from './corridorNetwork';

export const ROUTE_SNAP_MAX_METRES = 6;

/**
 * Where the user's dot stands: an estimate wanders through walls, people don't. It keeps to the
 * route, else to the corridors; inside a closed room it waits at the door. Outdoors only the way
 * ahead pulls it: the building's corridors are behind a wall there.
 */
export function shownDotPosition(
  position: Position,
  level: number,
  route: Route | null,
  isSnappedToRoute: boolean,
  isSnappedToCorridor: boolean,
  isOutdoors = false,
): Position {
  if (isSnappedToRoute) {
    const onRoute = snappedToRoute(route, position, level, isOutdoors);
    if (distanceInMetres(onRoute, position) > 0) return onRoute;
  }
  if (!isSnappedToCorridor || isOutdoors) return position;
  const start = nearestDoor(position, level) ?? position;
  return nearestCorridorSpot(start, level)?.at ?? position;
}

/** The nearest point of the route's legs on the user's floor, or the position itself far from it. */
export function snappedToRoute(
  route: Route | null,
  position: Position,
  level: number,
  isOutdoors = false,
): Position {
  if (!route) return position;
  const {nodeIds, coordinates} = route;
  let nearest = position;
  let nearestMetres = Number.POSITIVE_INFINITY;
  for (let i = 1; i < coordinates.length; i++) {
    // The first leg of a walkway starts at an exit, which is a node of the building.
    const isHere = isOutdoors
      ? isOutdoorNodeId(nodeIds[i])
      : nodeLevel(nodeIds[i - 1]) === level && nodeLevel(nodeIds[i]) === level;
    if (!isHere) continue;
    const leg = [coordinates[i - 1], coordinates[i]];
    const {point, distanceFromRoute} = closestPointOnRoute(leg, position);
    if (distanceFromRoute < nearestMetres) [nearest, nearestMetres] = [point, distanceFromRoute];
  }
  return nearestMetres <= ROUTE_SNAP_MAX_METRES ? nearest : position;
}

/** The nearest door of the closed room that holds the position. */
function nearestDoor(position: Position, level: number): Position | undefined {
  const room = corridorNetwork(level).closedRooms.find(({shape}) => shapeContains(shape, position));
  return room?.doors.reduce<Position | undefined>(
    (nearest, door) =>
      nearest && distanceInMetres(nearest, position) <= distanceInMetres(door, position)
        ? nearest
        : door,
    undefined,
  );
}
