import {distanceInMetres} from '../../../building/geometry';
import {EXIT_CATEGORY, nearestRoomInGroup, type RoomPoi} from '../../../building/roomDirectory';
import {nameWithoutFloor} from '../../../building/roomLabels';
import {ASSEMBLY_NAME, type EvacuationKind} from '../../../building/routes/outdoorPaths';
import type {RouteState} from '../../../building/routes/routeState';
import type {Route} from '../../../building/routes/routes';
import {nodeLevel} from '../../../building/routes/routingGraph';
import {
  savedEmergencyRoute,
  saveEmergencyRoute,
  takeRouteEnd,
} from '../../../emergency/emergencyRoute';
import {startEvacuationTimer} from '../../../emergency/evacuationTimer';
import {noteExitReached} from '../../../emergency/exitReached';
import {toast} from '../../../platform/system/toast';
import {
  fallbackStart,
  fallbackStartText,
  minutesSince,
  OLD_POSITION_MINUTES,
  routeStartOf,
} from '../../../positioning/fallbackStart';
import {lastKnownPosition} from '../../../positioning/lastKnownPosition';
import {findLabelPoint} from '../../scene/rooms/floorLabelPoints';
import {destinationPoi} from '../mapScreenRules';
import {isEmergencyRouting, isRouting, type MapScreenParts} from '../mapScreenState';
import type {RoomControl} from './roomControl';
import {isPositionUnknown, type RouteControl, UNKNOWN_START_TEXT} from './routeControl';

const AT_THE_DOOR_METRES = 2.5;

/** Routes that start at once, and lead out. */
export function createEmergencyControl(
  {screen, route}: MapScreenParts,
  rooms: RoomControl,
  routes: RouteControl,
) {
  /** Starts what a search finds. False leaves everything as it was, a running route included. */
  function startAtOnce(search: (start: ReturnType<typeof routeStartOf>) => Route | null): boolean {
    const {isLivePositionOn, hasLiveFix} = screen.getState();
    const saved = fallbackStart(isLivePositionOn && hasLiveFix, lastKnownPosition());
    if (!search(routeStartOf(saved))) return false;
    takeRouteEnd();
    route.getState().clearAlternative();
    const isUnknown = !saved && isPositionUnknown(route.getState());
    const savedMinutes = saved ? minutesSince(saved.savedAt, Date.now()) : 0;
    const isPlaceGuessed = isUnknown || savedMinutes >= OLD_POSITION_MINUTES;
    screen.setState({triedExitNames: [], isPlaceGuessed});
    rooms.select(null);
    // From here on Wi-Fi may say that the user is on none of the mapped floors.
    routes.start();
    if (saved) toast.long(fallbackStartText(savedMinutes));
    else if (isUnknown) toast.long(UNKNOWN_START_TEXT);
    return true;
  }

  function routeStraightTo(roomName: string, level: number) {
    const isStarted = startAtOnce(start => route.getState().preview(roomName, start, true));
    if (!isStarted) return rooms.showSearchedRoom(roomName, level);
    const room = findLabelPoint(level, roomName);
    if (room && level === route.getState().userLevel) rooms.select(room);
  }

  function routeStraightToEvacuation(kind: EvacuationKind) {
    if (!startAtOnce(start => route.getState().previewEvacuation(kind, start))) {
      toast.short('No route to the field from here');
    }
  }

  /** Goes on with the emergency route that ran when the app or the map was closed. */
  function resumeSavedRoute() {
    if (isRouting(route.getState())) return;
    const saved = savedEmergencyRoute();
    if (saved?.evacuationKind) routeStraightToEvacuation(saved.evacuationKind);
    else if (saved) routeStraightTo(saved.roomName, saved.level);
    // Nothing is left of a way whose end the user had reached.
    if (saved && !isRouting(route.getState())) screen.setState({isSafetySheetOpen: true});
  }

  function handleSwitchEvacuation() {
    const {evacuationKind, switchEvacuation} = route.getState();
    const kind = evacuationKind === 'footbridge' ? 'gates' : 'footbridge';
    if (switchEvacuation(kind)) routes.followNewRoute();
    else toast.short(`No route by the ${kind} from here`);
  }

  function handleChangeRoute() {
    const {evacuationKind, destinationName, clearAlternative} = route.getState();
    if (evacuationKind) return handleSwitchEvacuation();
    const current = destinationName ?? '';
    const tried = [...screen.getState().triedExitNames, current];
    const exit = takeNextExit(tried) ?? takeNextExit([current]);
    if (!exit) {
      clearAlternative();
      return toast.short('No other exit nearby');
    }
    toast.short(nameWithoutFloor(exit.name));
    routes.followNewRoute();
  }

  /** Leads to the nearest exit that wasn't tried, that can be reached and isn't reached yet. */
  function takeNextExit(triedExitNames: string[]): RoomPoi | null {
    const {userPosition, userLevel, previewAlternative, confirmReroute} = route.getState();
    const excluded = [...triedExitNames];
    for (;;) {
      const exit = nearestRoomInGroup(EXIT_CATEGORY, userPosition, userLevel, excluded);
      if (!exit) return null;
      const way = previewAlternative(exit.name);
      if (way && !isAtEnd(way, route.getState())) {
        confirmReroute();
        screen.setState({triedExitNames});
        rooms.select(null);
        return exit;
      }
      excluded.push(exit.name);
    }
  }

  function handleRouteChanged(before: RouteState, now: RouteState) {
    const hasMoved = before.userPosition !== now.userPosition;
    if (hasMoved) screen.setState({isPlaceGuessed: false});
    if (!isEmergencyRouting(now)) return;
    if (!isEmergencyRouting(before)) startEvacuationTimer(new Date());
    if (hasMoved) noteExitReached(now.userPosition, levelOnWayOut(now));
    if (!now.hasArrived) saveDestination(before, now);
  }

  /** Keeps where an emergency route leads, so that it survives the app. */
  function saveDestination(before: RouteState, now: RouteState) {
    const {evacuationKind, destinationName} = now;
    const isSame =
      isEmergencyRouting(before) &&
      before.evacuationKind === evacuationKind &&
      before.destinationName === destinationName;
    if (isSame) return;
    const room = destinationPoi(destinationName);
    if (evacuationKind) saveEmergencyRoute({roomName: ASSEMBLY_NAME, level: 1, evacuationKind});
    else if (room) saveEmergencyRoute({roomName: room.name, level: room.level});
  }

  return {
    routeStraightTo,
    routeStraightToEvacuation,
    resumeSavedRoute,
    handleSwitchEvacuation,
    handleChangeRoute,
    handleRouteChanged,
  };
}

/** Satellites know no floors; whoever is on the footbridge has left by floor 2. */
const levelOnWayOut = ({isOutdoors, evacuationKind, userLevel}: RouteState) =>
  isOutdoors && evacuationKind === 'footbridge' ? 2 : userLevel;

function isAtEnd({nodeIds, coordinates}: Route, {userPosition, userLevel}: RouteState): boolean {
  const end = coordinates.length - 1;
  return (
    nodeLevel(nodeIds[end]) === userLevel &&
    distanceInMetres(userPosition, coordinates[end]) <= AT_THE_DOOR_METRES
  );
}
