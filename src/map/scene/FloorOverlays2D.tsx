import type {FloorLayers2DProps} from './FloorLayers2D';
import {RoutingGraphDebugLayer} from './RoutingGraphDebugLayer';

/** What lies on a 2D floor, wherever the floor's shapes come from. */
export function FloorOverlays2D({activeFloor, isGraphShown}: FloorLayers2DProps) {
  return (
    <>
      {isGraphShown && (
        <RoutingGraphDebugLayer nodes={activeFloor.nodes} edges={activeFloor.edges} />
      )}
    </>
  );
}
