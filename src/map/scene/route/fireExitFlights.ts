import {findFloor} from '../../../building/floors';
import {fromLocalMetres, type Position, toLocalMetres} from '../../../building/geometry';
import type {Shape} from '../../../building/layers';
import {shapeContains} from '../../../building/polygons';

/**
 * One flight of a fire-exit staircase. Places on it are given in metres along the climb, from the
 * middle of the first tread, and across it, to the right.
 */
export type FireExitFlight = {
  /** The middle of the first tread. */
  origin: Position;
  /** The direction of the climb, one metre long. */
  climbEast: number;
  climbNorth: number;
  stepCount: number;
  /** Metres from tread to tread. */
  treadDepth: number;
  laneWidth: number;
  /** On which side the next flight leads back: 1 right of the climb, -1 left. */
  returnSide: 1 | -1;
};

const MODEL_LEVEL = 17;
const FIRE_EXIT_STAIRS_PATTERN = /Fire Exit Stairs ([1-9])$/;

/** By the number of the stairs. They run alike through the whole building. */
export const FIRE_EXIT_FLIGHTS: ReadonlyMap<number, FireExitFlight> = flightsOfModelLevel();

export function pointOnFlight(
  {origin, climbEast, climbNorth}: FireExitFlight,
  along: number,
  across: number,
): Position {
  return fromLocalMetres(
    origin,
    along * climbEast + across * climbNorth,
    along * climbNorth - across * climbEast,
  );
}

function flightsOfModelLevel(): Map<number, FireExitFlight> {
  const {data, stairTreads} = findFloor(MODEL_LEVEL);
  const flights = new Map<number, FireExitFlight>();
  for (const {properties, geometry} of data.features) {
    const number = Number(FIRE_EXIT_STAIRS_PATTERN.exec(properties.name)?.[1]);
    if (properties.category !== 'fire-exit' || !number || geometry.type !== 'Polygon') continue;
    const treads = stairTreads.features
      .filter(tread => shapeContains(geometry, middleOf(outlineOf(tread.geometry))))
      .sort((a, b) => a.properties.step - b.properties.step)
      .map(tread => outlineOf(tread.geometry));
    if (treads.length >= 2) flights.set(number, flightOf(treads, geometry.coordinates[0]));
  }
  return flights;
}

function flightOf(treads: Position[][], room: Position[]): FireExitFlight {
  const origin = middleOf(treads[0]);
  const [east, north] = toLocalMetres(origin, middleOf(treads[treads.length - 1]));
  const run = Math.hypot(east, north);
  const [climbEast, climbNorth] = [east / run, north / run];
  const across = (position: Position) => {
    const [x, y] = toLocalMetres(origin, position);
    return x * climbNorth - y * climbEast;
  };

  const lane = treads[0].map(across);
  const reach = room.map(across);
  return {
    origin,
    climbEast,
    climbNorth,
    stepCount: treads.length,
    treadDepth: run / (treads.length - 1),
    laneWidth: Math.max(...lane) - Math.min(...lane),
    // The way back needs room: it lies where the staircase is wider.
    returnSide: Math.max(...reach) > -Math.min(...reach) ? 1 : -1,
  };
}

function outlineOf({type, coordinates}: Shape): Position[] {
  return type === 'Polygon' ? coordinates[0] : coordinates[0][0];
}

function middleOf(ring: Position[]): Position {
  const corners = ring.slice(0, -1);
  const mean = (axis: 0 | 1) =>
    corners.reduce((sum, corner) => sum + corner[axis], 0) / corners.length;
  return [mean(0), mean(1)];
}
