import {createRouteHolder, type RouteState} from '../src/building/routes/routeState';
import {nodeLevel, routingGraph} from '../src/building/routes/routingGraph';
import type {SceneSettings} from './sceneSettings';

/** The user and the route that the switches ask for. */
export function sceneRoute(settings: SceneSettings): RouteState {
  const {userAt, routeTo, alternativeTo, isRouteShown, isRouteFollowed} = settings;
  const holder = createRouteHolder();
  const node = routingGraph.getNode(userAt);
  if (node) holder.current().placeUser(node.data.at, nodeLevel(userAt));
  if (!isRouteShown) return holder.current();

  if (settings.isEvacuating) holder.current().previewEvacuation('gates');
  else holder.current().preview(routeTo);
  if (isRouteFollowed) holder.current().start();
  if (settings.isAlternativeShown) holder.current().previewAlternative(alternativeTo);
  return holder.current();
}
