import {useRef} from 'react';

/** The last value that there was: a dialog keeps its texts while it fades out. */
export function useKept<T>(value: T | null | undefined | false): T | null {
  const kept = useRef<T | null>(null);
  if (value) kept.current = value;
  return kept.current;
}
