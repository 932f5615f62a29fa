import {createStore, type StoreApi} from 'zustand/vanilla';
import {DEFAULT_USER_POSITION, userLevel} from '../destinations';
import {findFloor} from '../floors';
import {movedBy, type Position} from '../geometry';
import {isFireExit} from '../roomDirectory';
import {stepAgainstWalls, type WallSegment, wallEdges} from '../walls';
import {nearestNodeOnLevel} from './evacuationRoutes';
import type {FloorChange} from './floorChange';
import {
  atFloorChange,
  betweenFloors,
  evacuationRoute,
  followed,
  type HeldRoute,
  remainingRoute,
  routeToRoom,
  startNodeId,
  wayFromHere,
} from './followedRoute';
import {type Instruction, nextInstruction, type UserPlace} from './following';
import {ASSEMBLY_NAME, type EvacuationKind} from './outdoorPaths';
import type {Route} from './routes';
import {nodeElevations, nodeLevel, routingGraph} from './routingGraph';

export type RouteStatus = 'idle' | 'preview' | 'no-route' | 'active';

export type RouteState = {
  status: RouteStatus;
  /** The found route, or while it is followed what is left of it. */
  route: Route | null;
  /** Only while a route is followed. */
  instruction: Instruction | null;
  /** The stairs or the lift of the followed route that the user is on. */
  floorChange: FloorChange | null;
  hasArrived: boolean;
  destinationName: string | null;
  destinationLevel: number | null;
  isEmergency: boolean;
  /** On an emergency route, on any that replaces it, and on every way to a fire exit. */
  areLiftsAvoided: boolean;
  evacuationKind: EvacuationKind | null;
  alternativeRoute: Route | null;
  alternativeName: string | null;
  alternativeLevel: number | null;
  userPosition: Position;
  /** Metres above the base of level 1. */
  userElevation: number;
  userLevel: number;
  isOutdoors: boolean;
} & RouteOperations;

/** A route start that stands in for the user's live position. */
export type RouteStart = {position: Position; level: number};

/** Searches return the route that they found, or null. */
export type RouteOperations = {
  /** A step that walls stop or turn aside. */
  moveUser(bearingDegrees: number, metres: number): void;
  moveUserToFloor(level: number): void;
  /** Where the user has got to since they were last seen. */
  placeUser(position: Position, level: number): void;
  /** Where they are after nobody had followed them: another floor doesn't mean that they climb. */
  findUser(position: Position, level: number): void;
  resetUser(): void;
  setIsOutdoors(isOutdoors: boolean): void;
  /** The user is on none of the mapped floors, or, where Wi-Fi is only silent, perhaps on none. */
  leaveFloors(isSilent?: boolean): void;
  /** A route under way goes on where a preview finds nothing. */
  preview(roomName: string, start?: RouteStart | null, isEmergency?: boolean): Route | null;
  previewEvacuation(kind: EvacuationKind, start?: RouteStart | null): Route | null;
  switchEvacuation(kind: EvacuationKind): Route | null;
  start(): void;
  end(): void;
  previewAlternative(roomName: string): Route | null;
  clearAlternative(): void;
  /** Takes the alternative; null when there is none. */
  confirmReroute(): Route | null;
  rerouteTo(roomName: string): Route | null;
};

export type RouteStore = StoreApi<RouteState>;

type Held = UserPlace & {
  status: RouteStatus;
  heldRoute: HeldRoute | null;
  destinationName: string | null;
  hasArrived: boolean;
  isEmergency: boolean;
  areLiftsAvoided: boolean;
  evacuationKind: EvacuationKind | null;
  chosenKind: EvacuationKind | null;
  alternativeRoute: Route | null;
  alternativeName: string | null;
};

const AT_ENTRANCE: UserPlace = {
  position: DEFAULT_USER_POSITION,
  level: userLevel,
  isOutdoors: false,
};
const NO_ALTERNATIVE = {alternativeRoute: null, alternativeName: null};
const NO_ROUTE = {
  status: 'idle',
  heldRoute: null,
  destinationName: null,
  hasArrived: false,
  isEmergency: false,
  areLiftsAvoided: false,
  ...chosenSide(null),
  ...NO_ALTERNATIVE,
} as const;

