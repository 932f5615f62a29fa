import {useMemo} from 'react';
import {isUserDotDimmed} from '../../positioning/mapScreenRules';
import {positionDisplay} from '../../positioning/positionDisplay';
import {isRecalculatingPulseShown} from '../scene/RecalculatingPulse';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_THICKNESS} from '../scene/sceneStyle';
import {shownDotPosition} from '../scene/shownDotPosition';
import {UserPosition2D} from '../scene/UserPosition2D';
import {UserPosition3D} from '../scene/UserPosition3D';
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
