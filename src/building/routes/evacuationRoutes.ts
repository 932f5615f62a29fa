import {floorIdOf} from '../floorIds';
import {distanceInMetres, type Position} from '../geometry';
import {ASSEMBLY_NODE_ID, type EvacuationKind, outdoorPaths} from './outdoorPaths';
import {findRoute, type Route} from './routes';
import {
  buildGraph,
  type GraphEdge,
  type GraphNode,
  type RoutingGraph,
  routingGraph,
} from './routingGraph';

/** The whole building and one walkway to the assembly area. */
export type EvacuationGraph = {
  pathId: string;
  kind: EvacuationKind;
  exitNodeId: string;
  graph: RoutingGraph;
};

const buildingNodes: GraphNode[] = [];
const buildingEdges: GraphEdge[] = [];
routingGraph.forEachNode(node => buildingNodes.push(node.data));
routingGraph.forEachLink(link => buildingEdges.push(link.data));

export const evacuationGraphs: EvacuationGraph[] = outdoorPaths().map(
  ({pathId, kind, exitNodeId, nodes, edges}) => ({
    pathId,
    kind,
    exitNodeId,
    graph: buildGraph([...buildingNodes, ...nodes], [...buildingEdges, ...edges]),
  }),
);

/** The way out to the assembly area from the node nearest to the user. */
export function findEvacuationRoute(
  kind: EvacuationKind,
  position: Position,
  level: number,
  isOutdoors: boolean,
): Route | null {
  const evacuation = nearestEvacuationGraph(kind, position, level, isOutdoors);
  if (!evacuation) return null;
  const start = evacuationStart(evacuation.graph, position, level, isOutdoors);
  return start && findRoute(evacuation.graph, start.id, ASSEMBLY_NODE_ID, true);
}

/**
 * The graph of the exit that is nearest on foot; what follows outdoors doesn't count. Without a kind
 * it may be on any side.
 */
export function nearestEvacuationGraph(
  kind: EvacuationKind | null,
  position: Position,
  level: number,
  isOutdoors: boolean,
): EvacuationGraph | null {
  let nearest: EvacuationGraph | null = null;
  let shortest = Infinity;
  for (const evacuation of evacuationGraphs) {
    if (kind && evacuation.kind !== kind) continue;
    const metres = metresToWalkway(evacuation, position, level, isOutdoors);
    if (metres < shortest) [nearest, shortest] = [evacuation, metres];
  }
  return nearest;
}

function metresToWalkway(
  {graph, exitNodeId}: EvacuationGraph,
  position: Position,
  level: number,
  isOutdoors: boolean,
): number {
  const start = evacuationStart(graph, position, level, isOutdoors);
  if (!start) return Infinity;
  if (isOutdoors || start.id === exitNodeId) return distanceInMetres(position, start.at);
  return findRoute(graph, start.id, exitNodeId, true)?.lengthMetres ?? Infinity;
}

function evacuationStart(
  graph: RoutingGraph,
  position: Position,
  level: number,
  isOutdoors: boolean,
): GraphNode | null {
  return isOutdoors
    ? nearestNode(graph, position, node => node.kind === 'outdoor')
    : nearestNodeOnLevel(graph, position, level, true);
}

/** In an emergency nobody starts at a lift: from there the only way on would be the lift. */
export function nearestNodeOnLevel(
  graph: RoutingGraph,
  position: Position,
  level: number,
  isEmergency: boolean,
): GraphNode | null {
  const floorId = floorIdOf(level);
  return nearestNode(
    graph,
    position,
    ({floorId: nodeFloorId, kind}) =>
      nodeFloorId === floorId && kind !== 'outdoor' && !(isEmergency && kind === 'lift'),
  );
}

export const nearestStairsOrLift = (position: Position, level: number, areLiftsAvoided: boolean) =>
  nearestNode(
    routingGraph,
    position,
    ({floorId, kind}) =>
      floorId === floorIdOf(level) && (kind === 'stair' || (kind === 'lift' && !areLiftsAvoided)),
  );

function nearestNode(
  graph: RoutingGraph,
  position: Position,
  isAllowed: (node: GraphNode) => boolean,
): GraphNode | null {
  let nearest: GraphNode | null = null;
  let shortest = Infinity;
  graph.forEachNode(({data}) => {
    if (!isAllowed(data)) return;
    const metres = distanceInMetres(position, data.at);
    if (metres < shortest) [nearest, shortest] = [data, metres];
  });
  return nearest;
}
