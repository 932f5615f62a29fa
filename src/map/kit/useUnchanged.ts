import {useRef} from 'react';

/** The earlier object for as long as it says the same, so that equal styles don't cross to the map. */
export function useUnchanged<T>(value: T): T {
  const kept = useRef(value);
  if (kept.current !== value && JSON.stringify(kept.current) !== JSON.stringify(value)) {
    kept.current = value;
  }
  return kept.current;
}
