import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';
import {emergencyStorage} from '../../emergency/alerts/emergencyStorage';
import {isEmergencyRouteRunning, takeRouteEnd} from '../../emergency/emergencyRoute';
import type {MapRouteParams} from '../../routes';
import type {LocationPermission} from '../controls/useLocationPermission';
import type {MapRules} from './mapRules';
import {isEmergencyRouting} from './mapScreenState';

/** The screen's own entrance runs smoother without a map coming up in it. */
const MAP_VIEW_DELAY = 100;

/** Does what other screens ask of the map. True once the map view is there. */
export function useMapRequests(
  map: MapRules,
  permission: LocationPermission,
  params: MapRouteParams | undefined,
): boolean {
  const [isMapViewMounted, setIsMapViewMounted] = useState(false);
  const {isChecked, isGranted} = permission;

  const wasRefused = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once, and when the permission comes
  useLayoutEffect(() => {
    if (!isChecked) return;
    const isRouteAtOnce =
      isEmergencyRouting(map.route.getState()) || isRouteAsked(params) || isEmergencyRouteRunning();
    // Nothing may cover the way out. Who allows it on the way wants to be seen at once.
    if (isRouteAtOnce && !isGranted) permission.handleNotNow();
    if (isRouteAtOnce && isGranted && wasRefused.current) map.consent.allowOnWayOut();
    else map.consent.offer(isGranted, isRouteAtOnce);
    wasRefused.current = !isGranted;
  }, [isChecked, isGranted]);

  useEffect(() => {
    const timer = setTimeout(() => setIsMapViewMounted(true), MAP_VIEW_DELAY);
    return () => clearTimeout(timer);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each request counts once, by its time
  useEffect(() => {
    if (!isMapViewMounted) return;
    const {emergency, rooms} = map;
    // The route of an earlier emergency goes on, unless the user now asks for another.
    if (!isRouteAsked(params)) emergency.resumeSavedRoute();
    if (!params) return;
    const {roomName, level, shouldRoute, evacuationKind} = params;
    if (evacuationKind) emergency.routeStraightToEvacuation(evacuationKind);
    else if (shouldRoute) emergency.routeStraightTo(roomName, level);
    else rooms.showSearchedRoom(roomName, level);
  }, [isMapViewMounted, params?.searchedAt]);

  useFocusEffect(
    useCallback(() => {
      // The emergency may be ended on another screen, or by the responders.
      const check = () => {
        if (takeRouteEnd() && isEmergencyRouting(map.route.getState())) map.routes.endRoute();
      };
      check();
      return emergencyStorage.subscribe(check);
    }, [map]),
  );
  return isMapViewMounted;
}

const isRouteAsked = (params: MapRouteParams | undefined) =>
  params?.evacuationKind !== undefined || params?.shouldRoute === true;
