import {EXIT_CATEGORY, ROOM_POIS, type RoomPoi} from '../../building/roomDirectory';

/** The room that a route leads to; undefined without a route and for the assembly area. */
export const destinationPoi = (destinationName: string | null): RoomPoi | undefined =>
  ROOM_POIS.find(({name}) => name === destinationName);

export type BannerContent = 'status' | 'route' | 'room' | 'none';

/** What the map's banner shows: a recheck goes before the route, other statuses wait for it. */
export function bannerContent(
  isRouting: boolean,
  hasSelectedRoom: boolean,
  statusText: string,
  isReevaluatingShown: boolean,
): BannerContent {
  if (isReevaluatingShown && statusText) return 'status';
  if (isRouting) return 'route';
  if (hasSelectedRoom) return 'room';
  return statusText ? 'status' : 'none';
}

/** Why the route button of a selected room is disabled; undefined when it isn't. */
export function routeDisabledLabel(
  hasSelectedRoom: boolean,
  isRouting: boolean,
  isRoomAccessible: boolean,
  isRoutePossible: boolean,
): string | undefined {
  if (!hasSelectedRoom || isRouting) return undefined;
  if (!isRoomAccessible) return 'Restricted area';
  return isRoutePossible ? undefined : 'No route found';
}

export function isEmergencyExitRoute(
  isRouting: boolean,
  isEmergencyRoute: boolean,
  destinationCategory: string | null | undefined,
): boolean {
  return isRouting && isEmergencyRoute && destinationCategory === EXIT_CATEGORY;
}

export function sheetForEndTap(isEmergencyRoute: boolean): 'safety' | 'endRoute' {
  return isEmergencyRoute ? 'safety' : 'endRoute';
}

export function rerouteTapAction(isEmergencyExitRoute: boolean): 'rerouteAtOnce' | 'rerouteSheet' {
  return isEmergencyExitRoute ? 'rerouteAtOnce' : 'rerouteSheet';
}

export function sheetOnArrival(
  hasArrived: boolean,
  isEmergencyRoute: boolean,
): 'safety' | 'arrival' | 'none' {
  if (!hasArrived) return 'none';
  return isEmergencyRoute ? 'safety' : 'arrival';
}

export function isUserDotShown(isLivePositionOn: boolean, isUserPlaced: boolean): boolean {
  return !isLivePositionOn || isUserPlaced;
}

export function isUserDotDimmed(
  shownLevel: number,
  userLevel: number,
  isReevaluatingShown = false,
): boolean {
  return shownLevel !== userLevel || isReevaluatingShown;
}

/** The floor that the map switches to after a live fix; null leaves the user's own choice. */
export function floorAfterLiveFix(
  fixLevel: number,
  previousUserLevel: number,
  shownLevel: number,
  isFirstFix: boolean,
  isMapHeld: boolean,
): number | null {
  if (isMapHeld || fixLevel === shownLevel) return null;
  return isFirstFix || shownLevel === previousUserLevel ? fixLevel : null;
}

export function isDotFollowingFloor(
  areDebugToolsShown: boolean,
  isLivePositionOn: boolean,
): boolean {
  return areDebugToolsShown && !isLivePositionOn;
}
