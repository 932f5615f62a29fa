import {createSlide, type SlideAim} from '../../scene/user/dotMotion';
import {shownDotPosition} from '../../scene/user/shownDotPosition';
import {savedMapMatching} from '../../settings/mapSettings';
import {dotSnapping} from '../../settings/positionDisplay';
import {isRouting, type MapScreenParts} from '../mapScreenState';

/** Leads the user's dot to where the user is, along the lines that people walk on. */
export function createDotControl(parts: MapScreenParts) {
  const slide = createSlide(dotAim(parts).position);
  return {
    position: slide.position,
    /** Called with every change of the route's state. */
    follow: () => slide.slideTo(dotAim(parts)),
    close: slide.stop,
  };
}

function dotAim({screen, route}: MapScreenParts): SlideAim {
  const state = route.getState();
  const {userPosition, userLevel, isOutdoors} = state;
  const snapping = dotSnapping(savedMapMatching(), isRouting(state));
  return {
    position: shownDotPosition(
      userPosition,
      userLevel,
      state.route,
      snapping.isSnappedToRoute,
      snapping.isSnappedToCorridor,
      isOutdoors,
    ),
    level: userLevel,
    isOnCorridor: snapping.isSnappedToCorridor && !isOutdoors,
    shouldReduceMotion: screen.getState().shouldReduceMotion,
  };
}
