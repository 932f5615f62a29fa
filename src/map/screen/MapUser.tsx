/*
 * Works out how the user's dot looks and where it stands, and hands that to the 2D or 3D drawing.
 * Position and floor come from the route store, accuracy and heading from the screen store, and
 * style and size from the settings. The values common to both views are gathered once, and the
 * view then adds its own: a height in 3D, dimming and the pulse in 2D.
 */
import {useMemo} from 'react';
import {useStore} from 'zustand';
import {useShallow} from 'zustand/react/shallow';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_THICKNESS} from '../scene/sceneStyle';
import {isRecalculatingPulseShown} from '../scene/user/RecalculatingPulse';
import {shownDotPosition} from '../scene/user/shownDotPosition';
import {UserPosition2D} from '../scene/user/UserPosition2D';
import {UserPosition3D} from '../scene/user/UserPosition3D';
import {useMapSettings} from '../settings/mapSettings';
import {positionDisplay} from '../settings/positionDisplay';
import {useLiveStatus} from './live/liveStatus';
import type {MapRules} from './mapRules';
import {isUserDotDimmed, isUserDotShown} from './mapScreenRules';
import {isRouting} from './mapScreenState';

/** The user's dot, in the view of the moment. */
export function MapUser({map}: {map: MapRules}) {
  const settings = useMapSettings();
  // The selector builds a new object on each run, which by identity would count as a change each
  // time. useShallow compares the fields instead, so unrelated screen changes, such as a sheet
  // opening, cause no render here.
  const screen = useStore(
    map.screen,
    useShallow(state => ({
      selectedLevel: state.selectedLevel,
      is3DView: state.is3DView,
      isLivePositionOn: state.isLivePositionOn,
      isDotShown: isUserDotShown(state.isLivePositionOn, state.hasLiveFix),
      accuracyMetres: state.accuracyMetres,
      headingDegrees: state.headingDegrees,
      shouldReduceMotion: state.shouldReduceMotion,
    })),
  );
  const {selectedLevel, is3DView, isDotShown, shouldReduceMotion} = screen;
  const live = useStore(map.live.position);
  const {isReevaluatingShown} = useLiveStatus(map);
  const state = useStore(map.route);
  const {userPosition, userLevel, isOutdoors, route} = state;
  // The two snapping flags are taken out because they steer the position below. The rest only
  // concerns looks.
  const {isSnappedToRoute, isSnappedToCorridor, ...display} = positionDisplay(
    settings.dotStyle,
    settings.mapMatchingMode,
    isRouting(state),
    settings.dotSize,
    settings.dotScreenSize,
    settings.dotMapSize,
  );
  // Recomputed when the position, floor, route, snapping or outdoor state changes. A new heading
  // or accuracy alone keeps the same target position.
  const targetPosition = useMemo(
    () =>
      shownDotPosition(
        userPosition,
        userLevel,
        route,
        isSnappedToRoute,
        isSnappedToCorridor,
        isOutdoors,
      ),
    [userPosition, userLevel, route, isSnappedToRoute, isSnappedToCorridor, isOutdoors],
  );

  const isOnUserFloor = selectedLevel === userLevel;
  // In 2D the halo needs the user's own floor on view: with floor 2 selected and the user on floor
  // 1 it is hidden, while in 3D it stays. Outdoors the user never counts as on a corridor,
  // whatever the snapping says. A null heading means that no cone is drawn.
  const user = {
    targetPosition,
    level: userLevel,
    isOnCorridor: isSnappedToCorridor && !isOutdoors,
    shouldReduceMotion,
    isHaloShown: display.isHaloShown && isDotShown && (is3DView || isOnUserFloor),
    isHaloClipped: display.isHaloClipped,
    accuracyMetres: screen.accuracyMetres,
    isDotShown,
    headingDegrees: display.isConeShown ? screen.headingDegrees : null,
    dotScreenPixels: display.dotScreenPixels,
    dotDiameterMetres: display.dotDiameterMetres,
  };
  // The branch comes after all the hooks, so their order stays the same when the view changes.
  if (is3DView) {
    // Adds the ribbon's gap and thickness to the user's elevation, which puts the dot level with
    // the top of the ribbon instead of inside it.
    const height = state.userElevation + ROUTE_RIBBON_ABOVE_FLOOR + ROUTE_RIBBON_THICKNESS;
    return <UserPosition3D {...user} heightAboveGround={height} />;
  }
  return (
    <UserPosition2D
      {...user}
      isDotDimmed={isUserDotDimmed(selectedLevel, userLevel, isReevaluatingShown)}
      isPulseAreaShown={screen.isLivePositionOn && isDotShown && isOnUserFloor}
      isPulsing={isRecalculatingPulseShown(
        live.liveState.phase,
        live.isScanning,
        isDotShown,
        isOnUserFloor,
        is3DView,
        shouldReduceMotion,
      )}
    />
  );
}
