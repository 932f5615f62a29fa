import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {nameWithoutFloor} from '../../building/roomLabels';
import {LocationBanner} from '../controls/banner/LocationBanner';
import {PillExit} from '../controls/banner/PillExit';
import {topRowTop} from '../controls/mapControlLayout';
import {bannerContent} from './mapScreenRules';
import {isEmergencyRouting, isRouting} from './mapScreenState';
import {routeInstructionText} from './routeLabels';
import type {MapScreenModel} from './useMapScreen';

const PLACE_UNKNOWN_TEXT = 'Tap to find your position';

/** One line on top of the map: the next turn, the selected room, or how live position is doing. */
export function MapBanner({map}: {map: MapScreenModel}) {
  const {screen, route, loading, live} = map;
  const {top} = useSafeAreaInsets();
  const {selectedRoom} = screen.selection;
  const isEmergency = isEmergencyRouting(route);
  // Turns that start where the user may not be would send them the wrong way.
  const isLost = isEmergency && screen.isPlaceGuessed && !route.hasArrived;
  const status = isLost ? lostStatus(map) : live.statusPill;
  const statusText = loading.isMapReady ? status.text : '';
  const content = bannerContent(
    isRouting(route),
    selectedRoom !== null,
    statusText,
    isLost || live.isReevaluatingShown,
  );

  const isStatus = content === 'status';
  const place = (isRouting(route) ? route.destinationName : selectedRoom?.name) ?? '';
  const handleStatusTap = isLost ? () => findPosition(map) : live.handleStatusPillTap;
  return (
    <PillExit>
      {content !== 'none' && (
        <LocationBanner
          locationName={isStatus ? statusText : nameWithoutFloor(place)}
          isRouting={content === 'route'}
          instructionText={routeInstructionText(route)}
          instructionKind={route.instruction?.kind}
          isEmergency={isEmergency}
          isBusy={isStatus && status.isBusy}
          isError={isStatus && status.isError}
          onPress={isStatus && status.isError ? handleStatusTap : undefined}
          top={topRowTop(top)}
        />
      )}
    </PillExit>
  );
}

const lostStatus = ({live: {statusPill}}: MapScreenModel) =>
  statusPill.text ? statusPill : {text: PLACE_UNKNOWN_TEXT, isBusy: false, isError: true};

/** Takes the next step that is missing: the permission, live position, or what ails it. */
function findPosition({permission, screen, live}: MapScreenModel) {
  if (!permission.isGranted) permission.handleAllow();
  else if (!screen.isLivePositionOn) live.handleToggleLivePosition();
  else live.handleStatusPillTap();
}
