import {useEffect, useRef, useState} from 'react';
import {Easing, ReduceMotion, useSharedValue, withTiming} from 'react-native-reanimated';
import {strongFeedback, tapFeedback} from '../../base/preferences';

const TICK_MILLISECONDS = 500;

// How far the hold has come is information, so it's shown also where other motion is reduced.
const FILL = {easing: Easing.linear, reduceMotion: ReduceMotion.Never};
const EMPTY = {duration: 180, easing: Easing.out(Easing.quad), reduceMotion: ReduceMotion.Never};

type Options = {holdDurationMs: number; onTrigger: () => void; onCancel?: () => void};

/**
 * A press that counts only once it has lasted. The clock decides; `fill`, from 0 to 1, just shows
 * how far it is. It triggers once.
 */
export function useHold({holdDurationMs, onTrigger, onCancel}: Options) {
  const [isHolding, setIsHolding] = useState(false);
  const fill = useSharedValue(0);
  const hasTriggered = useRef(false);
  const stopClock = useRef<(() => void) | null>(null);

  useEffect(() => () => stopClock.current?.(), []);

  const trigger = () => {
    if (hasTriggered.current) return;
    hasTriggered.current = true;
    stopClock.current?.();
    setIsHolding(false);
    strongFeedback();
    onTrigger();
  };

  const press = () => {
    if (hasTriggered.current) return;
    stopClock.current?.();
    tapFeedback();
    setIsHolding(true);
    fill.set(withTiming(1, {...FILL, duration: holdDurationMs}));
    const end = setTimeout(trigger, holdDurationMs);
    const ticks = setInterval(tapFeedback, TICK_MILLISECONDS);
    stopClock.current = () => {
      clearTimeout(end);
      clearInterval(ticks);
      stopClock.current = null;
    };
  };

  const release = () => {
    if (stopClock.current === null) return;
    stopClock.current();
    setIsHolding(false);
    fill.set(withTiming(0, EMPTY));
    onCancel?.();
  };

  return {isHolding, fill, press, release, trigger};
}
