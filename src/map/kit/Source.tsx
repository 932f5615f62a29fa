import {ShapeSource, VectorSource} from '@rnmapbox/maps';
import type {Feature, FeatureCollection} from 'geojson';
import {
  type ComponentProps,
  type ReactElement,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {PixelRatio} from 'react-native';
import {createStore} from 'zustand/vanilla';
import {DEFAULT_HITBOX, type Hitbox} from './hitbox';
import type {MapPosition} from './MapView';
import {type PhoneSource, SourceContext} from './phone/phoneMap';

export type SourcePress = {
  /** The topmost first. */
  features: Feature[];
  coordinates: MapPosition;
};

/** For what changes at every frame: it reaches the map without redrawing a component. */
export type SourceHandle = {
  setData(data: Feature | FeatureCollection): void;
  /** Shows lines from their start to this share of their length, 0 to 1. Needs `hasLineMetrics`. */
  setShownFraction(fraction: number): void;
};

export type SourceProps = {
  ref?: Ref<SourceHandle>;
  id: string;
  /** Compared by identity: the same object never crosses to the map again. */
  data?: Feature | FeatureCollection;
  /** The address of a vector tileset, in place of data. */
  url?: string;
  /** How far shapes may be simplified, in pixels; 0 keeps every point. */
  tolerance?: number;
  /** Lines know how far along a point lies: for `line-gradient` and `setShownFraction`. */
  hasLineMetrics?: boolean;
  /** Size in points of the area around a touch that counts as a hit. */
  hitbox?: Hitbox;
  /** A press goes to the topmost source that takes presses, else to the map. */
  onPress?: (press: SourcePress) => void;
  children?: ReactNode;
};

const EMPTY: FeatureCollection = {type: 'FeatureCollection', features: []};

export function Source({
  ref,
  id,
  data,
  url,
  tolerance,
  hasLineMetrics,
  hitbox = DEFAULT_HITBOX,
  onPress,
  children,
}: SourceProps) {
  // What a handle sets lasts until the data given from outside changes.
  const [latest, setLatest] = useState({given: data, shown: data});
  const shown = latest.given === data ? latest.shown : data;
  const [source] = useState(
    (): PhoneSource => ({id, shownFraction: hasLineMetrics ? createStore(() => 1) : null}),
  );
  const givenData = useRef(data);
  givenData.current = data;

  useImperativeHandle(
    ref,
    () => ({
      setData: next => setLatest({given: givenData.current, shown: next}),
      setShownFraction: fraction => source.shownFraction?.setState(fraction),
    }),
    [source],
  );

  const press = {
    // On Android the library measures it in the screen's own pixels. Taken away again, it would crash
    // the app.
    hitbox: {
      width: hitbox.width * PixelRatio.get(),
      height: hitbox.height * PixelRatio.get(),
    },
    onPress:
      onPress &&
      (({features, coordinates}: Parameters<NativePress>[0]) =>
        onPress({features, coordinates: [coordinates.longitude, coordinates.latitude]})),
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
