import {useEffect, useRef, useState} from 'react';
import {useMapCamera} from '../../kit/mapCamera';
import type {SourceHandle} from '../../kit/Source';
import {createDashedSource} from './dashes';
import {createLineTrace, type TracedLine, type TraceTarget} from './lineTrace';

/** Traces a line on the source that gets the returned reference; the source needs line metrics. */
export function useLineTrace(line: TracedLine) {
  const source = useRef<SourceHandle>(null);
  useTrace(line, () => source.current);
  return source;
}

/** Between two steps a dash is at most a twentieth longer or shorter than it should be. */
const ZOOM_STEPS = 8;

/** Traces a dashed line on the source that gets the returned reference. */
export function useDashedLineTrace(line: TracedLine) {
  const source = useRef<SourceHandle>(null);
  const [dashes] = useState(() => createDashedSource(() => source.current));
  const zoomLevel = useMapCamera(camera => Math.round(camera.zoomLevel * ZOOM_STEPS) / ZOOM_STEPS);
  useEffect(() => dashes.setZoom(zoomLevel), [dashes, zoomLevel]);
  useTrace(line, () => dashes);
  return source;
}

function useTrace({coordinates, isTracedIn, whole}: TracedLine, source: () => TraceTarget | null) {
  const [trace] = useState(() => createLineTrace(source));
  useEffect(
    () => trace.show({coordinates, isTracedIn, whole}),
    [trace, coordinates, isTracedIn, whole],
  );
  useEffect(() => trace.stop, [trace]);
}
