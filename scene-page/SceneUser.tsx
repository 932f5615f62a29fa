import {useEffect, useState} from 'react';
import type {RouteState} from '../src/building/routes/routeState';
import {ROUTE_RIBBON_ABOVE_FLOOR, ROUTE_RIBBON_THICKNESS} from '../src/map/scene/sceneStyle';
import {createSlide} from '../src/map/scene/user/dotMotion';
import {shownDotPosition} from '../src/map/scene/user/shownDotPosition';
import {UserPosition2D} from '../src/map/scene/user/UserPosition2D';
import {UserPosition3D} from '../src/map/scene/user/UserPosition3D';
import {DOT_MAP_SIZE_DEFAULT, DOT_SCREEN_SIZE_DEFAULT} from '../src/map/settings/dotSettings';
import type {SceneSettings} from './sceneSettings';

type SceneUserProps = {settings: SceneSettings; route: RouteState};

/** The user's dot. `scene.walkTo(longitude, latitude)` in the browser's console moves it. */
export function SceneUser({settings, route}: SceneUserProps) {
  const {level, is3D, isUserShown, isHaloShown} = settings;
  const {userPosition, userLevel} = route;
  const [walkedTo, setWalkedTo] = useState(userPosition);
  useEffect(() => setWalkedTo(userPosition), [userPosition]);
  useEffect(() => {
    Object.assign(window, {
      scene: {walkTo: (longitude: number, latitude: number) => setWalkedTo([longitude, latitude])},
    });
  }, []);

  const target = shownDotPosition(walkedTo, userLevel, route.route, true, true);
  const [slide] = useState(() => createSlide(target));
  useEffect(() =>
    slide.slideTo({
      position: target,
      level: userLevel,
      isOnCorridor: true,
      shouldReduceMotion: false,
    }),
  );

  const position = {
    position: slide.position,
    level: userLevel,
    isHaloShown: isUserShown && isHaloShown && (is3D || level === userLevel),
    isHaloClipped: true,
    accuracyMetres: null,
    isDotShown: isUserShown,
    headingDegrees: 48,
    dotScreenPixels: DOT_SCREEN_SIZE_DEFAULT,
    dotDiameterMetres: DOT_MAP_SIZE_DEFAULT,
  };
  if (is3D) {
    const heightAboveGround =
      route.userElevation + ROUTE_RIBBON_ABOVE_FLOOR + ROUTE_RIBBON_THICKNESS;
    return <UserPosition3D {...position} heightAboveGround={heightAboveGround} />;
  }
  const isOnUserFloor = level === userLevel;
  return (
    <UserPosition2D
      {...position}
      isDotDimmed={!isOnUserFloor}
      isPulseAreaShown={isUserShown && isOnUserFloor}
      isPulsing={isHaloShown}
    />
  );
}
