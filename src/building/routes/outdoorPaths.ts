import walkways from '../../data/site/outdoorWalkways.json';
import {distanceInMetres, type Position} from '../geometry';
import type {Feature, Layer, Polygon} from '../layers';
import type {GraphEdge, GraphNode} from './routingGraph';

/** By which side of the building people leave it. */
export type EvacuationKind = 'footbridge' | 'gates';

/** A walkway from an exit to the assembly area, in pieces for a graph. */
export type OutdoorPath = {
  pathId: string;
  kind: EvacuationKind;
  exitNodeId: string;
  nodes: GraphNode[];
  edges: GraphEdge[];
};

type WalkwayFeature = {
  properties: {
    id: string;
    instance: EvacuationKind;
    floorId: string;
    fromNode: string;
    toNode: string;
  };
  geometry: {type: 'LineString'; coordinates: Position[]};
};

export const ASSEMBLY_NODE_ID = 'OUT-FIELD';
export const ASSEMBLY_NAME = 'KVU Sports Field';
const ASSEMBLY_AREA_ID = 'OUT-FIELD-AREA';
const OUTDOOR_ID_PREFIX = 'OUT-';

const features: unknown[] = walkways.features;

export const ASSEMBLY_AREA: Layer<Polygon, {id: string; name: string}> = {
  type: 'FeatureCollection',
  features: (features as Feature<Polygon, {id: string; name: string}>[]).filter(
    ({properties}) => properties.id === ASSEMBLY_AREA_ID,
  ),
};

export const isOutdoorNodeId = (nodeId: string) => nodeId.startsWith(OUTDOOR_ID_PREFIX);

export function outdoorPaths(): OutdoorPath[] {
  return (features as WalkwayFeature[])
    .filter(({properties, geometry}) => properties.instance && geometry.type === 'LineString')
    .map(outdoorPath);
}

function outdoorPath({properties, geometry}: WalkwayFeature): OutdoorPath {
  const {id: pathId, instance: kind, floorId, fromNode, toNode} = properties;
  const positions = geometry.coordinates;
  const nodes: GraphNode[] = [];
  const edges: GraphEdge[] = [];
  // The first position is the exit itself, a node of the building.
  for (let i = 1; i < positions.length; i++) {
    const id = i === positions.length - 1 ? toNode : `${pathId}-${i}`;
    nodes.push({id, floorId, kind: 'outdoor', at: positions[i]});
    edges.push({
      from: nodes[i - 2]?.id ?? fromNode,
      to: id,
      length: distanceInMetres(positions[i - 1], positions[i]),
      usableInEmergency: true,
    });
  }
  return {pathId, kind, exitNodeId: fromNode, nodes, edges};
}
