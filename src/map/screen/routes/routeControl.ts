import {DEFAULT_USER_POSITION} from '../../../building/destinations';
import type {RouteState} from '../../../building/routes/routeState';
import {clearEmergencyRoute} from '../../../emergency/emergencyRoute';
import {toast} from '../../../platform/system/toast';
import type {CameraControl} from '../camera/cameraControl';
import {
  destinationPoi,
  isEmergencyExitRoute,
  rerouteTapAction,
  sheetForEndTap,
} from '../mapScreenRules';
import {isEmergencyRouting, isRouting, type MapScreenParts} from '../mapScreenState';
import type {RoomControl} from './roomControl';

export type RouteControl = ReturnType<typeof createRouteControl>;

export const UNKNOWN_START_TEXT =
  "Your position isn't known. This route starts at the main entrance on floor 1.";

const NO_ROUTE_SHEETS = {
  isEndRouteSheetOpen: false,
  isRerouteSheetOpen: false,
  isSafetySheetOpen: false,
  isGpsSheetOpen: false,
};

/** Nothing has placed the user yet. */
export const isPositionUnknown = ({userPosition}: Pick<RouteState, 'userPosition'>) =>
  userPosition === DEFAULT_USER_POSITION;

/** A route from its preview to its end, whichever way it ends. */
export function createRouteControl(
  {screen, route}: MapScreenParts,
  camera: CameraControl,
  rooms: RoomControl,
) {
  /** What the user did to leave the map while a route was running. */
  let heldLeave: (() => void) | null = null;

  function start() {
    route.getState().start();
    camera.followRouteStart();
  }

  function handleStartRoute() {
    start();
    if (isPositionUnknown(route.getState())) toast.long(UNKNOWN_START_TEXT);
  }

  function handlePreviewRoute() {
    const room = screen.getState().selection.selectedRoom;
    if (room && route.getState().preview(room.name)) camera.showPreview();
  }

  function handleCancelPreview() {
    route.getState().end();
    camera.leavePreview();
  }

  function handleRerouteTap() {
    const state = route.getState();
    const isExitRoute = isEmergencyExitRoute(
      isRouting(state),
      state.isEmergency,
      destinationPoi(state.destinationName)?.category,
    );
    if (rerouteTapAction(isExitRoute) === 'rerouteAtOnce') handleConfirmReroute();
    else screen.setState({isRerouteSheetOpen: true});
  }

  function handleConfirmReroute() {
    screen.setState({isRerouteSheetOpen: false});
    if (route.getState().confirmReroute()) followNewRoute();
  }

  /** After the route under way was replaced by another, maybe while the user looked at its end. */
  function followNewRoute() {
    screen.setState({isFollowing: true, selectedLevel: route.getState().userLevel});
    if (!camera.returnTo3DIfNeeded()) camera.follow();
  }

  function handleEndTap() {
    const isSafetyAsked = sheetForEndTap(isEmergencyRouting(route.getState())) === 'safety';
    screen.setState(isSafetyAsked ? {isSafetySheetOpen: true} : {isEndRouteSheetOpen: true});
  }

  function forgetRoute() {
    route.getState().end();
    clearEmergencyRoute();
    screen.setState({...NO_ROUTE_SHEETS, triedExitNames: []});
    rooms.select(null);
  }

  /** Ends the route, and then leaves the map if that is what the user had wanted. */
  function endRoute() {
    forgetRoute();
    camera.leavePreview();
    const leave = heldLeave;
    heldLeave = null;
    leave?.();
  }

  function handleRouteChanged(before: RouteState, now: RouteState) {
    if (before.hasArrived || !now.hasArrived) return;
    heldLeave = null;
    now.clearAlternative();
    screen.setState(NO_ROUTE_SHEETS);
    // Whoever was led out of the building is no longer on any floor.
    if (now.isOutdoors) camera.returnTo3DIfNeeded();
    else camera.leavePreview();
  }

  return {
    start,
    followNewRoute,
    endRoute,
    /** Arrival has closed the sheets and moved the camera already. */
    handleFinishArrival: forgetRoute,
    handlePreviewRoute,
    handleStartRoute,
    handleCancelPreview,
    handleRerouteTap,
    handleConfirmReroute,
    handleKeepRoute: () => screen.setState({isRerouteSheetOpen: false}),
    handleEndTap,
    /** Whoever isn't safe yet is still led on, until they have arrived. */
    handleCloseSafetyQuestion() {
      screen.setState({isSafetySheetOpen: false});
      if (route.getState().hasArrived || !isRouting(route.getState())) forgetRoute();
    },
    handleKeepGoing() {
      heldLeave = null;
      screen.setState({isEndRouteSheetOpen: false});
    },
    holdLeave(leave: () => void) {
      heldLeave = leave;
      screen.setState({isEndRouteSheetOpen: true});
    },
    handleRouteChanged,
  };
}
