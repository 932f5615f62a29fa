import {expect, test} from 'vitest';
import {doorNodesOf} from '../destinations';
import {FLOORS} from '../floors';
import {ROOM_POIS} from '../roomDirectory';
import {stepAgainstWalls, wallEdges} from '../walls';
import {evacuationGraphs} from './evacuationRoutes';
import {ASSEMBLY_NODE_ID, outdoorPaths} from './outdoorPaths';
import {
  findNearestRoute,
  findRoute,
  type Route,
  routeCost,
  setIsPreferringStairsForDebug,
} from './routes';
import {
  nodeElevations,
  nodeLevel,
  routingGraph,
  VERTICAL_LINKS,
  verticalEdges,
} from './routingGraph';

const nodeIds: string[] = [];
routingGraph.forEachNode(({id}) => nodeIds.push(id));
const liftsOf = (route: Route | null) => route?.nodeIds.filter(id => id.includes('LIFT')) ?? [];
const isByLift = (route: Route | null) => liftsOf(route).length > 0;

test('no node, link or room of the building gets lost', () => {
  let links = 0;
  routingGraph.forEachLink(() => links++);
  const count = (layer: 'nodes' | 'edges' | 'data') =>
    FLOORS.reduce((sum, floor) => sum + floor[layer].features.length, 0);
  expect(nodeIds).toHaveLength(count('nodes'));
  expect(links).toBe(count('edges') + VERTICAL_LINKS.length);
  expect(ROOM_POIS).toHaveLength(count('data'));
});

test.each([
  ['ORV-1-STAIR-1', 'ORV-2-STAIR-1', 11.6],
  ['ORV-1-STAIR-4', 'ORV-2-STAIR-4', 14.6],
  ['ORV-1-STAIR-A', 'ORV-2-STAIR-A', 2.76],
  ['ORV-2-STAIR-2', 'ORV-17-STAIR-2', 122.4],
  ['ORV-17-STAIR-3', 'ORV-18-STAIR-3', 8.2],
  ['ORV-20-STAIR-4', 'ORV-21-STAIR-4', 8],
  ['ORV-17-LIFT-4', 'ORV-18-LIFT-4', 30],
])('%s to %s costs %d', (from, to, cost) => {
  expect(routingGraph.getLink(from, to)?.data.length).toBeCloseTo(cost, 6);
});

test('a link to a node that nobody traced stops loading, naming both ends', () => {
  const links = [
    ...VERTICAL_LINKS,
    {fromNode: 'ORV-2-LIFT-1', toNode: 'ORV-3-LIFT-1', kind: 'lift'},
  ];
  expect(() => verticalEdges(links, nodeElevations)).toThrow(
    'vertical-links.json names a node that is not traced: ORV-2-LIFT-1 → ORV-3-LIFT-1',
  );
});

test('people walk two floors and take the lift for three, but never in an emergency', () => {
  const route = (level: number, isEmergency = false) =>
    findRoute(routingGraph, 'ORV-17-CORR-046', `ORV-${level}-CORR-001`, isEmergency);
  expect([18, 19, 20, 21, 2, 1].map(level => isByLift(route(level)))).toEqual([
    false,
    false,
    true,
    true,
    true,
    true,
  ]);
  const emergencyRoutes = [18, 20, 21, 2, 1].map(level => route(level, true));
  expect(emergencyRoutes.every(found => found && !isByLift(found))).toBe(true);
});

test('the stairs can be preferred, though not to the point of finding nothing', () => {
  setIsPreferringStairsForDebug(true);
  const toCorridor = findRoute(routingGraph, 'ORV-17-CORR-046', 'ORV-21-CORR-001');
  const toLift = findRoute(routingGraph, 'ORV-17-CORR-046', 'ORV-21-LIFT-1');
  setIsPreferringStairsForDebug(false);
  expect(isByLift(toCorridor)).toBe(false);
  expect(toLift?.nodeIds.at(-1)).toBe('ORV-21-LIFT-1');
});

test('every room with a door is reached from every other, by the cheapest way', () => {
  const rooms = ROOM_POIS.map(({name}) => doorNodesOf(name)).filter(doors => doors.length > 0);
  for (const from of rooms) {
    const costs = costsFrom(from[0], false);
    const stairless = costsFrom(from[0], true);
    for (const to of rooms) {
      if (to.includes(from[0])) continue;
      const route = findNearestRoute(routingGraph, from[0], to);
      const isFar = Math.abs(nodeLevel(from[0]) - nodeLevel(to[0])) > 2;
      const cheapest = Math.min(...to.map(id => (isFar ? stairless : costs).get(id) ?? Infinity));
      if (!route || Math.abs(routeCost(routingGraph, route) - cheapest) > 1e-6) {
        expect.fail(`${from[0]} to ${to}: ${route?.nodeIds} isn't the way of ${cheapest}`);
      }
    }
  }
});

test('no way through the building crosses a wall', () => {
  const crossing = FLOORS.flatMap(({edges, walls}) => {
    const segments = wallEdges(walls);
    return edges.features
      .filter(
        ({
          geometry: {
            coordinates: [from, to],
          },
        }) => stepAgainstWalls(from, to, segments) !== to,
      )
      .map(({properties: {from, to}}) => `${from} → ${to}`);
  });
  expect(crossing).toEqual([]);
});

test('from every node but the lifts an emergency leads outside, never by lift', () => {
  for (const {graph, pathId} of evacuationGraphs) {
    for (const id of nodeIds.filter(id => !id.includes('LIFT'))) {
      const route = findRoute(graph, id, ASSEMBLY_NODE_ID, true);
      if (!route || isByLift(route)) expect.fail(`${pathId} from ${id}: ${route?.nodeIds}`);
    }
  }
});

test('each walkway leads from its exit to the assembly area', () => {
  const paths = outdoorPaths();
  expect(paths.map(({kind, exitNodeId, nodes}) => [kind, exitNodeId, nodes.length])).toEqual([
    ['footbridge', 'ORV-2-EXIT-1', 11],
    ['gates', 'ORV-1-EXIT-1', 7],
    ['gates', 'ORV-1-EXIT-4', 7],
  ]);
  for (const {exitNodeId, nodes, edges} of paths) {
    expect([edges[0].from, edges.at(-1)?.to, nodes.at(-1)?.id]).toEqual([
      exitNodeId,
      ASSEMBLY_NODE_ID,
      ASSEMBLY_NODE_ID,
    ]);
    expect(edges.map(edge => edge.to)).toEqual(nodes.map(node => node.id));
  }
});

/** Costs to every node, found by trying each link until nothing gets cheaper. */
function costsFrom(source: string, isWithoutStairs: boolean): Map<string, number> {
  const places = new Map(nodeIds.map((id, place) => [id, place]));
  const links: [from: number, to: number, length: number][] = [];
  routingGraph.forEachLink(({from, to, data}) => {
    const isStair = from.data.floorId !== to.data.floorId && data.usableInEmergency;
    if (!isWithoutStairs || !isStair) {
      links.push([places.get(from.id)!, places.get(to.id)!, data.length]);
    }
  });
  const costs = nodeIds.map(id => (id === source ? 0 : Infinity));
  for (let isCheaper = true; isCheaper; ) {
    isCheaper = false;
    for (const [a, b, length] of links) {
      const [costA, costB] = [costs[a], costs[b]];
      costs[a] = Math.min(costA, costB + length);
      costs[b] = Math.min(costB, costA + length);
      isCheaper ||= costs[a] < costA || costs[b] < costB;
    }
  }
  return new Map(nodeIds.map((id, place) => [id, costs[place]]));
}
