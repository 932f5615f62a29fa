import {doorNodesOf, ENTRANCE_NODE_ID} from '../destinations';
import {distanceInMetres} from '../geometry';
import {shapeContains} from '../polygons';
import {
  findEvacuationRoute,
  nearestEvacuationGraph,
  nearestNodeOnLevel,
  nearestStairsOrLift,
} from './evacuationRoutes';
import {
  CLEARLY_AWAY_METRES,
  type FloorChange,
  isOnFloorChange,
  nextFloorChange,
  REACHED_METRES,
  routeFromFloorChange,
} from './floorChange';
import {closestPointForUser, routeAhead, type UserPlace} from './following';
import {ASSEMBLY_AREA, type EvacuationKind} from './outdoorPaths';
import {findNearestRoute, findRoute, type Route} from './routes';
import {type GraphNode, nodeLevel, routingGraph} from './routingGraph';

export type Traveller = UserPlace & {areLiftsAvoided: boolean};

/** Somebody on their way. */
export type Follower = Traveller & {
  heldRoute: HeldRoute;
  destinationName: string;
  /** By which side the route leads out; people don't always leave by the one that they chose. */
  evacuationKind: EvacuationKind | null;
  chosenKind: EvacuationKind | null;
  hasArrived: boolean;
};

/** Once the user is on stairs or in a lift of the route, it starts there. */
export type HeldRoute = Route & {floorChange?: FloorChange | null};

const OFF_ROUTE_METRES = 5;
const ARRIVAL_METRES = 2.5;
const EVACUATION_ARRIVAL_METRES = 15;
/** Who is so near to the stairs of their route when Wi-Fi falls silent has gone in. */
const SILENT_REACH_METRES = 10;
const GROUND_LEVEL = 1;
/** The highest floor with a way out of the building. */
const EXIT_LEVEL = 2;

/** What a move of the user does to the route: nothing, the arrival, or a new way from here. */
export function followed<T extends Follower>(moved: T, levelBefore: number): T {
  const {floorChange} = moved.heldRoute;
  if (floorChange && isOnFloorChange(floorChange, moved)) return moved;
  return (moved.level !== levelBefore && changingFloors(moved)) || wayFromHere(moved);
}

/** The route for somebody of whom nothing is known but their place. */
export function wayFromHere<T extends Follower>(user: T): T {
  const heldRoute = {...user.heldRoute, floorChange: null};
  return atFloorChange(onRoute({...user, heldRoute}));
}

/** With the route from its next stairs or lift on, if the user has reached them. */
export function atFloorChange<T extends Follower>(user: T, reachMetres?: number): T {
  if (user.hasArrived) return user;
  const route = routeFromFloorChange(remainingRoute(user.heldRoute, user), reachMetres);
  if (!route) return user;
  const stairs = {id: route.nodeIds[0], at: route.coordinates[0]};
  const {evacuationKind} = user;
  return onFloorChange(user, wayDownStairs(user, stairs) ?? {heldRoute: route, evacuationKind});
}

/**
 * Whoever is on none of the mapped floors is on stairs or in a lift: the nearest, else those of the
 * route. Where Wi-Fi is only silent, the power may be cut, so they must have been close to them.
 */
export function betweenFloors<T extends Follower>(user: T, isSilent: boolean): T {
  const nearest = changingFloors(user, isSilent ? REACHED_METRES.stairs : CLEARLY_AWAY_METRES);
  if (nearest) return nearest;
  const ahead = nextFloorChange(remainingRoute(user.heldRoute, user));
  const metresThere = ahead ? distanceInMetres(user.position, ahead.at) : Infinity;
  return isSilent && metresThere > SILENT_REACH_METRES ? user : atFloorChange(user, Infinity);
}

/** What is left of a route for somebody who stands on it. */
export function remainingRoute(route: HeldRoute, user: UserPlace): Route {
  if (route.floorChange) return route;
  const closest = closestPointForUser(route, user);
  return closest.distanceFromRoute < Infinity ? routeAhead(route, closest) : route;
}

export const routeToRoom = (user: Traveller, roomName: string) =>
  findNearestRoute(routingGraph, startNodeId(user), doorNodesOf(roomName), user.areLiftsAvoided);

export const evacuationRoute = ({position, level, isOutdoors}: UserPlace, kind: EvacuationKind) =>
  findEvacuationRoute(kind, position, level, isOutdoors);

export const startNodeId = ({position, level, areLiftsAvoided}: Traveller) =>
  nearestNodeOnLevel(routingGraph, position, level, areLiftsAvoided)?.id ?? ENTRANCE_NODE_ID;

/**
 * Whoever changes floors is at the nearest stairs or lift, even if Wi-Fi places them beside it, and
 * the route led to others. Null where their way doesn't go on by those.
 */