export function createRouteStore(): RouteStore {
  let held: Held = {...AT_ENTRANCE, ...NO_ROUTE};

  function change(changes: Partial<Held>) {
    held = {...held, ...changes};
    store.setState(shown(held));
  }

  /** Every move of the user ends here: it may arrive, or leave the route. */
  function place(user: Partial<UserPlace>) {
    const moved = {...held, ...user};
    change(isFollowing(moved) ? followed(moved, held.level) : moved);
  }

  /** Takes up a route; who is at its first stairs or lift needn't move for the app to notice. */
  function follow(changes: Partial<Held>) {
    const user = {...held, ...changes};
    change(isFollowing(user) ? atFloorChange(user) : user);
  }

  /** Another way for somebody on stairs goes on from there, even if Wi-Fi places them beside. */
  function startOfWay(): Held {
    const at = held.heldRoute?.floorChange?.at;
    return at ? {...held, position: at} : held;
  }

  const operations: RouteOperations = {
    moveUser(bearingDegrees, metres) {
      const aim = movedBy(held.position, bearingDegrees, metres);
      place({position: stepAgainstWalls(held.position, aim, wallsOf(held.level))});
    },
    moveUserToFloor(level) {
      const node = nearestNodeOnLevel(routingGraph, held.position, level, false);
      if (node) place({position: node.at, level});
    },
    placeUser: (position, level) => place({position, level}),
    findUser(position, level) {
      const found = {...held, position, level};
      change(isFollowing(found) ? wayFromHere(found) : found);
    },
    resetUser: () => place(AT_ENTRANCE),
    setIsOutdoors: isOutdoors => change({isOutdoors}),
    leaveFloors(isSilent = false) {
      if (!isFollowing(held) || held.isOutdoors || held.heldRoute.floorChange) return;
      change(betweenFloors(held, isSilent));
    },

    preview(roomName, start = null, isEmergency = false) {
      const areLiftsAvoided = isByStairs(roomName, isEmergency);
      const user = {...startOfWay(), ...start, areLiftsAvoided};
      const route = routeToRoom(user, roomName);
      if (!route && held.status === 'active') return null;
      change({
        ...start,
        status: route ? 'preview' : 'no-route',
        heldRoute: route,
        destinationName: roomName,
        hasArrived: false,
        isEmergency,
        areLiftsAvoided,
        ...chosenSide(null),
      });
      return route;
    },
    previewEvacuation(kind, start = null) {
      const from = start ? {...start, isOutdoors: false} : null;
      const route = evacuationRoute({...startOfWay(), ...from}, kind);
      if (!route && held.status === 'active') return null;
      change({
        ...from,
        status: route ? 'preview' : 'no-route',
        heldRoute: route,
        destinationName: ASSEMBLY_NAME,
        hasArrived: false,
        isEmergency: true,
        areLiftsAvoided: true,
        ...chosenSide(kind),
      });
      return route;
    },
    switchEvacuation(kind) {
      const route = evacuationRoute(startOfWay(), kind);
      if (route) {
        follow({
          heldRoute: route,
          hasArrived: false,
          isEmergency: true,
          areLiftsAvoided: true,
          ...chosenSide(kind),
        });
      }
      return route;
    },
    start: () => follow({status: 'active'}),
    end: () => change(NO_ROUTE),

    previewAlternative(roomName) {
      const route = otherRoute(roomName);
      change({alternativeRoute: route, alternativeName: route && roomName});
      return route;
    },
    clearAlternative: () => change(NO_ALTERNATIVE),
    confirmReroute: () => takeRoute(held.alternativeRoute, held.alternativeName),
    rerouteTo: roomName => takeRoute(otherRoute(roomName), roomName),
  };

  const otherRoute = (roomName: string) =>
    routeToRoom(
      {...startOfWay(), areLiftsAvoided: isByStairs(roomName, held.isEmergency)},
      roomName,
    );

  /** Replaces the route under way by one to a room. */
  function takeRoute(route: Route | null, roomName: string | null): Route | null {
    if (route && roomName) {
      follow({
        heldRoute: route,
        destinationName: roomName,
        hasArrived: false,
        areLiftsAvoided: isByStairs(roomName, held.isEmergency),
        ...chosenSide(null),
        ...NO_ALTERNATIVE,
      });
    }
    return route;
  }

  const store = createStore<RouteState>(() => ({...shown(held), ...operations}));
  return store;
}

type Following = Held & {heldRoute: HeldRoute; destinationName: string};

const isFollowing = (held: Held): held is Following =>
  held.status === 'active' &&
  held.heldRoute !== null &&
  held.destinationName !== null &&
  !held.hasArrived;

function chosenSide(kind: EvacuationKind | null) {
  return {evacuationKind: kind, chosenKind: kind};
}

/** Whoever looks for a fire exit may need it, alert or not. */
const isByStairs = (roomName: string, isEmergency: boolean) => isEmergency || isFireExit(roomName);

function shown(held: Held): Omit<RouteState, keyof RouteOperations> {
  const {position, level, heldRoute, chosenKind: _, ...sameName} = held;
  const isFollowed = held.status === 'active' && heldRoute !== null;
  const route = isFollowed ? remainingRoute(heldRoute, held) : heldRoute;
  return {
    ...sameName,
    route,
    floorChange: (isFollowed && heldRoute.floorChange) || null,
    instruction: isFollowed && route ? nextInstruction(route) : null,
    destinationLevel: endLevel(heldRoute),
    alternativeLevel: endLevel(held.alternativeRoute),
    userPosition: position,
    userElevation: nodeElevations.get(startNodeId(held)) ?? 0,
    userLevel: level,
  };
}

const endLevel = (route: Route | null) =>
  route && nodeLevel(route.nodeIds[route.nodeIds.length - 1]);

const wallsByLevel = new Map<number, WallSegment[]>();

function wallsOf(level: number): WallSegment[] {
  const walls = wallsByLevel.get(level) ?? wallEdges(findFloor(level).walls);
  wallsByLevel.set(level, walls);
  return walls;
}
