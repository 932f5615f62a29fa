import {
  bearingInDegrees,
  distanceInMetres,
  metresPerDegreeAt,
  type Position,
  pathLengthMetres,
} from '../geometry';
import {isFloorChange, nextFloorChange} from './floorChange';
import {isOutdoorNodeId} from './outdoorPaths';
import type {Route} from './routes';
import {nodeLevel} from './routingGraph';

export type ClosestPoint = {
  point: Position;
  /** Index of the first position of the leg that holds the point. */
  segmentIndex: number;
  /** Metres. */
  distanceFromRoute: number;
};

export type UserPlace = {position: Position; level: number; isOutdoors: boolean};

export type InstructionKind = 'left' | 'right' | 'turn-around' | 'stairs' | 'lift' | 'arrive';

export type Instruction = {
  kind: InstructionKind;
  text: string;
  /** Whole metres along the route. */
  distanceMetres: number;
};

/** The point of a polyline that is nearest to a position. */
export function closestPointOnRoute(coordinates: Position[], position: Position): ClosestPoint {
  return closestOfLegs(coordinates, position, i =>
    i + 1 < coordinates.length ? coordinates[i + 1] : null,
  );
}

/**
 * The nearest point of the part of a route that the user can stand on: floors lie above each
 * other, so a leg of another floor is never near. Infinitely far when the route doesn't touch the
 * user's floor.
 */
export function closestPointForUser(
  {nodeIds, coordinates}: Pick<Route, 'nodeIds' | 'coordinates'>,
  {position, level, isOutdoors}: UserPlace,
): ClosestPoint {
  const lastId = nodeIds[nodeIds.length - 1];
  const isOnWalkway = isOutdoors && isOutdoorNodeId(lastId);
  const isHere = (id: string) => (isOnWalkway ? isOutdoorNodeId(id) : nodeLevel(id) === level);
  return closestOfLegs(coordinates, position, i => {
    const [id, nextId] = [nodeIds[i], nodeIds[i + 1]];
    const isLegHere =
      nextId !== undefined && !isFloorChange(id, nextId) && (isHere(id) || isHere(nextId));
    if (isLegHere) return coordinates[i + 1];
    // A stairwell passed on the way to another floor is a single point of this one.
    return isHere(id) ? coordinates[i] : null;
  });
}

/** What is left of a route from a point on it; the first node id stands for that point. */
export function routeAhead(route: Route, {point, segmentIndex}: ClosestPoint): Route {
  if (route.coordinates.length < 2) return route;
  const next = Math.min(segmentIndex + 1, route.coordinates.length - 1);
  const coordinates = [point, ...route.coordinates.slice(next)];
  return {
    nodeIds: [route.nodeIds[segmentIndex], ...route.nodeIds.slice(next)],
    coordinates,
    lengthMetres: pathLengthMetres(coordinates),
  };
}

/** The next turn, stairs or lift on the way ahead, or the arrival. */
export function nextInstruction(ahead: Pick<Route, 'nodeIds' | 'coordinates'>): Instruction {
  const change = nextFloorChange(ahead);
  // Bearings say nothing across a change of floor, so turns are looked for up to there only.
  const path = change ? ahead.coordinates.slice(0, change.startIndex + 1) : ahead.coordinates;
  const distanceMetres = Math.round(pathLengthMetres(path));
  const turn = nextTurn(path);
  const isIntoCabin =
    change?.kind === 'lift' && turn && distanceMetres - turn.distanceMetres <= CABIN_METRES;
  if (turn && !isIntoCabin) return turn;
  if (!change) return {kind: 'arrive', text: 'Arrive', distanceMetres};
  const {kind, toLevel} = change;
  return {kind, text: `Take the ${kind} to floor ${toLevel}`, distanceMetres};
}

function closestOfLegs(
  coordinates: Position[],
  position: Position,
  /** The end of the leg that starts at a position; null leaves it out. */
  legEnd: (index: number) => Position | null,
): ClosestPoint {
  const [kx, ky] = metresPerDegreeAt(position);
  let closest: ClosestPoint = {
    point: coordinates[0],
    segmentIndex: 0,
    distanceFromRoute: Infinity,
  };
  for (let i = 0; i < coordinates.length; i++) {
    const start = coordinates[i];
    const end = legEnd(i);
    if (!end) continue;
    const [legX, legY] = [(end[0] - start[0]) * kx, (end[1] - start[1]) * ky];
    const [x, y] = [(position[0] - start[0]) * kx, (position[1] - start[1]) * ky];
    const squaredLength = legX * legX + legY * legY;
    const along = squaredLength === 0 ? 0 : (x * legX + y * legY) / squaredLength;
    const t = Math.min(1, Math.max(0, along));
    const point: Position = [
      start[0] + t * (end[0] - start[0]),
      start[1] + t * (end[1] - start[1]),
    ];
    const distanceFromRoute = distanceInMetres(position, point);
    if (distanceFromRoute < closest.distanceFromRoute) {
      closest = {point, segmentIndex: i, distanceFromRoute};
    }
  }
  return closest;
}

// Nearer to the start than this, a corner is already behind the user.
const SHORTEST_WAY_TO_TURN_METRES = 1;
// Bearings are taken over this distance, so that a jog in the path isn't a turn.
const BEARING_REACH_METRES = 2;
/** People who are told to take a lift see where its doors are. */
const CABIN_METRES = 4;
const TURN_DEGREES = 40;
const TURN_AROUND_DEGREES = 135;

function nextTurn(path: Position[]): Instruction | null {
  let metres = 0;
  for (let i = 1; i < path.length - 1; i++) {
    metres += distanceInMetres(path[i - 1], path[i]);
    if (metres < SHORTEST_WAY_TO_TURN_METRES) continue;
    const turn = turnAt(path, i);
    const distanceMetres = Math.round(metres);
    if (Math.abs(turn) >= TURN_AROUND_DEGREES) {
      return {kind: 'turn-around', text: 'Turn around', distanceMetres};
    }
    if (turn <= -TURN_DEGREES) return {kind: 'left', text: 'Turn left', distanceMetres};
    if (turn >= TURN_DEGREES) return {kind: 'right', text: 'Turn right', distanceMetres};
  }
  return null;
}

/** Degrees from -180 to 180, to the right positive. */
function turnAt(path: Position[], corner: number): number {
  const at = path[corner];
  let behind = corner - 1;
  while (behind > 0 && distanceInMetres(path[behind], at) < BEARING_REACH_METRES) behind--;
  let ahead = corner + 1;
  while (ahead < path.length - 1 && distanceInMetres(path[ahead], at) < BEARING_REACH_METRES) {
    ahead++;
  }
  const turn = bearingInDegrees(at, path[ahead]) - bearingInDegrees(path[behind], at);
  if (turn > 180) return turn - 360;
  return turn < -180 ? turn + 360 : turn;
}
