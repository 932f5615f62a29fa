import {useIsFocused} from '@react-navigation/native';
import {useEffect, useReducer} from 'react';

/**
 * Draws the component again when its screen gains or loses focus, and at every period while it has
 * it: for what is read from storage. Null stops the period.
 */
export function useRedrawWhileFocused(periodMilliseconds: number | null) {
  const isFocused = useIsFocused();
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    if (!isFocused || periodMilliseconds === null) return;
    const timer = setInterval(redraw, periodMilliseconds);
    return () => clearInterval(timer);
  }, [isFocused, periodMilliseconds]);
}
