/*
 * Turns the nodes, edges and rooms of a floor into a graph of its corridors and finds ways through
 * it. Each level's graph is built at its first use and then kept. A path request snaps both
 * positions to their nearest corridor segment, searches from the ends of the first segment to the
 * ends of the second, and returns the nodes between the two original positions. Doors, stairs and
 * lifts are left out of the graph, so no path leads through a room or to another floor.
 */
import {FLOORS} from '../../../building/floors';
import {distanceInMetres, type Position} from '../../../building/geometry';
import type {RoomProperties, Shape} from '../../../building/layers';
import {isOpenArea} from '../../../building/openAreas';
import {closestPointOnRoute} from '../../../building/routes/following';

type Neighbour = {nodeId: string; lengthMetres: number};
export type CorridorSegment = {
  fromNodeId: string;
  toNodeId: string;
  start: Position;
  end: Position;
};
export type ClosedRoom = {shape: Shape; doors: Position[]};

/** The ways of a floor without its doorsteps, stairs and lifts. */
export type CorridorNetwork = {
  nodePositions: Map<string, Position>;
  /**
   * Each segment is entered under both of its ends, as corridors can be walked either way.
   */
  neighbours: Map<string, Neighbour[]>;
  segments: CorridorSegment[];
  closedRooms: ClosedRoom[];
};

export type CorridorSpot = {at: Position; segment: CorridorSegment};

/**
 * Entries are never dropped. Callers share these objects, so changing one would change it for
 * everybody.
 */
const networks = new Map<number, CorridorNetwork>();

export function corridorNetwork(level: number): CorridorNetwork {
  const known = networks.get(level);
  if (known) return known;
  const network = newNetwork(level);
  networks.set(level, network);
  return network;
}

/** The point of a level's corridors that is nearest to a position, however far away. */
export function nearestCorridorSpot(position: Position, level: number): CorridorSpot | null {
  let nearest: CorridorSpot | null = null;
  let nearestMetres = Number.POSITIVE_INFINITY;
  for (const segment of corridorNetwork(level).segments) {
    const legs = [segment.start, segment.end];
    const {point, distanceFromRoute} = closestPointOnRoute(legs, position);
    // On a tie the earlier segment stays.
    if (distanceFromRoute >= nearestMetres) continue;
    nearest = {at: point, segment};
    nearestMetres = distanceFromRoute;
  }
  return nearest;
}

/** The way along the corridors, ends included; null where no corridor joins them. */
export function corridorPathBetween(
  from: Position,
  to: Position,
  level: number,
): Position[] | null {
  const start = nearestCorridorSpot(from, level);
  const end = nearestCorridorSpot(to, level);
  if (!start || !end) return null;
  // Compared by identity, which works because both spots come from the same kept network. On one
  // segment no node lies between them, so the way is direct.
  if (start.segment === end.segment) return [from, to];
  const {nodePositions} = corridorNetwork(level);
  const nodeIds = shortestNodePath(start, end, level);
  return nodeIds && [from, ...nodeIds.map(id => nodePositions.get(id) as Position), to];
}

