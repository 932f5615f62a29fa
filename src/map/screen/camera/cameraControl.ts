/*
 * Turns floor taps, gestures, view changes and route updates into moves of the map's camera. Every
 * move passes through one function, which cancels a waiting move and settles the animation. What
 * other parts need to see, such as the view, the floor and whether the user is followed, lives in
 * the screen store. The bookkeeping of gestures, drifting and previews stays in variables of the
 * closure, so each control serves one map. The map's change events have to arrive before its idle
 * event, because the idle handler compares the last camera with the one from before the gesture.
 */
import type {Position} from '../../../building/geometry';
import type {RouteState} from '../../../building/routes/routeState';
import type {CameraMove, CameraState, MapCamera} from '../../kit/MapView';
import {
  CAMERA_ANIMATION_DURATION,
  camera2D,
  FOLLOW_CAMERA_DURATION,
  PIN_FOCUS_DURATION,
  PITCH_STEP,
  ROUTE_CAMERA_DURATION,
  SEARCHED_ROOM_CAMERA_DELAY,
  TWO_DIMENSIONAL_CAMERA,
  tiltedBy,
  ZOOM_GESTURE_THRESHOLD,
} from '../../scene/cameras';
import type {FloorLabelPoint} from '../../scene/rooms/floorLabelPoints';
import {type CameraMode, saveCameraMode, savedCameraModes} from '../../settings/cameraModes';
import {isDotFollowingFloor} from '../mapScreenRules';
import {isPreviewShown, isRouting, type MapScreenParts} from '../mapScreenState';
import {
  floorCamera3D,
  followZoomFor,
  followZoomOf,
  pinFocusCentre,
  previewCamera,
  routedCamera3D,
  searchedRoomCamera,
} from './cameraRules';

export type CameraControl = ReturnType<typeof createCameraControl>;

