import {nameWithoutFloor} from '../../building/roomLabels';
import {ArrivalSheet, EndRouteSheet, RerouteSheet} from '../controls/route/RouteSheets';
import {LivePositionSheets} from './LivePositionSheets';
import {MapOptions} from './MapOptions';
import {sheetOnArrival} from './mapScreenRules';
import {isEmergencyRouting} from './mapScreenState';
import {SafetyQuestion} from './SafetyQuestion';
import type {MapScreenModel} from './useMapScreen';

/** What the map asks and tells, each in a sheet over everything else. */
export function MapSheets({map}: {map: MapScreenModel}) {
  const {rules, screen, route} = map;
  const {routes} = rules;
  const destination = {
    roomName: nameWithoutFloor(route.destinationName ?? ''),
    floorLevel: route.destinationLevel,
  };
  const arrivalSheet = sheetOnArrival(route.hasArrived, isEmergencyRouting(route));
  return (
    <>
      <RerouteSheet
        visible={screen.isRerouteSheetOpen}
        roomName={nameWithoutFloor(route.alternativeName ?? '')}
        floorLevel={route.alternativeLevel}
        onReroute={routes.handleConfirmReroute}
        onKeepRoute={routes.handleKeepRoute}
      />
      <EndRouteSheet
        {...destination}
        visible={screen.isEndRouteSheetOpen}
        onEnd={routes.endRoute}
        onKeepGoing={routes.handleKeepGoing}
      />
      <ArrivalSheet
        {...destination}
        visible={arrivalSheet === 'arrival'}
        onDone={routes.handleFinishArrival}
      />
      <SafetyQuestion map={map} />
      <LivePositionSheets map={map} />
      {map.loading.isMapReady && <MapOptions map={map} />}
    </>
  );
}
