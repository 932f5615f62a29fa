import {useEffect} from 'react';
import {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {FLOOR_SPRING} from '../mapControlAnimations';

export const ENTRANCE_START_SCALE = 0.4;

/** Style of a pill that springs up where it stands; it is opaque halfway. */
export function useEntrance() {
  const entrance = useSharedValue(0);
  useEffect(() => entrance.set(withSpring(1, FLOOR_SPRING)), [entrance]);
  return useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.max(0, 2 * entrance.get())),
    transform: [{scale: ENTRANCE_START_SCALE + (1 - ENTRANCE_START_SCALE) * entrance.get()}],
  }));
}
