import {useEffect, useRef, useState} from 'react';
import type {SourceHandle} from '../../kit/Source';
import {createLineTrace, type TracedLine} from './lineTrace';

/** Traces a line on the source that gets the returned reference; the source needs line metrics. */
export function useLineTrace({coordinates, isTracedIn, whole}: TracedLine) {
  const source = useRef<SourceHandle>(null);
  const [trace] = useState(() => createLineTrace(() => source.current));
  useEffect(
    () => trace.show({coordinates, isTracedIn, whole}),
    [trace, coordinates, isTracedIn, whole],
  );
  useEffect(() => trace.stop, [trace]);
  return source;
}
