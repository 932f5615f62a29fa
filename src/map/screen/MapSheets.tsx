/*
 * Gathers the sheets that lie over the map: those of the route, the safety question, live
 * positioning and the options. Each reads from the stores whether it is open, so nothing here
 * decides an order between them. The route sheets stay mounted and are switched through their
 * visible prop, while the options wait until the map is ready.
 */
import {useStore} from 'zustand';
import {nameWithoutFloor} from '../../building/roomLabels';
import {ArrivalSheet, EndRouteSheet, RerouteSheet} from '../controls/route/RouteSheets';
import type {LocationPermission} from '../controls/useLocationPermission';
import {LivePositionSheets} from './live/LivePositionSheets';
import {MapOptions} from './MapOptions';
import type {MapRules} from './mapRules';
import {sheetOnArrival} from './mapScreenRules';
import {isEmergencyRouting} from './mapScreenState';
import {SafetyQuestion} from './routes/SafetyQuestion';

type Props = {map: MapRules; permission: LocationPermission; isMapReady: boolean};

/** What the map asks and tells, each in a sheet over everything else. */
export const MapSheets = ({map, permission, isMapReady}: Props) => (
  <>
    <MapRouteSheets map={map} />
    <SafetyQuestion map={map} />
    <LivePositionSheets map={map} permission={permission} isMapReady={isMapReady} />
    {isMapReady && <MapOptions map={map} />}
  </>
);

/**
 * The answers go to handlers in routes, and no sheet closes itself: it disappears when a handler
 * has changed the store that its visible prop reads.
 */
function MapRouteSheets({map: {screen, route, routes}}: {map: MapRules}) {
  const destinationName = useStore(route, state => state.destinationName);
  // Shared by the end and arrival sheets, so both name the same room and floor. Without a
  // destination the name falls back to an empty string, since these sheets are rendered even while
  // hidden.
  const destination = {
    roomName: nameWithoutFloor(destinationName ?? ''),
    floorLevel: useStore(route, state => state.destinationLevel),
  };
  const alternativeName = useStore(route, state => state.alternativeName);
  // Arrival has no open flag of its own. It follows from the route's state, and an emergency route
  // can lead to another answer than 'arrival', which keeps this sheet closed.
  const isArrivalShown = useStore(
    route,
    state => sheetOnArrival(state.hasArrived, isEmergencyRouting(state)) === 'arrival',
  );
  return (
    <>
      <RerouteSheet
        visible={useStore(screen, state => state.isRerouteSheetOpen)}
        roomName={nameWithoutFloor(alternativeName ?? '')}
        floorLevel={useStore(route, state => state.alternativeLevel)}
        onReroute={routes.handleConfirmReroute}
        onKeepRoute={routes.handleKeepRoute}
      />
      <EndRouteSheet
        {...destination}
        visible={useStore(screen, state => state.isEndRouteSheetOpen)}
        onEnd={routes.endRoute}
        onKeepGoing={routes.handleKeepGoing}
      />
      <ArrivalSheet {...destination} visible={isArrivalShown} onDone={routes.handleFinishArrival} />
    </>
  );
}
