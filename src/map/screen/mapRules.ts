import {createStore} from 'zustand/vanilla';
import {createRouteStore} from '../../building/routes/routeState';
import {createCameraControl} from './camera/cameraControl';
import {createDebugControl} from './debugControl';
import {createConsentControl} from './live/consentControl';
import {createDotControl} from './live/dotControl';
import {createLiveControl} from './live/liveControl';
import {INITIAL_STATE, type MapSurroundings} from './mapScreenState';
import {createEmergencyControl} from './routes/emergencyControl';
import {createRoomControl} from './routes/roomControl';
import {createRouteControl} from './routes/routeControl';

export type MapRules = ReturnType<typeof createMapRules>;

/**
 * The rules of one map screen: what a tap, a search, a move of the user or an ended route leads to.
 * Each acts on the state of that moment, whenever it is called.
 */
export function createMapRules(surroundings: MapSurroundings) {
  const screen = createStore(() => INITIAL_STATE);
  const route = createRouteStore();
  const parts = {screen, route, surroundings};
  const camera = createCameraControl(parts);
  const rooms = createRoomControl(parts, camera);
  const routes = createRouteControl(parts, camera, rooms);
  const live = createLiveControl(parts, camera);
  const dot = createDotControl(parts);
  const consent = createConsentControl(screen, live.turnOn);
  const debug = createDebugControl(parts, camera, live);
  const emergency = createEmergencyControl(parts, rooms, routes);

  route.subscribe((now, before) => {
    emergency.handleRouteChanged(before, now);
    routes.handleRouteChanged(before, now);
    camera.handleRouteChanged(before, now);
    dot.follow();
    live.handleRouteChanged(before, now);
  });

  return {
    screen,
    route,
    camera,
    rooms,
    routes,
    emergency,
    live,
    dot,
    consent,
    debug,
    close() {
      live.close();
      debug.close();
      dot.close();
      camera.close();
      rooms.close();
    },
  };
}
