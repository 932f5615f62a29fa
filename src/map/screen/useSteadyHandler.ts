import {useCallback, useLayoutEffect, useRef} from 'react';

/** The same function at every render, for components that redraw only when they have to. */
export function useSteadyHandler<Given extends unknown[]>(
  handler: (...given: Given) => void,
): (...given: Given) => void {
  const latest = useRef(handler);
  useLayoutEffect(() => {
    latest.current = handler;
  });
  return useCallback((...given) => latest.current(...given), []);
}
