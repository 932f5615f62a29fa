import {useEffect} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {useShallow} from 'zustand/react/shallow';
import {nameWithoutFloor} from '../../building/roomLabels';
import type {RouteState} from '../../building/routes/routeState';
import {say} from '../../platform/system/say';
import {LocationBanner} from '../controls/banner/LocationBanner';
import {PillExit} from '../controls/banner/PillExit';
import {topRowTop} from '../controls/mapControlLayout';
import {PLACE_UNKNOWN_TEXT, useLiveStatus} from './live/liveStatus';
import type {MapRules} from './mapRules';
import {bannerContent} from './mapScreenRules';
import {isEmergencyRouting, isRouting} from './mapScreenState';
import {routeInstructionText} from './routes/routeLabels';
import {sayTurns} from './routes/spokenTurns';

const PLACE_UNKNOWN_STATUS = {text: PLACE_UNKNOWN_TEXT, isBusy: false, isError: true};

type Props = {map: MapRules; isMapReady: boolean};

/** One line on top of the map: the next turn, the selected room, or how live position is doing. */
export function MapBanner({map, isMapReady}: Props) {
  const {top} = useSafeAreaInsets();
  const live = useLiveStatus(map);
  const isPlaceGuessed = useStore(map.screen, state => state.isPlaceGuessed);
  const roomName = useStore(map.screen, ({selection}) => selection.selectedRoom?.name);
  const route = useStore(map.route, useShallow(shownRoute));
  // Turns that start where the user may not be, or never change, would send them the wrong way.
  const isLost = route.isEmergency && !route.hasArrived && (isPlaceGuessed || !live.isFollowed);
  const status = isLost && !live.pill.text ? PLACE_UNKNOWN_STATUS : live.pill;
  // The cover of a loading map hides the banner from those who see, but not from screen readers.
  const content = isMapReady
    ? bannerContent(
        route.isRouting,
        roomName !== undefined,
        status.text,
        isLost || live.isReevaluatingShown,
      )
    : 'none';

  const isTurnShown = content === 'route';
  useEffect(() => (isTurnShown ? sayTurns(map.route) : undefined), [map.route, isTurnShown]);
  const problem = isLost && content === 'status' ? status.text : null;
  useEffect(() => {
    if (problem) say(problem);
  }, [problem]);

  const isStatus = content === 'status';
  const place = (route.isRouting ? route.destinationName : roomName) ?? '';
  return (
    <PillExit>
      {content !== 'none' && (
        <LocationBanner
          locationName={isStatus ? status.text : nameWithoutFloor(place)}
          isRouting={content === 'route'}
          instructionText={route.instructionText}
          instructionKind={route.instructionKind}
          isEmergency={route.isEmergency}
          isBusy={isStatus && status.isBusy}
          isError={isStatus && status.isError}
          onPress={isStatus && status.isError ? () => findPosition(map) : undefined}
          top={topRowTop(top)}
        />
      )}
    </PillExit>
  );
}

const shownRoute = (route: RouteState) => ({
  isRouting: isRouting(route),
  isEmergency: isEmergencyRouting(route),
  hasArrived: route.hasArrived,
  destinationName: route.destinationName,
  instructionText: routeInstructionText(route),
  instructionKind: route.instruction?.kind,
});

/** Takes the next step that is missing: live position, which asks for its permission, or what ails it. */
function findPosition({screen, live, consent}: MapRules) {
  if (screen.getState().isLivePositionOn) live.handleStatusPillTap();
  else consent.allowOnWayOut();
}
