/*
 * Works out heights, link costs and cheapest ways from the compiled site and compares them with
 * the figures in relations.ts, reporting mismatches as lines of text. checkRoutes builds one
 * search over all floors and shares it with the checks that need a way; the others judge the data
 * alone. An empty list means that the figures agree within their tolerances.
 */
import {distanceInMetres, type Position} from '../../src/building/geometry';
import {aStar, createGraph} from '../../src/building/routes/graphSearch';
import type {Site, SiteFloor} from '../compiled';
import {differing, doorsOf} from './records';
import {
  FLOORS,
  GROUND_NODE_HEIGHTS,
  LIFT_COST,
  ROUTES,
  STAIR_COSTS,
  WALK,
  WALKWAYS,
  WAY_OUT,
} from './relations';

/**
 * Metres above level 1. Node elevations count from their own floor, so the two are added before
 * floors are compared.
 */
const BASE_HEIGHTS: Record<number, number> = {
  1: 0,
  2: 7.3,
  17: 68.5,
  18: 72.6,
  19: 76.7,
  20: 80.8,
  21: 84.8,
};
const START_ROOM = '1F Common Entrance 1';

type Link = {cost: number; usableInEmergency: boolean};
type Way = {nodes: string[]; cost: number};
type FindWay = (from: string, to: string, isEmergency?: boolean) => Way | null;

/** Heights, costs and the ways that follow from them. */
export function checkRoutes(site: Site): string[] {
  const problems = [...checkHeights(site), ...checkLinks(site)];
  const findWay = wayFinder(site);
  for (const [level, from, to, expected] of ROUTES) {
    const [fromId, toId] = [from, to].map(id => fullId(id, level));
    // No way at all counts as Infinity, which fails the comparison and is reported like a wrong
    // cost.
    const cost = findWay(fromId, toId)?.cost ?? Infinity;
    if (Math.abs(cost / expected - 1) > 0.01) {
      problems.push(`The way ${fromId} → ${toId} costs ${cost.toFixed(2)}, not ${expected}`);
    }
  }
  return [
    ...problems,
    ...checkWalk(findWay),
    ...checkStart(site, findWay),
    ...checkConnections(site, findWay),
    ...site.floors.flatMap(checkNetwork),
    ...checkWalkways(site, findWay),
  ];
}

/**
 * On level 17, CORR-046 becomes ORV-17-CORR-046, while 18:CORR-046 brings its own floor and
 * becomes ORV-18-CORR-046.
 */
const fullId = (id: string, level: number) =>
  id.includes(':') ? `ORV-${id.replace(':', '-')}` : `ORV-${level}-${id}`;

/**
 * Level 1 is judged by how many nodes and rooms stand at each exact height; on the other levels
 * everything has to be at 0. The expected node counts add up to 123, all the nodes of level 1, so
 * one that moves to another height upsets a count.
 */
function checkHeights({floors, rooms, nodeElevations}: Site): string[] {
  const problems: string[] = [];
  for (const {level, rooms: layer, nodes} of floors) {
    const heights = nodes.features.map(({properties}) => nodeElevations[properties.id]);
    const roomHeights = layer.features.map(({properties}) => rooms[properties.room_id].elevation);
    const count = (list: number[], height: number) => list.filter(h => h === height).length;
    if (level === 1) {
      const counts = Object.entries(GROUND_NODE_HEIGHTS).map(
        ([height, expected]): [string, [number, number]] => [
          `nodes at ${height} m`,
          [count(heights, Number(height)), expected],
        ],
      );
      problems.push(
        ...differing('Level 1', {
          ...Object.fromEntries(counts),
          'rooms at 1.5 m': [count(roomHeights, 1.5), 29],
          'rooms at 0 m': [count(roomHeights, 0), 11],
        }),
      );
    } else if ([...heights, ...roomHeights].some(height => height !== 0)) {
      const raised = nodes.features.filter((_, i) => heights[i] !== 0);
      const names = raised.map(({properties}) => properties.id).join(', ');
      problems.push(`Level ${level}: raised above the floor: ${names || 'a room'}`);
    }
  }
  return problems;
}

