import {expect, test} from 'vitest';
import {doorNodesOf} from '../destinations';
import {FLOORS, type Floor} from '../floors';
import {distanceInMetres, type Position, pathLengthMetres} from '../geometry';
import {stepAgainstWalls, wallEdges} from '../walls';
import {nextInstruction} from './following';
import {findRoute, type Route} from './routes';
import {routingGraph} from './routingGraph';

/** Metres over which the way before and after a turn counts. */
const REACH = 2;

/** Rooms' doors and the ways to other floors and out: every route is made of ways between these. */
function endsOn({data, nodes}: Floor): string[] {
  const doors = data.features.flatMap(({properties}) => doorNodesOf(properties.name));
  const others = nodes.features
    .filter(({properties}) => ['stair', 'lift', 'exit'].includes(properties.kind))
    .map(({properties}) => properties.id);
  return [...new Set([...doors, ...others])];
}

/** The places where somebody who walks the route is told to turn around. */
function turnsAround({nodeIds, coordinates}: Route): number[] {
  return nodeIds.flatMap((_, start) => {
    const path = coordinates.slice(start);
    const {kind, distanceMetres} = nextInstruction({
      nodeIds: nodeIds.slice(start),
      coordinates: path,
    });
    if (kind !== 'turn-around') return [];
    const passed = path.findIndex(
      (_, i) => i > 0 && Math.round(pathLengthMetres(path.slice(0, i + 1))) === distanceMetres,
    );
    return [start + passed];
  });
}

test.each(FLOORS.filter(({level}) => level < 18 || level > 20).map(floor => [floor.level, floor]))(
  'on floor %i nobody is told to turn around but at the end of a wall',
  (_, floor) => {
    const walls = wallEdges(floor.walls);
    const isFree = (from: Position, to: Position) => stepAgainstWalls(from, to, walls) === to;
    const needless = new Set<string>();
    const ends = endsOn(floor);
    for (const from of ends) {
      for (const to of ends) {
        const route = findRoute(routingGraph, from, to);
        if (!route) continue;
        const {nodeIds, coordinates} = route;
        for (const corner of turnsAround(route)) {
          const isAway = (at: Position) => distanceInMetres(at, coordinates[corner]) >= REACH;
          const before = coordinates.slice(0, corner).findLast(isAway) ?? coordinates[0];
          const after = coordinates.slice(corner).find(isAway) ?? coordinates.at(-1)!;
          if (isFree(before, after)) needless.add(`${nodeIds[corner]}, from ${from} to ${to}`);
        }
      }
    }
    expect([...needless]).toEqual([]);
  },
);
