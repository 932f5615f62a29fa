import {type RefObject, useEffect, useState} from 'react';
import {Dimensions} from 'react-native';
import {useShouldReduceMotion} from '../../base/preferences';
import type {MapHandle} from '../kit/MapView';
import {createMapRules, type MapRules} from './mapRules';

/** The rules of a map screen, for as long as it exists. */
export function useMapRules(mapHandle: RefObject<MapHandle | null>): MapRules {
  const [map] = useState(() =>
    createMapRules({
      moveCamera: move => mapHandle.current?.moveCamera(move),
      viewHeight: () => Dimensions.get('window').height,
    }),
  );
  useEffect(() => map.close, [map]);

  const shouldReduceMotion = useShouldReduceMotion();
  useEffect(() => map.screen.setState({shouldReduceMotion}), [map, shouldReduceMotion]);
  return map;
}
