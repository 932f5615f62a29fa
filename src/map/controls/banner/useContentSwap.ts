import {useEffect, useState} from 'react';
import {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

const FIRST_FADE = {delay: 190, duration: 110};
/** The pause, in which the empty pill takes its new size, lies between the two fades. */
const SWAP = {fade: 90, pause: 280};

/** Shows a change of content only once what was there has faded out. */
export function useContentSwap<T extends Record<string, string | boolean | undefined>>(content: T) {
  const [shown, setShown] = useState(content);
  const opacity = useSharedValue(0);

  useEffect(() => {
    opacity.set(withDelay(FIRST_FADE.delay, withTiming(1, {duration: FIRST_FADE.duration})));
  }, [opacity]);

  const contentText = JSON.stringify(content);
  const isOutdated = contentText !== JSON.stringify(shown);
  useEffect(() => {
    if (!isOutdated) return;
    const duration = SWAP.fade;
    opacity.set(
      withSequence(withTiming(0, {duration}), withDelay(SWAP.pause, withTiming(1, {duration}))),
    );
    const timer = setTimeout(() => setShown(JSON.parse(contentText)), SWAP.fade);
    return () => clearTimeout(timer);
  }, [isOutdated, contentText, opacity]);

  return {shown, swapStyle: useAnimatedStyle(() => ({opacity: opacity.get()}))};
}
