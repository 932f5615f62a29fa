import {createRouteStore, type RouteState} from '../src/building/routes/routeState';
import {nodeLevel, routingGraph} from '../src/building/routes/routingGraph';
import type {SceneSettings} from './sceneSettings';

/** The user and the route that the switches ask for. */
export function sceneRoute(settings: SceneSettings): RouteState {
  const {userAt, routeTo, alternativeTo, isRouteShown, isRouteFollowed} = settings;
  const store = createRouteStore();
  const node = routingGraph.getNode(userAt);
  if (node) store.getState().placeUser(node.data.at, nodeLevel(userAt));
  if (!isRouteShown) return store.getState();

  if (settings.isEvacuating) store.getState().previewEvacuation('gates');
  else store.getState().preview(routeTo);
  if (isRouteFollowed) store.getState().start();
  if (settings.isAlternativeShown) store.getState().previewAlternative(alternativeTo);
  return store.getState();
}
