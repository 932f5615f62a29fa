import {expect, test} from 'vitest';
import {distanceInMetres, movedBy, type Position} from '../geometry';
import {
  closestPointForUser,
  closestPointOnRoute,
  type Instruction,
  nextInstruction,
  routeAhead,
} from './following';
import {findRoute} from './routes';
import {routingGraph} from './routingGraph';

const START: Position = [-38.25, 15.1];

/** A path of legs, each a bearing and its metres; its nodes lie on one floor. */
function path(...legs: [bearing: number, metres: number][]) {
  const coordinates = [START];
  for (const [bearing, metres] of legs) {
    coordinates.push(movedBy(coordinates[coordinates.length - 1], bearing, metres));
  }
  const nodeIds = coordinates.map((_, i) => `ORV-1-CORR-00${i + 1}`);
  return {nodeIds, coordinates, lengthMetres: 0};
}

test.each<[string, ReturnType<typeof path>, Instruction['text'], number]>([
  ['a right angle', path([0, 10.4], [90, 5]), 'Turn right', 10],
  ['a bend', path([0, 10], [30, 5]), 'Arrive', 15],
  ['a turn across south', path([170, 10], [-100, 5]), 'Turn right', 10],
  ['a hairpin', path([0, 10], [-150, 5]), 'Turn around', 10],
  ['a corner at the feet', path([0, 0.8], [90, 10], [0, 5]), 'Turn left', 11],
  ['a corner in two short steps', path([0, 10], [35, 1], [70, 10]), 'Turn right', 10],
  ['a straight path', path([48, 7.6]), 'Arrive', 8],
  ['the destination', path(), 'Arrive', 0],
])('%s is announced', (_, route, text, distanceMetres) => {
  expect(nextInstruction(route)).toMatchObject({text, distanceMetres});
});

test.each([
  ['ORV-17-STAIR-1', 'ORV-18-CORR-046', 'stairs', 'Take the stairs to floor 18'],
  ['ORV-17-STAIR-1', 'ORV-19-CORR-046', 'stairs', 'Take the stairs to floor 19'],
  ['ORV-17-LIFT-1', 'ORV-20-CORR-046', 'lift', 'Take the lift to floor 20'],
])('from %s to %s', (from, to, kind, text) => {
  const route = findRoute(routingGraph, from, to)!;
  expect(nextInstruction(route)).toEqual({kind, text, distanceMetres: 0});
});

test('the turns before the stairs come first', () => {
  const route = findRoute(routingGraph, 'ORV-17-CORR-046', 'ORV-18-CORR-046')!;
  const change = route.nodeIds.indexOf('ORV-18-STAIR-1');
  const texts = new Set<string>();
  for (let i = 0; i < route.nodeIds.length - 1; i++) {
    const ahead = routeAhead(route, {
      point: route.coordinates[i],
      segmentIndex: i,
      distanceFromRoute: 0,
    });
    const {text} = nextInstruction(ahead);
    texts.add(text);
    if (i >= change) expect(text).not.toContain('stairs');
  }
  expect(texts).toContain('Take the stairs to floor 18');
  expect(texts).not.toContain('Turn around');
});

test('a position is projected onto the nearest leg, the earlier one at a corner', () => {
  const {coordinates} = path([0, 10], [90, 10]);
  const beside = movedBy(movedBy(START, 0, 4), 90, 2);
  expect(closestPointOnRoute(coordinates, beside)).toMatchObject({segmentIndex: 0});
  expect(closestPointOnRoute(coordinates, beside).distanceFromRoute).toBeCloseTo(2, 2);
  expect(closestPointOnRoute(coordinates, coordinates[1]).segmentIndex).toBe(0);
  const beyond = closestPointOnRoute(coordinates, movedBy(coordinates[2], 90, 3));
  expect(distanceInMetres(beyond.point, coordinates[2])).toBeCloseTo(0, 6);
  expect(closestPointOnRoute([START], beside).distanceFromRoute).toBe(Infinity);
});

test('only legs of the floor that the user stands on are near', () => {
  const route = findRoute(routingGraph, 'ORV-17-CORR-041', 'ORV-20-CORR-041')!;
  const [position] = route.coordinates;
  const ids = (level: number) => {
    const closest = closestPointForUser(route, {position, level, isOutdoors: false});
    return routeAhead(route, closest).nodeIds;
  };
  expect(ids(17)).toEqual(route.nodeIds);
  // The last leg ends right above the first node.
  expect(ids(20).at(0)).toMatch(/^ORV-20/);
  expect(ids(20)).toHaveLength(2);
  expect(ids(19).at(0)).toMatch(/^ORV-19-LIFT/);
  expect(
    closestPointForUser(route, {position, level: 21, isOutdoors: false}).distanceFromRoute,
  ).toBe(Infinity);
});