function changingFloors<T extends Follower>(user: T, reachMetres = CLEARLY_AWAY_METRES): T | null {
  const {position, level, areLiftsAvoided} = user;
  const stairs = nearestStairsOrLift(position, level, areLiftsAvoided);
  if (!stairs || distanceInMetres(position, stairs.at) > reachMetres) return null;
  const way = wayDownStairs(user, stairs) ?? newWay({...user, position: stairs.at});
  return way && nextFloorChange(way.heldRoute)?.startIndex === 0 ? onFloorChange(user, way) : null;
}

const onFloorChange = <T extends Follower>(user: T, {heldRoute, evacuationKind}: Way): T => ({
  ...user,
  evacuationKind,
  heldRoute: {...heldRoute, floorChange: nextFloorChange(heldRoute)},
});

/**
 * Out of the building by these very stairs: in an emergency nobody leaves them halfway down because
 * others would be nearer to the exit.
 */
function wayDownStairs(user: Follower, stairs: Pick<GraphNode, 'id' | 'at'>): Way | null {
  const {level, areLiftsAvoided, heldRoute} = user;
  const endLevel = nodeLevel(heldRoute.nodeIds[heldRoute.nodeIds.length - 1]);
  if (!areLiftsAvoided || endLevel > EXIT_LEVEL || level <= EXIT_LEVEL) return null;
  // Stairs lead straight down.
  const foot = nearestStairsOrLift(stairs.at, EXIT_LEVEL, true);
  const down = foot && findRoute(routingGraph, stairs.id, foot.id, true);
  const out = foot && newWay({...user, position: foot.at, level: EXIT_LEVEL});
  return down && out && {...out, heldRoute: joined(down, out.heldRoute)};
}

const joined = (first: Route, next: Route): Route => ({
  nodeIds: [...first.nodeIds, ...next.nodeIds.slice(1)],
  coordinates: [...first.coordinates, ...next.coordinates.slice(1)],
  lengthMetres: first.lengthMetres + next.lengthMetres,
});

/** On the route, at its end, or on a new one from here. */
function onRoute<T extends Follower>(user: T): T {
  const {heldRoute, destinationName, evacuationKind} = user;
  const {point, distanceFromRoute} = closestPointForUser(heldRoute, user);
  const isOnRoute = distanceFromRoute <= OFF_ROUTE_METRES;
  // Wi-Fi may place whoever is at the door some metres into the room, or beside it.
  if (isAtEnd(user) || (isOnRoute && isAtEnd({...user, position: point}))) {
    return {...user, hasArrived: true};
  }
  if (isOnRoute) return user;
  if (!evacuationKind && doorNodesOf(destinationName).includes(startNodeId(user))) {
    return {...user, hasArrived: true};
  }
  // Without a new way the old one is still the best to be had; the next move asks again.
  return {...user, ...newWay(user)};
}

type Way = Pick<Follower, 'heldRoute' | 'evacuationKind'>;

/** From here to where they are going. */
function newWay(user: Follower): Way | null {
  const evacuationKind = sideFromHere(user);
  const heldRoute = evacuationKind
    ? evacuationRoute(user, evacuationKind)
    : routeToRoom(user, user.destinationName);
  return heldRoute && {heldRoute, evacuationKind};
}

/** People don't always leave by the side that they chose. */
function sideFromHere(user: Follower): EvacuationKind | null {
  const {position, level, isOutdoors, heldRoute, evacuationKind, chosenKind} = user;
  if (!chosenKind) return null;
  if (isOutdoors) {
    // The walkways lie too close together for satellites alone to overrule the choice.
    if (evacuationKind === chosenKind) return chosenKind;
    return nearestEvacuationGraph(null, position, level, true)?.kind ?? chosenKind;
  }
  // Whoever was led down and went on past the footbridge isn't sent up again.
  const isLedUp = nextFloorChange(heldRoute)?.fromLevel === GROUND_LEVEL;
  return level === GROUND_LEVEL && !isLedUp ? 'gates' : chosenKind;
}

function isAtEnd({position, level, evacuationKind, heldRoute}: Follower): boolean {
  const {nodeIds, coordinates} = heldRoute;
  const metres = distanceInMetres(position, coordinates[coordinates.length - 1]);
  if (!evacuationKind) {
    return metres <= ARRIVAL_METRES && level === nodeLevel(nodeIds[nodeIds.length - 1]);
  }
  // The route ends at a corner of the field, and people walk on into it.
  return (
    metres <= EVACUATION_ARRIVAL_METRES ||
    ASSEMBLY_AREA.features.some(({geometry}) => shapeContains(geometry, position))
  );
}
