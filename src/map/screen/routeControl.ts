import type {RouteState} from '../../building/routes/routeState';
import {clearEmergencyRoute} from '../../emergency/emergencyRoute';
import type {CameraControl} from './cameraControl';
import {destinationPoi} from './destinationPoi';
import {isEmergencyExitRoute, rerouteTapAction, sheetForEndTap} from './mapScreenRules';
import {isEmergencyRouting, isRouting, type MapScreenParts} from './mapScreenState';
import type {RoomControl} from './roomControl';

export type RouteControl = ReturnType<typeof createRouteControl>;

const NO_ROUTE_SHEETS = {
  isEndRouteSheetOpen: false,
  isRerouteSheetOpen: false,
  isSafetySheetOpen: false,
  isGpsSheetOpen: false,
};

/** A route from its preview to its end, whichever way it ends. */
export function createRouteControl(
  {screen, route}: MapScreenParts,
  camera: CameraControl,
  rooms: RoomControl,
) {
  /** What the user did to leave the map while a route was running. */
  let heldLeave: (() => void) | null = null;

  function start() {
    route.current().start();
    camera.followRouteStart();
  }

  function handlePreviewRoute() {
    const room = screen.current().selection.selectedRoom;
    if (room && route.current().preview(room.name)) camera.showPreview();
  }

  function handleCancelPreview() {
    route.current().end();
    camera.leavePreview();
  }

  function handleRerouteTap() {
    const state = route.current();
    const isExitRoute = isEmergencyExitRoute(
      isRouting(state),
      state.isEmergency,
      destinationPoi(state.destinationName)?.category,
    );
    if (rerouteTapAction(isExitRoute) === 'rerouteAtOnce') handleConfirmReroute();
    else screen.change({isRerouteSheetOpen: true});
  }

  function handleConfirmReroute() {
    screen.change({isRerouteSheetOpen: false});
    if (route.current().confirmReroute()) followNewRoute();
  }

  /** After the route under way was replaced by another. */
  function followNewRoute() {
    screen.change({isFollowing: true});
    if (!camera.returnTo3DIfNeeded()) camera.follow();
  }

  function handleEndTap() {
    const isSafetyAsked = sheetForEndTap(isEmergencyRouting(route.current())) === 'safety';
    screen.change(isSafetyAsked ? {isSafetySheetOpen: true} : {isEndRouteSheetOpen: true});
  }

  function forgetRoute() {
    route.current().end();
    clearEmergencyRoute();
    screen.change({...NO_ROUTE_SHEETS, triedExitNames: []});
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
    screen.change(NO_ROUTE_SHEETS);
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
    handleCancelPreview,
    handleRerouteTap,
    handleConfirmReroute,
    handleKeepRoute: () => screen.change({isRerouteSheetOpen: false}),
    handleEndTap,
    /** Whoever isn't safe yet is still led on, until they have arrived. */
    handleCloseSafetyQuestion() {
      screen.change({isSafetySheetOpen: false});
      if (route.current().hasArrived) forgetRoute();
    },
    handleKeepGoing() {
      heldLeave = null;
      screen.change({isEndRouteSheetOpen: false});
    },
    holdLeave(leave: () => void) {
      heldLeave = leave;
      screen.change({isEndRouteSheetOpen: true});
    },
    handleRouteChanged,
  };
}
