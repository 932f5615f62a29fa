import {distanceInMetres, type Position} from '../../src/building/geometry';
import type {EdgesLayer, Layer, Point} from '../../src/building/layers';
import type {Site, SiteFloor} from '../compiled';
import {FLOORS, LINK_COUNT, NODE_COUNT, ROOM_COUNT} from './relations';

/** Ids, names, counts and references. */
export function checkRecords(site: Site): string[] {
  const rooms = site.floors.flatMap(({rooms}) => rooms.features.map(room => room.properties));
  const nodes = site.floors.flatMap(({nodes}) => nodes.features.map(node => node.properties.id));
  const edges = site.floors.flatMap(({edges}) => edges.features);
  return [
    ...repeated(nodes, 'node id'),
    ...repeated(
      rooms.map(room => room.room_id),
      'room id',
    ),
    ...repeated(
      rooms.map(room => room.name),
      'room name',
    ),
    ...differing('The building', {
      rooms: [rooms.length, ROOM_COUNT],
      nodes: [nodes.length, NODE_COUNT],
      links: [edges.length + site.links.length, LINK_COUNT],
    }),
    ...site.links
      .filter(({fromNode, toNode}) => !nodes.includes(fromNode) || !nodes.includes(toNode))
      .map(
        ({fromNode, toNode}) => `The link ${fromNode} → ${toNode} names a node that isn't there`,
      ),
    ...site.floors.flatMap(checkFloor),
    ...checkSharedPositions(site),
  ];
}

function checkFloor(floor: SiteFloor): string[] {
  const {level, rooms, nodes, edges} = floor;
  const facts = FLOORS[level];
  const problems = differing(`Level ${level}`, {
    rooms: [rooms.features.length, facts.rooms],
    'rooms with a door': [
      rooms.features.filter(room => room.properties.door_node).length,
      facts.roomsWithDoor,
    ],
    nodes: [nodes.features.length, facts.nodes],
    edges: [edges.features.length, facts.edges],
    'floor surfaces': [floor.floor.features.length, facts.surfaces],
    treads: [floor.stairTreads.features.length, facts.treads],
  });
  return [...problems, ...checkReferences(floor), ...checkTwins(floor), ...checkPositions(floor)];
}

/** The doors and edges of a floor against its nodes. */
export function checkReferences({
  rooms,
  nodes,
  edges,
}: {
  rooms: Layer<unknown, {name: string} & Doors>;
  nodes: Layer<Point, {id: string}>;
  edges: EdgesLayer;
}): string[] {
  const positions = new Map(
    nodes.features.map(({properties, geometry}) => [properties.id, geometry.coordinates]),
  );
  const problems: string[] = [];
  for (const {properties} of rooms.features) {
    for (const door of doorsOf(properties)) {
      if (!positions.has(door)) problems.push(`${properties.name}: no node ${door} on its level`);
    }
  }
  for (const {properties, geometry} of edges.features) {
    const {from, to, length, usableInEmergency} = properties;
    const name = `Edge ${from} → ${to}`;
    const ends = [from, to].map(id => positions.get(id));
    if (JSON.stringify(ends) !== JSON.stringify(geometry.coordinates)) {
      problems.push(`${name} doesn't run from node to node`);
      continue;
    }
    const metres = distanceInMetres(ends[0]!, ends[1]!);
    if (Math.abs(length / metres - 1) > 0.02) {
      problems.push(`${name} is ${metres.toFixed(2)} m long, not ${length} m`);
    }
    if (usableInEmergency === `${from}${to}`.includes('LIFT')) {
      problems.push(`${name}: usableInEmergency is ${usableInEmergency}`);
    }
  }
  return problems;
}

type Doors = {door_node?: string | null; other_door_nodes?: string | null};

export const doorsOf = (room: Doors) =>
  [room.door_node, ...(room.other_door_nodes?.split(',') ?? [])].filter(door => door != null);

// The map pairs a simplified shape with its detailed one by their places in the layers.
function checkTwins(floor: SiteFloor): string[] {
  return (['rooms', 'floor', 'walls', 'stairTreads'] as const)
    .filter(name => {
      const [detailed, simple] = [floor, floor.simple].map(shapes =>
        (shapes[name].features as {properties: unknown}[]).map(({properties}) => properties),
      );
      return JSON.stringify(detailed) !== JSON.stringify(simple);
    })
    .map(name => `Level ${floor.level}: simplified ${name} don't match the detailed ones`);
}

function checkPositions({level, rooms, floor, walls, stairTreads}: SiteFloor): string[] {
  const rings = [rooms, floor, walls, stairTreads].flatMap(layer =>
    layer.features.flatMap(({geometry}) =>
      geometry.type === 'Polygon' ? geometry.coordinates : geometry.coordinates.flat(),
    ),
  );
  const open = rings.filter(ring => ring.length < 4 || String(ring[0]) !== String(ring.at(-1)));
  const fine = rings.flat(2).filter(degrees => Number(degrees.toFixed(7)) !== degrees);
  return [
    ...open.map(ring => `Level ${level}: the ring at ${ring[0]} isn't closed`),
    ...fine.map(degrees => `Level ${level}: ${degrees} has more than seven decimals`),
  ];
}

// Lifts and the first staircase run straight up; the upper floors share one set of nodes.
function checkSharedPositions({floors}: Site): string[] {
  const positionsOn = (level: number): Map<string, Position> =>
    new Map(
      floors
        .find(floor => floor.level === level)!
        .nodes.features.map(({properties, geometry}) => [
          properties.id.replace(/^ORV-\d+-/, ''),
          geometry.coordinates,
        ]),
    );
  const expected = positionsOn(17);
  return floors.flatMap(({level}) => {
    const positions = positionsOn(level);
    const isUpper = level >= 17 && level <= 20;
    return [...expected]
      .filter(([id]) => isUpper || id.startsWith('LIFT') || id === 'STAIR-1')
      .filter(([id, at]) => String(positions.get(id)) !== String(at))
      .map(([id]) => `ORV-${level}-${id} isn't straight above or below ORV-17-${id}`);
  });
}

export function repeated(items: string[], what: string): string[] {
  const twice = items.filter((item, i) => items.indexOf(item) !== i);
  return twice.map(item => `The ${what} ${item} occurs twice`);
}

export const differing = (where: string, pairs: Record<string, [number, number]>): string[] =>
  Object.entries(pairs)
    .filter(([, [found, expected]]) => found !== expected)
    .map(([what, [found, expected]]) => `${where} has ${found} ${what}, not ${expected}`);
