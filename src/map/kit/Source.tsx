import {ShapeSource, VectorSource} from '@rnmapbox/maps';
import type {FeatureCollection} from 'geojson';
import {type ComponentProps, type ReactElement, useImperativeHandle, useRef, useState} from 'react';
import {type PhoneSource, SourceContext} from './phone/phoneMap';
import type {SourceProps} from './types';

const EMPTY: FeatureCollection = {type: 'FeatureCollection', features: []};

export function Source({
  ref,
  id,
  data,
  url,
  tolerance,
  hasLineMetrics,
  hitbox,
  onPress,
  children,
}: SourceProps) {
  // What a handle sets lasts until the data given from outside changes.
  const [latest, setLatest] = useState({given: data, shown: data});
  const shown = latest.given === data ? latest.shown : data;
  const [source] = useState(() => createPhoneSource(id));
  const givenData = useRef(data);
  givenData.current = data;

  useImperativeHandle(
    ref,
    () => ({
      setData: next => setLatest({given: givenData.current, shown: next}),
      setShownFraction: source.setShownFraction,
    }),
    [source],
  );

  const press = onPress && {
    hitbox,
    onPress: ({features, coordinates}: Parameters<NativePress>[0]) =>
      onPress({features, coordinates: [coordinates.longitude, coordinates.latitude]}),
  };
  // The map library wants elements only; it finds a source's layers among its direct children.
  const layers = children as ReactElement;
  return (
    <SourceContext value={source}>
      {url === undefined ? (
        <ShapeSource
          id={id}
          shape={shown ?? EMPTY}
          tolerance={tolerance}
          lineMetrics={hasLineMetrics}
          {...press}
        >
          {layers}
        </ShapeSource>
      ) : (
        <VectorSource id={id} url={url} {...press}>
          {layers}
        </VectorSource>
      )}
    </SourceContext>
  );
}

type NativePress = NonNullable<ComponentProps<typeof ShapeSource>['onPress']>;

function createPhoneSource(id: string): PhoneSource & {setShownFraction(next: number): void} {
  let fraction = 1;
  const listeners = new Set<() => void>();
  return {
    id,
    shownFraction: () => fraction,
    subscribe: listener => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    setShownFraction(next) {
      if (next === fraction) return;
      fraction = next;
      for (const listener of listeners) listener();
    },
  };
}
