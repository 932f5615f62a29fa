/*
 * Lays the user's accuracy halo, the route and the routing graph over a 2D floor, each on its own
 * condition. It takes the props of FloorLayers2D as they are; that import is a type only, so the
 * two modules don't load each other in a circle.
 */
import {RouteLayer} from '../route/RouteLayer';
import {RoutingGraphDebugLayer} from '../route/RoutingGraphDebugLayer';
import {UserAccuracyHalo2D} from '../user/UserAccuracyHalo';
import type {FloorLayers2DProps} from './FloorLayers2D';

/** What lies on a 2D floor, wherever the floor's shapes come from. */
export function FloorOverlays2D({
  activeFloor,
  route,
  isRouting,
  alternativeRoute,
  isGraphShown,
  isRouteLayerShown = true,
  isEmergencyRoute,
  userHalo,
}: FloorLayers2DProps) {
  // RouteLayer is mounted even when the route is null; only isRouteLayerShown takes it away.
  return (
    <>
      {userHalo && <UserAccuracyHalo2D halo={userHalo} />}
      {isRouteLayerShown && (
        <RouteLayer
          route={route}
          isActive={isRouting}
          alternativeRoute={alternativeRoute}
          viewedLevel={activeFloor.level}
          isEmergency={isEmergencyRoute}
        />
      )}
      {isGraphShown && (
        <RoutingGraphDebugLayer nodes={activeFloor.nodes} edges={activeFloor.edges} />
      )}
    </>
  );
}
