import {useEffect, useRef, useState} from 'react';
import {Dimensions} from 'react-native';
import {useStore} from 'zustand';
import {useAuth} from '../../account/AuthProvider';
import {SHOW_DEBUG_TOOLS} from '../../base/config';
import {useShouldReduceMotion} from '../../base/preferences';
import type {RouteState} from '../../building/routes/routeState';
import {isMapToolsShown} from '../controls/options/isMapToolsShown';
import {useDebugTools} from '../controls/options/useDebugTools';
import {useLocationPermission} from '../controls/useLocationPermission';
import {useMapLoading} from '../controls/useMapLoading';
import type {MapHandle} from '../kit/MapView';
import {type MapSettings, useMapSettings} from '../settings/mapSettings';
import {createMapRules, type MapRules} from './mapRules';
import type {MapScreenState} from './mapScreenState';
import type {DebugTools, LocationPermission, MapLoading} from './types';
import {type MapLivePosition, useMapLivePosition} from './useMapLivePosition';

/** Everything that the parts of the map screen show and call. */
export type MapScreenModel = MapScreenBase & {live: MapLivePosition};

export type MapScreenBase = {
  rules: MapRules;
  screen: MapScreenState;
  route: RouteState;
  settings: MapSettings;
  loading: MapLoading;
  debug: DebugTools;
  permission: LocationPermission;
  areMapToolsShown: boolean;
  shouldReduceMotion: boolean;
  mapHandle: React.RefObject<MapHandle | null>;
};

export function useMapScreen(): MapScreenModel {
  const base = useMapScreenBase();
  return {...base, live: useMapLivePosition(base)};
}

function useMapScreenBase(): MapScreenBase {
  const mapHandle = useRef<MapHandle>(null);
  const settings = useMapSettings();
  const shouldReduceMotion = useShouldReduceMotion();
  const surroundings = useRef({
    areNamesFlat: settings.areNamesFlat,
    areToolsShown: false,
    isGpsHandoffTested: false,
    shouldReduceMotion,
  });
  const [rules] = useState(() =>
    createMapRules({
      moveCamera: move => mapHandle.current?.moveCamera(move),
      viewHeight: () => Dimensions.get('window').height,
      settings: () => surroundings.current,
    }),
  );
  useEffect(() => rules.close, [rules]);
  const screen = useStore(rules.screen);
  const route = useStore(rules.route);

  const {accountRole, role} = useAuth();
  const areMapToolsShown = isMapToolsShown(accountRole, role, SHOW_DEBUG_TOOLS);
  const debug = useDebugTools(route.moveUser, rules.camera.lastCamera, areMapToolsShown);
  useEffect(() => {
    surroundings.current = {
      areNamesFlat: settings.areNamesFlat,
      areToolsShown: debug.areToolsShown,
      isGpsHandoffTested: debug.isGpsHandoffTested,
      shouldReduceMotion,
    };
  });

  return {
    rules,
    screen,
    route,
    settings,
    loading: useMapLoading(),
    debug,
    permission: useLocationPermission(),
    areMapToolsShown,
    shouldReduceMotion,
    mapHandle,
  };
}