/** Moves the map's camera: to floors, rooms and routes, and along with a user who walks. */
export function createCameraControl({screen, route, surroundings}: MapScreenParts) {
  // An object rather than a plain variable because it is handed out below: whoever holds it also
  // sees later cameras. Until the map reports one, it holds the 2D default.
  const lastCamera: {current: MapCamera} = {current: TWO_DIMENSIONAL_CAMERA};
  let isGestureOpen = false;
  /** The zoom before a gesture that began while following. */
  let gestureStartZoom: number | null = null;
  /** Where a camera that was panned away from the user stands; null leaves it to the map. */
  let driftCentre: Position | null = null;
  /** The whole building is on show, until the user is followed again. */
  let isPreviewKept = false;
  // At most one move waits at a time, the one for a searched room.
  let delayedMove: ReturnType<typeof setTimeout> | undefined;

  function move(next: CameraMove) {
    // A newer move wins over one still waiting, which would otherwise pull the camera away a
    // moment later.
    clearTimeout(delayedMove);
    // The default also applies when a caller passes undefined, as moveToUser does without a
    // duration. The mode below is chosen from this value, before reduced motion turns it into 0.
    const {animationDuration = CAMERA_ANIMATION_DURATION} = next;
    surroundings.moveCamera({
      ...next,
      animationDuration: screen.getState().shouldReduceMotion ? 0 : animationDuration,
      animationMode: animationDuration === FOLLOW_CAMERA_DURATION ? 'linearTo' : 'easeTo',
    });
  }

  // The level matters in 3D only. From above, the camera depends on the saved mode alone, so every
  // floor gets the same one.
  function moveToFloor(level: number) {
    const {in2D, in3D} = savedCameraModes();
    move(
      screen.getState().is3DView
        ? floorCamera3D(level, in3D, route.getState(), surroundings.viewHeight())
        : camera2D(in2D),
    );
  }

  const moveToPreview = () =>
    move({...previewCamera(surroundings.viewHeight()), animationDuration: ROUTE_CAMERA_DURATION});

  /** The whole building stays in view while a way through it is on show. */
  function moveToChangedFloor(level: number) {
    // A preview keeps its framing in 2D only. In 3D the camera goes to the floor even while a
    // preview is shown.
    if (!screen.getState().is3DView && isPreviewShown(route.getState())) moveToPreview();
    else moveToFloor(level);
  }

  function showPreview() {
    // The flag remembers that the preview, not the user, left 3D. returnTo3DIfNeeded relies on it,
    // and it is not set when the map was in 2D already.
    if (screen.getState().is3DView) screen.setState({is3DView: false, isPreviewForced2D: true});
    isPreviewKept = true;
    moveToPreview();
  }

  /** After a preview that took the user out of 3D. False when none did. */
  function returnTo3DIfNeeded(): boolean {
    if (!screen.getState().isPreviewForced2D) return false;
    screen.setState({is3DView: true, isPreviewForced2D: false});
    moveToFloor(screen.getState().selectedLevel);
    return true;
  }

  const leavePreview = () => {
    // A return to 3D has moved the camera already, so the second move is only for users who were
    // in 2D.
    if (!returnTo3DIfNeeded()) moveToFloor(screen.getState().selectedLevel);
  };

  // Reads the view and the user's floor from the stores, so both must be up to date before this is
  // called.
  function resetFollowZoom() {
    const {in2D, in3D} = savedCameraModes();
    const {is3DView} = screen.getState();
    const {userLevel} = route.getState();
    screen.setState({
      followZoom: followZoomFor(is3DView, in3D, in2D, userLevel),
    });
  }

  function moveToUser(state: RouteState, animationDuration?: number) {
    const {is3DView, followZoom} = screen.getState();
    const {in2D, in3D} = savedCameraModes();
    // The routed 3D camera needs a route. Without one, even the 3D view falls back to the camera
    // from above, centred on the user at the follow zoom.
    const camera =
      is3DView && state.route
        ? routedCamera3D(state.route, in3D, state, followZoom, surroundings.viewHeight())
        : {
            ...camera2D(in2D),
            centerCoordinate: state.userPosition,
            zoomLevel: followZoom,
          };
    move({...camera, animationDuration});
  }

  /** Takes up following, also after the user panned away. */
  function follow() {
    driftCentre = null;
    isPreviewKept = false;
    screen.setState({isFollowing: true});
    // Comes before the move, which reads followZoom from the store and would otherwise use the
    // zoom of an earlier gesture.
    resetFollowZoom();
    moveToUser(route.getState());
  }

  function followRouteStart() {
    // 3D is restored before follow, which picks the zoom and the camera by the view.
    // returnTo3DIfNeeded would not do here, as it also sends the camera to a floor.
    if (screen.getState().isPreviewForced2D) {
      screen.setState({is3DView: true, isPreviewForced2D: false});
    }
    screen.setState({selectedLevel: route.getState().userLevel});
    follow();
  }

  function drift(from: Position, to: Position) {
    if (isGestureOpen) return;
    const [longitude, latitude] = driftCentre ?? lastCamera.current.centerCoordinate;
    // Shifts the camera by as much as the user moved, keeping the user at the same spot on screen.
    // With the camera at [10, 50], a user going from [9, 49] to [9.5, 49.25] moves it to [10.5,
    // 50.25]. The sum builds on the last target, because the reported camera may still be on its
    // way there.
    driftCentre = [longitude + to[0] - from[0], latitude + to[1] - from[1]];
    move({centerCoordinate: driftCentre, animationDuration: FOLLOW_CAMERA_DURATION});
  }

  /** Called with every change of the route's state. */
  function handleRouteChanged(before: RouteState, now: RouteState) {
    if (!isRouting(now)) return;
    const {isFollowing} = screen.getState();
    // Stands before the position check, so a change of floor at an unchanged position still
    // switches the floor on view. A user who panned away keeps the floor they chose.
    if (isFollowing && before.userLevel !== now.userLevel) {
      screen.setState({selectedLevel: now.userLevel});
    }
    // Positions are compared by identity, so other changes of the route's state leave the camera
    // alone. After arrival it rests.
    if (before.userPosition === now.userPosition || now.hasArrived) return;
    // Another way on offer is seen whole until the user decides.
    if (isPreviewKept && isPreviewShown(now)) return;
    // While following, a gesture in progress holds the moves back, so that the camera does not
    // work against the fingers. drift has its own check for this.
    if (!isFollowing) drift(before.userPosition, now.userPosition);
    else if (gestureStartZoom === null) moveToUser(now, FOLLOW_CAMERA_DURATION);
  }

  function handleCameraChanged({isGestureActive, ...camera}: CameraState) {
    if (isGestureActive) {
      isGestureOpen = true;
      if (isRouting(route.getState()) && screen.getState().isFollowing) {
        // Only the first event of a gesture sets this, and it must happen before lastCamera is
        // overwritten below. Otherwise the starting zoom would already include part of the pinch.
        gestureStartZoom ??= lastCamera.current.zoomLevel;
      }
    }
    lastCamera.current = camera;
    if (screen.getState().debugMode !== 'tools') return;
    const {centerCoordinate, zoomLevel: zoom, pitch, heading} = camera;
    const [longitude, latitude] = centerCoordinate;
    screen.setState({cameraDebugInfo: {longitude, latitude, zoom, pitch, heading}});
  }

  function handleCameraIdle() {
    // The gesture has put the camera somewhere new, so the next drift has to start from there and
    // not from the old target.
    if (isGestureOpen) driftCentre = null;
    isGestureOpen = false;
    const startZoom = gestureStartZoom;
    // Cleared before the early return, so that the next gesture records a starting zoom of its own
    // and following is not held back.
    gestureStartZoom = null;
    const state = route.getState();
    if (startZoom === null || !isRouting(state) || !screen.getState().isFollowing) return;

    // Zooming in and out count alike: from 18 to 17.5 is a difference of 0.5. Below the threshold
    // the gesture is taken as a pan and ends the following. From the threshold on, following goes
    // on with the new zoom, and the camera returns to the user.
    const isPinch = Math.abs(lastCamera.current.zoomLevel - startZoom) >= ZOOM_GESTURE_THRESHOLD;
    if (!isPinch) return screen.setState({isFollowing: false});
    screen.setState({
      followZoom: followZoomOf(
        lastCamera.current,
        screen.getState().is3DView,
        savedCameraModes().in3D,
        state.userElevation,
        surroundings.viewHeight(),
      ),
    });
    moveToUser(state, FOLLOW_CAMERA_DURATION);
  }

  function handleTapFloor(level: number) {
    const {debugMode, isLivePositionOn} = screen.getState();
    // Here a tap on a floor can also move the user there, depending on the debug mode and on
    // whether the live position is on.
    if (isDotFollowingFloor(debugMode === 'tools', isLivePositionOn)) {
      route.getState().moveUserToFloor(level);
    }
    screen.setState({selectedLevel: level});
    moveToChangedFloor(level);
  }

  function handleRecenter() {
    const state = route.getState();
    // With a preview and no routing yet, the whole way counts as the centre, not the user.
    if (!isRouting(state) && isPreviewShown(state)) return moveToPreview();
    screen.setState({selectedLevel: state.userLevel});
    if (isRouting(state)) follow();
    else moveToFloor(state.userLevel);
  }

  function handleToggle3DView() {
    // Clearing the flag makes this the user's own choice, which the end of a preview will not
    // undo.
    screen.setState({is3DView: !screen.getState().is3DView, isPreviewForced2D: false});
    showChosenView();
  }

  function handleSelectCameraMode(mode: CameraMode) {
    const {is3DView} = screen.getState();
    // Saved first, because the moves below read the mode back through savedCameraModes.
    saveCameraMode(is3DView, mode);
    // From above only the tilt changes, so the user's own zoom and place can stay.
    if (!is3DView && isRouting(route.getState())) moveToUser(route.getState());
    else showChosenView();
  }

  // While routing, this takes up following again, even if the user had panned away.
  function showChosenView() {
    if (isRouting(route.getState())) follow();
    else moveToFloor(screen.getState().selectedLevel);
  }

  return {
    lastCamera,
    moveToChangedFloor,
    moveToFloor,
    showPreview,
    leavePreview,
    returnTo3DIfNeeded,
    follow,
    followRouteStart,
    focusPin: (pin: FloorLabelPoint) =>
      move({
        centerCoordinate: pinFocusCentre(pin, screen.getState().is3DView, lastCamera.current),
        animationDuration: PIN_FOCUS_DURATION,
      }),
    /** A moment later, when the floor of the room is on screen. */
    showSearchedRoom(room: FloorLabelPoint) {
      // A second search replaces the first instead of moving the camera twice.
      clearTimeout(delayedMove);
      const {in2D} = savedCameraModes();
      const camera = searchedRoomCamera(room, screen.getState().is3DView, in2D);
      // The camera is worked out now and only the move waits, so a change of view during the delay
      // does not alter it. Any other move in that time cancels it.
      delayedMove = setTimeout(() => move(camera), SEARCHED_ROOM_CAMERA_DELAY);
    },
    handleRouteChanged,
    handleCameraChanged,
    handleCameraIdle,
    handleTapFloor,
    handleRecenter,
    handleToggle3DView,
    handleSelectCameraMode,
    // Starts from the last reported camera, so the tilt builds on where the user's gestures have
    // left the map.
    handleTiltUp: () => move(tiltedBy(lastCamera.current, PITCH_STEP)),
    handleTiltDown: () => move(tiltedBy(lastCamera.current, -PITCH_STEP)),
    // Drops a waiting move, so that none reaches the map after the control is done with.
    close: () => clearTimeout(delayedMove),
  };
}