/**
 * Stairs cost two for each metre of height, up or down alike; a lift costs the same however far it
 * goes. From a node at 1.5 m on level 1 to level 2 at 7.3 m that is 2 × 5.8 = 11.6.
 */
const linkCost = ({nodeElevations}: Site, {fromNode, toNode, kind}: Site['links'][number]) => {
  if (kind === 'lift') return LIFT_COST;
  const [from, to] = [fromNode, toNode].map(id => BASE_HEIGHTS[levelOf(id)] + nodeElevations[id]);
  return 2 * Math.abs(to - from);
};

const levelOf = (id: string) => Number(id.split('-')[1]);

/**
 * Links and expected costs are paired by position, so verticalLinks has to keep its order: STAIR-1
 * to STAIR-4, then STAIR-A, whose 2.76 stands last for level 1. A link beyond the list is compared
 * with undefined, which gives NaN, and is reported.
 */
function checkLinks(site: Site): string[] {
  const stairs = site.links.filter(({kind}) => kind === 'stair');
  return Object.entries(STAIR_COSTS).flatMap(([level, expected]) => {
    const links = stairs.filter(({fromNode}) => levelOf(fromNode) === Number(level));
    return links.flatMap((link, i) => {
      const cost = linkCost(site, link);
      if (Math.abs(cost - expected[i]) < 0.005) return [];
      const {fromNode, toNode} = link;
      return [`The stairs ${fromNode} → ${toNode} cost ${cost.toFixed(2)}, not ${expected[i]}`];
    });
  });
}

/**
 * All floors go into one graph, joined by the stairs and lifts, so that a way can cross levels.
 * Stairs stay usable in an emergency, lifts don't.
 */
function wayFinder(site: Site): FindWay {
  const graph = createGraph<null, Link>();
  for (const {nodes} of site.floors) {
    for (const {properties} of nodes.features) graph.addNode(properties.id, null);
  }
  for (const {edges} of site.floors) {
    for (const {properties} of edges.features) {
      const {from, to, length, usableInEmergency} = properties;
      graph.addLink(from, to, {cost: length, usableInEmergency});
    }
  }
  for (const link of site.links) {
    const usableInEmergency = link.kind === 'stair';
    graph.addLink(link.fromNode, link.toNode, {cost: linkCost(site, link), usableInEmergency});
  }
  const search = (isEmergency: boolean) =>
    aStar(graph, {
      distance: (_from, _to, {data}) => data.cost,
      // Without an estimate of what remains, A* becomes Dijkstra's search and finds the cheapest
      // way whatever the costs stand for.
      heuristic: () => 0,
      blocked: (_from, _to, {data}) => isEmergency && !data.usableInEmergency,
    });
  const [daily, emergency] = [search(false), search(true)];
  return (from, to, isEmergency = false) => {
    // The search lists the nodes from the goal back, so they are turned round for callers that
    // compare their order, such as checkStart.
    const nodes = (isEmergency ? emergency : daily).find(from, to).reverse();
    if (nodes.length === 0) return null;
    // slice(1) shifts the index, so nodes[i] is the node before this one. Where several links join
    // the same two nodes, the cheapest counts.
    const cost = nodes.slice(1).reduce((sum, node, i) => {
      const costs = node.links
        .filter(link => link.from === nodes[i] || link.to === nodes[i])
        .map(link => link.data.cost);
      return sum + Math.min(...costs);
    }, 0);
    return {nodes: nodes.map(({id}) => id), cost};
  };
}

