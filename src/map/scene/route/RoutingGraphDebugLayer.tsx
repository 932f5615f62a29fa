import type {EdgesLayer, NodesLayer} from '../../../building/layers';
import {Layer, type LayerStyle} from '../../kit/Layer';
import {Source} from '../../kit/Source';

const EDGE_COLOR = '#8B0000';
const LABELS_MIN_ZOOM = 19;

export const GRAPH_EDGE_STYLE: LayerStyle = {
  'line-color': EDGE_COLOR,
  'line-width': 1.5,
  'line-opacity': 0.7,
};

export const GRAPH_NODE_STYLE: LayerStyle = {
  'circle-radius': 4,
  'circle-color': '#FF0000',
  'circle-stroke-width': 1,
  'circle-stroke-color': '#FFFFFF',
};

export const GRAPH_LABEL_STYLE: LayerStyle = {
  // The floor is the same for every node on screen: "ORV-17-STAIR-1" reads "STAIR-1".
  'text-field': ['slice', ['get', 'id'], ['+', ['length', ['get', 'floorId']], 1]],
  'text-size': 10,
  'text-color': EDGE_COLOR,
  'text-halo-color': '#FFFFFF',
  'text-halo-width': 1,
  'text-anchor': 'bottom',
  'text-offset': [0, -0.6],
};

export function RoutingGraphDebugLayer({nodes, edges}: {nodes: NodesLayer; edges: EdgesLayer}) {
  return (
    <>
      <Source id="routingGraphEdges" data={edges}>
        <Layer id="routingGraphEdgeLines" type="line" style={GRAPH_EDGE_STYLE} />
      </Source>
      <Source id="routingGraphNodes" data={nodes}>
        <Layer id="routingGraphNodeDots" type="circle" style={GRAPH_NODE_STYLE} />
        <Layer
          id="routingGraphNodeLabels"
          type="symbol"
          minZoom={LABELS_MIN_ZOOM}
          style={GRAPH_LABEL_STYLE}
        />
      </Source>
    </>
  );
}
