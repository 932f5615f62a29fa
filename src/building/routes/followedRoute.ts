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
  routeFromFloorChange,
} from './floorChange';
import {closestPointForUser, routeAhead, type UserPlace} from './following';
import {ASSEMBLY_AREA, type EvacuationKind} from './outdoorPaths';
import {findNearestRoute, type Route} from './routes';
import {nodeLevel, routingGraph} from './routingGraph';

export type Traveller = UserPlace & {areLiftsAvoided: boolean};

/** Somebody on their way. */
export type Follower = Traveller & {
  heldRoute: HeldRoute;
  destinationName: string;
  evacuationKind: EvacuationKind | null;
  hasArrived: boolean;
};

/** Once the user is on stairs or in a lift of the route, it starts there. */
export type HeldRoute = Route & {floorChange?: FloorChange | null};

const OFF_ROUTE_METRES = 5;
const ARRIVAL_METRES = 2.5;
const EVACUATION_ARRIVAL_METRES = 15;
/** The highest floor with a way out of the building. */
const EXIT_LEVEL = 2;

/** What a move of the user does to the route: nothing, the arrival, or a new way from here. */
export function followed<T extends Follower>(moved: T, levelBefore: number): T {
  const {floorChange} = moved.heldRoute;
  if (floorChange && isOnFloorChange(floorChange, moved)) return moved;
  return (moved.level !== levelBefore && goingOnByStairs(moved)) || wayFromHere(moved);
}

/** The route for somebody of whom nothing is known but their place. */
export function wayFromHere<T extends Follower>(user: T, reachMetres?: number): T {
  const heldRoute = {...user.heldRoute, floorChange: null};
  return atFloorChange(onRoute({...user, heldRoute}), reachMetres);
}

/** With the route from its next stairs or lift on, if the user has reached them. */
export function atFloorChange<T extends Follower>(user: T, reachMetres?: number): T {
  if (user.hasArrived) return user;
  const route = routeFromFloorChange(remainingRoute(user.heldRoute, user), reachMetres);
  return route ? {...user, heldRoute: {...route, floorChange: nextFloorChange(route)}} : user;
}

/** For somebody whom no mapped floor hears: on the route's stairs, or on others that they chose. */
export const betweenFloors = <T extends Follower>(user: T): T =>
  downNearestStairs(user) ?? atFloorChange(user, Infinity);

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

/** Whoever has just changed floors is at stairs or a lift, even if Wi-Fi places them beside it. */
function goingOnByStairs<T extends Follower>(user: T): T | null {
  const {position, level, areLiftsAvoided} = user;
  const stairs = nearestStairsOrLift(position, level, areLiftsAvoided);
  if (!stairs || distanceInMetres(position, stairs.at) > CLEARLY_AWAY_METRES) return null;
  const next = wayFromHere({...user, position: stairs.at}, 0);
  return next.heldRoute.floorChange ? {...next, position} : downNearestStairs(user);
}

/** Nobody leaves the stairs halfway down because others would be nearer to the way out. */
function downNearestStairs<T extends Follower>(user: T): T | null {
  const {position, level, evacuationKind} = user;
  const stairs = nearestStairsOrLift(position, level, true);
  if (!evacuationKind || level <= EXIT_LEVEL || !stairs) return null;
  if (distanceInMetres(position, stairs.at) > CLEARLY_AWAY_METRES) return null;
  // Stairs lead straight down.
  const foot = nearestStairsOrLift(stairs.at, EXIT_LEVEL, true);
  const out =
    foot &&
    evacuationRoute({position: foot.at, level: EXIT_LEVEL, isOutdoors: false}, evacuationKind);
  if (!out) return null;
  const nodeIds = [stairs.id, ...out.nodeIds];
  const route = {...out, nodeIds, coordinates: [stairs.at, ...out.coordinates]};
  return {...user, heldRoute: {...route, floorChange: nextFloorChange(route)}};
}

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
  if (evacuationKind) {
    return {
      ...user,
      heldRoute: evacuationRoute(user, sideFromHere(user, evacuationKind)) ?? heldRoute,
    };
  }
  if (doorNodesOf(destinationName).includes(startNodeId(user))) return {...user, hasArrived: true};
  // Without a new way the old one is still the best to be had; the next move asks again.
  return {...user, heldRoute: routeToRoom(user, destinationName) ?? heldRoute};
}

/** Whoever was led down to the footbridge and went on to the ground floor isn't sent up again. */
function sideFromHere({position, level, isOutdoors, heldRoute}: Follower, chosen: EvacuationKind) {
  if (isOutdoors) return nearestEvacuationGraph(null, position, level, true)?.kind ?? chosen;
  const isLedUp = nextFloorChange(heldRoute)?.fromLevel === 1;
  return level === 1 && !isLedUp ? 'gates' : chosen;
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
