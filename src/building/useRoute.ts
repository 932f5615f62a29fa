import {useState, useSyncExternalStore} from 'react';
import {createRouteHolder, type RouteState} from './routeState';

export {canRouteTo, DEFAULT_USER_POSITION, userLevel} from './destinations';
export type {RouteState, RouteStatus} from './routeState';

/** Where the user is and the route that they preview or follow, for as long as a screen lives. */
export function useRoute(): RouteState {
  const [holder] = useState(createRouteHolder);
  return useSyncExternalStore(holder.subscribe, holder.current, holder.current);
}
