import {useEffect} from 'react';
import {useStore} from 'zustand';
import {useShallow} from 'zustand/react/shallow';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_THICKNESS} from '../../scene/sceneStyle';
import {isRecalculatingPulseShown} from '../../scene/user/RecalculatingPulse';
import {UserPosition2D} from '../../scene/user/UserPosition2D';
import {UserPosition3D} from '../../scene/user/UserPosition3D';
import {useMapSettings} from '../../settings/mapSettings';
import {positionDisplay} from '../../settings/positionDisplay';
import type {MapRules} from '../mapRules';
import {isUserDotDimmed, isUserDotShown} from '../mapScreenRules';
import {isRouting} from '../mapScreenState';
import {useLiveStatus} from './liveStatus';

/** The user's dot, in the view of the moment. */
export function MapUser({map}: {map: MapRules}) {
  const settings = useMapSettings();
  const screen = useStore(
    map.screen,
    useShallow(state => ({
      selectedLevel: state.selectedLevel,
      is3DView: state.is3DView,
      isLivePositionOn: state.isLivePositionOn,
      isDotShown: isUserDotShown(state.isLivePositionOn, state.isUserPlaced),
      accuracyMetres: state.accuracyMetres,
      headingDegrees: state.headingDegrees,
      shouldReduceMotion: state.shouldReduceMotion,
    })),
  );
  const {selectedLevel, is3DView, isDotShown, shouldReduceMotion} = screen;
  const live = useStore(map.live.position);
  const {isReevaluatingShown} = useLiveStatus(map);
  const isRoutingNow = useStore(map.route, isRouting);
  const userLevel = useStore(map.route, state => state.userLevel);
  const userElevation = useStore(map.route, state => state.userElevation);
  const display = positionDisplay(
    settings.dotStyle,
    settings.mapMatchingMode,
    isRoutingNow,
    settings.dotSize,
    settings.dotScreenSize,
    settings.dotMapSize,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another setting moves the dot at once
  useEffect(map.dot.follow, [map, settings.mapMatchingMode]);

  const isOnUserFloor = selectedLevel === userLevel;
  const user = {
    position: map.dot.position,
    level: userLevel,
    isHaloShown: display.isHaloShown && isDotShown && (is3DView || isOnUserFloor),
    isHaloClipped: display.isHaloClipped,
    accuracyMetres: screen.accuracyMetres,
    isDotShown,
    headingDegrees: display.isConeShown ? screen.headingDegrees : null,
    dotScreenPixels: display.dotScreenPixels,
    dotDiameterMetres: display.dotDiameterMetres,
  };
  if (is3DView) {
    const height = userElevation + ROUTE_RIBBON_ABOVE_FLOOR + ROUTE_RIBBON_THICKNESS;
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
