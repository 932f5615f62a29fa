import {levelOfFloorId} from '../floorIds';
import {type Position, pathLengthMetres} from '../geometry';
import {aStar, type SearchOptions} from './graphSearch';
import type {GraphEdge, GraphNode, RoutingGraph} from './routingGraph';

export type {EvacuationKind} from './outdoorPaths';

export type Route = {
  /** From start to destination, at least two. */
  nodeIds: string[];
  /** Where those nodes are. */
  coordinates: Position[];
  /** Horizontal walking distance. */
  lengthMetres: number;
};

type Blocked = SearchOptions<GraphNode, GraphEdge>['blocked'];

// Beyond this many floors people take the lift, whatever the stairs would cost.
const MOST_FLOORS_ON_FOOT = 2;

let isPreferringStairs = false;

/** Sends every route but emergency routes over the stairs where it can, until switched back. */
export function setIsPreferringStairsForDebug(isPreferring: boolean) {
  isPreferringStairs = isPreferring;
}

/** The cheapest route between two nodes, or null. In an emergency it never uses a lift. */
export function findRoute(
  graph: RoutingGraph,
  fromId: string,
  toId: string,
  isEmergency = false,
): Route | null {
  if (isEmergency) return cheapestRoute(graph, fromId, toId, isClosedInEmergency);
  const floors = Math.abs(levelIn(graph, fromId) - levelIn(graph, toId));
  return (
    (isPreferringStairs ? cheapestRoute(graph, fromId, toId, isLift) : null) ??
    (floors > MOST_FLOORS_ON_FOOT ? cheapestRoute(graph, fromId, toId, isStairs) : null) ??
    cheapestRoute(graph, fromId, toId, () => false)
  );
}

/** The cheapest route to any of the targets; null also when the start is one of them. */
export function findNearestRoute(
  graph: RoutingGraph,
  fromId: string,
  targetIds: string[],
  isEmergency = false,
): Route | null {
  if (targetIds.includes(fromId)) return null;
  let nearest: Route | null = null;
  let lowestCost = Infinity;
  for (const targetId of targetIds) {
    const route = findRoute(graph, fromId, targetId, isEmergency);
    const cost = route ? routeCost(graph, route) : Infinity;
    if (cost < lowestCost) [nearest, lowestCost] = [route, cost];
  }
  return nearest;
}

export function routeCost(graph: RoutingGraph, {nodeIds}: Route): number {
  let cost = 0;
  for (let i = 1; i < nodeIds.length; i++) {
    const [a, b] = [nodeIds[i - 1], nodeIds[i]];
    cost += (graph.getLink(a, b) ?? graph.getLink(b, a))?.data.length ?? 0;
  }
  return cost;
}

const isClosedInEmergency: Blocked = (_from, _to, {data}) => !data.usableInEmergency;
const isLift: Blocked = (from, to, {data}) => isBetweenFloors(from, to) && !data.usableInEmergency;
const isStairs: Blocked = (from, to, {data}) => isBetweenFloors(from, to) && data.usableInEmergency;
const isBetweenFloors = (a: {data: GraphNode}, b: {data: GraphNode}) =>
  a.data.floorId !== b.data.floorId;

function levelIn(graph: RoutingGraph, nodeId: string): number {
  const node = graph.getNode(nodeId);
  return node ? levelOfFloorId(node.data.floorId) : 0;
}

function cheapestRoute(
  graph: RoutingGraph,
  fromId: string,
  toId: string,
  blocked: Blocked,
): Route | null {
  const path = aStar(graph, {
    distance: (_from, _to, link) => link.data.length,
    heuristic: () => 0,
    blocked,
  }).find(fromId, toId);
  if (path.length < 2) return null;
  path.reverse();
  const coordinates = path.map(node => node.data.at);
  return {
    nodeIds: path.map(node => node.id),
    coordinates,
    lengthMetres: pathLengthMetres(coordinates),
  };
}
