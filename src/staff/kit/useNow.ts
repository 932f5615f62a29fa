import {useIsFocused} from '@react-navigation/native';
import {useEffect, useReducer} from 'react';

const TICK_MILLISECONDS = 10_000;

/** The time in milliseconds. Ages go on growing on a screen that people look at. */
export function useNow(): number {
  const isFocused = useIsFocused();
  const [, tick] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    if (!isFocused) return;
    const timer = setInterval(tick, TICK_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isFocused]);

  return Date.now();
}
