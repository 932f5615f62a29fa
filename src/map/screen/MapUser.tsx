import {useMemo} from 'react';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_THICKNESS} from '../scene/sceneStyle';
import {isRecalculatingPulseShown} from '../scene/user/RecalculatingPulse';
import {shownDotPosition} from '../scene/user/shownDotPosition';
import {UserPosition2D} from '../scene/user/UserPosition2D';
import {UserPosition3D} from '../scene/user/UserPosition3D';
import {positionDisplay} from '../settings/positionDisplay';
import {isUserDotDimmed} from './mapScreenRules';
import {isRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

/** The user's dot, in the view of the moment. */
export function MapUser({map}: {map: MapScreenModel}) {
  const {screen, route, settings, live, shouldReduceMotion} = map;
  const {selectedLevel, is3DView, isLivePositionOn} = screen;
  const {userPosition, userLevel, isOutdoors} = route;
  const {isDotShown, positioning} = live;
  const {isSnappedToRoute, isSnappedToCorridor, ...display} = positionDisplay(
    settings.dotStyle,
    settings.mapMatchingMode,
    isRouting(route),
    settings.dotSize,
    settings.dotScreenSize,
    settings.dotMapSize,
  );
  const targetPosition = useMemo(
    () =>
      shownDotPosition(
        userPosition,
        userLevel,
        route.route,
        isSnappedToRoute,
        isSnappedToCorridor,
        isOutdoors,
      ),
    [userPosition, userLevel, route.route, isSnappedToRoute, isSnappedToCorridor, isOutdoors],
  );

  const isOnUserFloor = selectedLevel === userLevel;
  const user = {
    targetPosition,
    level: userLevel,
    isOnCorridor: isSnappedToCorridor && !isOutdoors,
    shouldReduceMotion,
    isHaloShown: display.isHaloShown && isDotShown && (is3DView || isOnUserFloor),
    isHaloClipped: display.isHaloClipped,
    accuracyMetres: positioning.accuracyMetres,
    isDotShown,
    headingDegrees: display.isConeShown ? positioning.headingDegrees : null,
    dotScreenPixels: display.dotScreenPixels,
    dotDiameterMetres: display.dotDiameterMetres,
  };
  if (is3DView) {
    const height = route.userElevation + ROUTE_RIBBON_ABOVE_FLOOR + ROUTE_RIBBON_THICKNESS;
    return <UserPosition3D {...user} heightAboveGround={height} />;
  }
  return (
    <UserPosition2D
      {...user}
      isDotDimmed={isUserDotDimmed(selectedLevel, userLevel, live.isReevaluatingShown)}
      isPulseAreaShown={isLivePositionOn && isDotShown && isOnUserFloor}
      isPulsing={isRecalculatingPulseShown(
        live.phase,
        live.isScanning,
        isDotShown,
        isOnUserFloor,
        is3DView,
        shouldReduceMotion,
      )}
    />
  );
}
