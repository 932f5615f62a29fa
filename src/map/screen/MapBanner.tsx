import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {nameWithoutFloor} from '../../building/roomLabels';
import {bannerContent} from '../../positioning/mapScreenRules';
import {LocationBanner} from './controls/LocationBanner';
import {topRowTop} from './controls/mapControlLayout';
import {isEmergencyRouting, isRouting} from './mapScreenState';
import {routeInstructionText} from './routeLabels';
import type {MapScreenModel} from './useMapScreen';

/** One line on top of the map: the next turn, the selected room, or how live position is doing. */
export function MapBanner({map}: {map: MapScreenModel}) {
  const {screen, route, loading, live} = map;
  const {top} = useSafeAreaInsets();
  const {selectedRoom} = screen.selection;
  const {statusPill, isReevaluatingShown} = live;
  const statusText = loading.isMapReady ? statusPill.text : '';
  const content = bannerContent(
    isRouting(route),
    selectedRoom !== null,
    statusText,
    isReevaluatingShown,
  );
  if (content === 'none') return null;

  const isStatus = content === 'status';
  const place = (isRouting(route) ? route.destinationName : selectedRoom?.name) ?? '';
  return (
    <LocationBanner
      locationName={isStatus ? statusText : nameWithoutFloor(place)}
      isRouting={content === 'route'}
      instructionText={routeInstructionText(route)}
      instructionKind={route.instruction?.kind}
      isEmergency={isEmergencyRouting(route)}
      isBusy={isStatus && statusPill.isBusy}
      isError={isStatus && statusPill.isError}
      onPress={isStatus && statusPill.isError ? live.handleStatusPillTap : undefined}
      top={topRowTop(top)}
    />
  );
}