function shortestNodePath(start: CorridorSpot, end: CorridorSpot, level: number): string[] | null {
  const {neighbours} = corridorNetwork(level);
  const metresTo = new Map<string, number>();
  const cameFrom = new Map<string, string>();
  const open = new Set<string>();
  // The walk may leave the first segment at either end, so both start with their distance from the
  // snapped point.
  for (const [nodeId, at] of endsOf(start.segment)) {
    metresTo.set(nodeId, distanceInMetres(start.at, at));
    open.add(nodeId);
  }

  while (open.size > 0) {
    // Dijkstra's search: the open node with the shortest way so far goes next. It is found by a
    // plain scan of the set, without a heap.
    const nodeId = [...open].reduce((a, b) => (metres(b) < metres(a) ? b : a));
    open.delete(nodeId);
    for (const next of neighbours.get(nodeId) ?? []) {
      const candidate = metres(nodeId) + next.lengthMetres;
      // Requires a strictly shorter way, so equal detours and loops do not reopen a node and the
      // search comes to an end.
      if (candidate >= metres(next.nodeId)) continue;
      metresTo.set(next.nodeId, candidate);
      cameFrom.set(next.nodeId, nodeId);
      open.add(next.nodeId);
    }
  }

  // The end segment can be entered from either side. With 10 m to one node and 3 m on, against 12
  // m and 0.5 m, the second wins with 12.5 m. Nodes that were not reached have an infinite total
  // and drop out.
  const [last] = endsOf(end.segment)
    .map(([nodeId, at]) => ({nodeId, total: metres(nodeId) + distanceInMetres(at, end.at)}))
    .filter(({total}) => total < Number.POSITIVE_INFINITY)
    .sort((a, b) => a.total - b.total);
  if (!last) return null;
  const path = [last.nodeId];
  // Follows the predecessors back until a node has none, which is an end of the start segment.
  for (let id = cameFrom.get(path[0]); id !== undefined; id = cameFrom.get(id)) path.unshift(id);
  return path;

  function metres(nodeId: string) {
    return metresTo.get(nodeId) ?? Number.POSITIVE_INFINITY;
  }
}

const endsOf = ({fromNodeId, toNodeId, start, end}: CorridorSegment): [string, Position][] => [
  [fromNodeId, start],
  [toNodeId, end],
];

function newNetwork(level: number): CorridorNetwork {
  const network: CorridorNetwork = {
    nodePositions: new Map(),
    neighbours: new Map(),
    segments: [],
    closedRooms: [],
  };
  const floor = FLOORS.find(candidate => candidate.level === level);
  // An unknown level gives an empty network, so searches on it return null.
  if (!floor) return network;

  const {nodePositions, neighbours, segments, closedRooms} = network;
  // Has to be complete before the edges are read, since an edge is dropped when either of its ends
  // is in here.
  const offNetwork = new Set<string>();
  for (const {properties, geometry} of floor.nodes.features) {
    nodePositions.set(properties.id, geometry.coordinates);
    if (properties.kind === 'lift' || properties.kind === 'stair') offNetwork.add(properties.id);
  }
  for (const {properties, geometry} of floor.data.features) {
    // Open areas keep their nodes on the network, because people walk through them.
    if (isOpenArea(properties.category) || geometry.type !== 'Polygon') continue;
    const doorIds = roomDoorNodeIds(properties);
    for (const id of doorIds) offNetwork.add(id);
    // Looks up door positions, so the nodes have to be stored first; a door id without a node is
    // left out.
    closedRooms.push({
      shape: geometry,
      doors: doorIds.map(id => nodePositions.get(id)).filter(position => position !== undefined),
    });
  }
  for (const {properties} of floor.edges.features) {
    const {from, to} = properties;
    const [start, end] = [nodePositions.get(from), nodePositions.get(to)];
    if (!start || !end || offNetwork.has(from) || offNetwork.has(to)) continue;
    segments.push({fromNodeId: from, toNodeId: to, start, end});
    const lengthMetres = distanceInMetres(start, end);
    neighboursOf(from).push({nodeId: to, lengthMetres});
    neighboursOf(to).push({nodeId: from, lengthMetres});
  }
  return network;

  function neighboursOf(nodeId: string): Neighbour[] {
    const list = neighbours.get(nodeId) ?? [];
    neighbours.set(nodeId, list);
    return list;
  }
}

/**
 * A door_node of "a" with other_door_nodes "b, c," gives a, b and c: blanks are trimmed and empty
 * parts dropped.
 */
export function roomDoorNodeIds({door_node, other_door_nodes}: RoomProperties): string[] {
  return [door_node ?? '', ...(other_door_nodes ?? '').split(',')]
    .map(id => id.trim())
    .filter(id => id !== '');
}
