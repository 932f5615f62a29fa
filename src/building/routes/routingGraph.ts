import derived from '../../data/site/derived.json';
import verticalLinks from '../../data/site/verticalLinks.json';
import {levelOfFloorId} from '../floorIds';
import {FLOORS} from '../floors';
import type {Position} from '../geometry';
import type {EdgeProperties, NodeKind} from '../layers';
import {createGraph, type Graph} from './graphSearch';

export type {NodeKind};

export type GraphNode = {id: string; floorId: string; kind: NodeKind; at: Position};

/** A way between two nodes; `length` is its cost in metres walked. */
export type GraphEdge = EdgeProperties;

export type RoutingGraph = Graph<GraphNode, GraphEdge>;

export type VerticalLink = {fromNode: string; toNode: string; kind: string};

// A metre of height on the stairs costs as much as two metres of corridor, and waiting for a lift
// as much as thirty.
const COST_PER_METRE_CLIMBED = 2;
const LIFT_COST = 30;

/** The stairs and lifts between floors, lower node first. */
export const VERTICAL_LINKS: VerticalLink[] = verticalLinks;

/** Metres above the base of level 1, by node id. */
export const nodeElevations: ReadonlyMap<string, number> = new Map(
  FLOORS.flatMap(({nodes, baseHeight}) =>
    nodes.features.map(({properties: {id}}) => {
      const surface = (derived.nodeElevations as Record<string, number>)[id];
      return [id, baseHeight + surface] as const;
    }),
  ),
);

/** The whole building: every floor, joined by stairs and lifts. */
export const routingGraph: RoutingGraph = buildGraph(
  FLOORS.flatMap(({nodes}) =>
    nodes.features.map(({properties: {id, floorId, kind}, geometry}) => ({
      id,
      floorId,
      kind,
      at: geometry.coordinates,
    })),
  ),
  [
    ...FLOORS.flatMap(({edges}) => edges.features.map(({properties}) => properties)),
    ...verticalEdges(VERTICAL_LINKS, nodeElevations),
  ],
);

export function buildGraph(nodes: GraphNode[], edges: GraphEdge[]): RoutingGraph {
  const graph = createGraph<GraphNode, GraphEdge>();
  for (const node of nodes) graph.addNode(node.id, node);
  for (const edge of edges) graph.addLink(edge.from, edge.to, edge);
  return graph;
}

export function verticalEdges(
  links: VerticalLink[],
  elevations: ReadonlyMap<string, number>,
): GraphEdge[] {
  return links.map(({fromNode, toNode, kind}) => {
    const from = elevations.get(fromNode);
    const to = elevations.get(toNode);
    if (from === undefined || to === undefined) {
      throw new Error(
        `vertical-links.json names a node that is not traced: ${fromNode} → ${toNode}`,
      );
    }
    const isStair = kind === 'stair';
    return {
      from: fromNode,
      to: toNode,
      length: isStair ? COST_PER_METRE_CLIMBED * Math.abs(to - from) : LIFT_COST,
      usableInEmergency: isStair,
    };
  });
}

/** The level of a node; everything outdoors, and any unknown node, counts as level 1. */
export function nodeLevel(nodeId: string): number {
  const node = routingGraph.getNode(nodeId);
  return node ? levelOfFloorId(node.data.floorId) : 1;
}