function checkWalk(findWay: FindWay): string[] {
  const way = findWay(WALK.from, WALK.to);
  // A missing way has an undefined number of nodes and fails here, so past the next return a way
  // is known to exist.
  const isRight =
    way?.nodes.length === WALK.nodes &&
    way.nodes.includes('ORV-17-CORR-030') &&
    Math.abs(way.cost / WALK.metres - 1) < 0.01;
  const name = `The simulated walk ${WALK.from} → ${WALK.to}`;
  if (!isRight) return [`${name} has ${way?.nodes.length} nodes and ${way?.cost.toFixed(2)} m`];
  // The other way round the ring passes the staircase on the south-east side.
  const [first, second] = ['ORV-17-CORR-011', WALK.to].map((to, i) =>
    findWay([WALK.from, 'ORV-17-CORR-011'][i], to),
  );
  // The way by CORR-011 is put together from two searches. If the cheapest way itself began to
  // pass there, the difference would fall to about 0 and be reported, as is any lead under 0.05 m.
  const other = first!.cost + second!.cost;
  return other - way.cost < 0.05
    ? [`${name} is only ${(other - way.cost).toFixed(3)} m shorter than the other way round`]
    : [];
}

// Without a live position, users start at the label of the common entrance.
function checkStart({floors, rooms}: Site, findWay: FindWay): string[] {
  // Floors come in the order of LEVELS, so the first is level 1; slice(6) below cuts its prefix
  // ORV-1- from the ids.
  const ground = floors[0];
  const room = ground.rooms.features.find(({properties}) => properties.name === START_ROOM);
  if (!room) return [`There is no room ${START_ROOM}`];
  const start = rooms[room.properties.room_id].label_point;
  const nearest = ground.nodes.features
    .map(({properties, geometry}) => ({
      id: properties.id.slice(6),
      metres: distanceInMetres(start, geometry.coordinates),
    }))
    .sort((a, b) => a.metres - b.metres);
  const problems: string[] = [];
  // The nearest node has to win by at least 0.3 m: 2.1 m against 2.3 m is reported even with the
  // right node in front.
  if (nearest[0].id !== WAY_OUT[0] || nearest[1].metres - nearest[0].metres < 0.3) {
    const found = nearest.slice(0, 2).map(({id, metres}) => `${id} (${metres.toFixed(2)} m)`);
    problems.push(`Nearest to the start are ${found.join(' and ')}, not clearly ${WAY_OUT[0]}`);
  }
  const way = findWay('ORV-1-CORR-005', 'ORV-1-EXIT-1', true)?.nodes.map(id => id.slice(6));
  if (way?.join() !== [...WAY_OUT, 'EXIT-1'].join()) {
    problems.push(`The way out runs ${way?.join(', ')}`);
  }
  // Fire exits are ranked by the distance to the middle of their outline and known by the last
  // character of their name. The order 4,1,3,2 passes, 1,4,3,2 doesn't.
  const stairs = ground.rooms.features
    .filter(({properties}) => properties.category === 'fire-exit')
    .map(({properties, geometry}) => ({
      name: properties.name.at(-1),
      metres: distanceInMetres(start, mean(geometry.coordinates[0] as Position[])),
    }))
    .sort((a, b) => a.metres - b.metres);
  const order = stairs.map(({name}) => name).join();
  if (!order.startsWith('4,1,3')) {
    problems.push(`From the start the fire exits come in the order ${order}, not 4,1,3,2`);
  }
  return problems;
}

const mean = (ring: Position[]): Position => [
  ring.reduce((sum, [longitude]) => sum + longitude, 0) / ring.length,
  ring.reduce((sum, [, latitude]) => sum + latitude, 0) / ring.length,
];

