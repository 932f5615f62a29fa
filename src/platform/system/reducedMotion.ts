import {useSyncExternalStore} from 'react';
import {AccessibilityInfo} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';
import {createListeners} from '../storage/listeners';

const {subscribe, call: changed} = createListeners();
/** Null until the setting changes. */
let isReducedNow: boolean | null = null;

AccessibilityInfo.addEventListener('reduceMotionChanged', isReduced => {
  isReducedNow = isReduced;
  changed();
});

/** Whether the phone itself asks for less motion. */
export function usePhoneReducesMotion(): boolean {
  // The library only knows how it was when the app started, but knows it at once.
  const wasReducedAtStart = useReducedMotion();
  return useSyncExternalStore(subscribe, () => isReducedNow) ?? wasReducedAtStart;
}