// Every room with a door is reached from every other one: all of them from the first is enough.
// In an emergency that holds without lifts, but for the lifts themselves.
function checkConnections({floors}: Site, findWay: FindWay): string[] {
  const doors = floors.flatMap(({rooms}) =>
    rooms.features.flatMap(({properties}) =>
      doorsOf(properties).map(door => ({name: properties.name, door})),
    ),
  );
  return doors.flatMap(({name, door}) => {
    const problems: string[] = [];
    if (!findWay(doors[0].door, door)) problems.push(`No way leads to ${name} (${door})`);
    else if (!door.includes('LIFT') && !findWay(door, 'ORV-1-EXIT-1', true)) {
      problems.push(`In an emergency no way leads out of ${name} (${door})`);
    }
    return problems;
  });
}

const OPEN_ROOMS = ['corridor', 'lobby', 'entrance'];

function checkNetwork({level, rooms, nodes, edges}: SiteFloor): string[] {
  const facts = FLOORS[level];
  const links = edges.features.map(({properties}) => properties);
  const metres = links.reduce((sum, {length}) => sum + length, 0);
  // Only edges of this floor count, so a staircase or lift node with a single edge is a dead end
  // here, although a vertical link leads on from it.
  const degrees = nodes.features.map(
    ({properties: {id}}) => links.filter(({from, to}) => from === id || to === id).length,
  );
  const closedDoors = new Set(
    rooms.features
      .filter(({properties}) => !OPEN_ROOMS.includes(properties.category))
      .flatMap(({properties}) => doorsOf(properties)),
  );
  const isOpen = (id: string) => !closedDoors.has(id) && !/LIFT|STAIR/.test(id);
  const problems = differing(`Level ${level}`, {
    'dead ends': [degrees.filter(degree => degree === 1).length, facts.deadEnds],
    'edges for the dot': [
      links.filter(({from, to}) => isOpen(from) && isOpen(to)).length,
      facts.corridorEdges,
    ],
  });
  if (Math.abs(metres / facts.metres - 1) > 0.05) {
    problems.push(
      `Level ${level}: its edges add up to ${metres.toFixed(1)} m, not ${facts.metres}`,
    );
  }
  return problems;
}

function checkWalkways({floors, walkways}: Site, findWay: FindWay): string[] {
  const nodes = floors.flatMap(({nodes}) => nodes.features);
  const ends = new Set<string>();
  const problems: string[] = [];
  // The lengths keep the order of WALKWAYS, and the last check relies on it: index 1 starts at
  // EXIT-1 of level 1, index 2 at EXIT-4. A walkway that isn't found becomes an empty path and
  // fails on its number of positions.
  const lengths = WALKWAYS.map(({id, exit, positions, metres}) => {
    const path = walkways.find(({properties}) => properties.id === id)?.geometry.coordinates ?? [];
    const start = nodes.find(({properties}) => properties.id === exit)?.geometry.coordinates;
    const length = path
      .slice(1)
      .reduce((sum, point, i) => sum + distanceInMetres(path[i], point), 0);
    if (String(path[0]) !== String(start)) problems.push(`${id} doesn't start at ${exit}`);
    if (path.length !== positions || Math.abs(length / metres - 1) > 0.01) {
      problems.push(`${id} has ${path.length} positions and ${length.toFixed(1)} m`);
    }
    ends.add(JSON.stringify(path.slice(-3)));
    return length;
  });
  if (ends.size !== 1) problems.push("The walkways don't share their last stretch");
  // People leave by the exit nearest to them, although the way from the other one is shorter.
  const [byFirst, byFourth] = [1, 4].map(
    exit => findWay('ORV-1-CORR-005', `ORV-1-EXIT-${exit}`, true)?.cost ?? Infinity,
  );
  // By the figures in relations.ts EXIT-1 is nearer, 20 m against 48.7 m, but longer with its
  // walkway: 20 + 301 = 321 m against 48.7 + 206 = 254.7 m. Both relations have to hold.
  if (byFirst > byFourth || byFirst + lengths[1] < byFourth + lengths[2]) {
    problems.push(`From the start EXIT-1 is ${byFirst} m away and EXIT-4 ${byFourth} m`);
  }
  return problems;
}
