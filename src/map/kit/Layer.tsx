import {CircleLayer, FillExtrusionLayer, FillLayer, LineLayer, SymbolLayer} from '@rnmapbox/maps';
import {type ComponentType, useContext, useLayoutEffect, useMemo, useState} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {LayerAnchorsContext, SourceContext} from './phone/phoneMap';
import {phoneStyle} from './phone/phoneStyle';
import {useUnchanged} from './useUnchanged';

export type LayerType = 'fill' | 'line' | 'circle' | 'symbol' | 'fill-extrusion';

/** An expression of the style specification; its operators are checked by the style tests. */
export type Expression = readonly [string, ...unknown[]];

/**
 * Paint and layout properties together, in the style specification's spelling
 * ("fill-color", "text-field", "symbol-z-offset", "text-opacity-transition").
 */
export type LayerStyle = Readonly<Record<string, unknown>>;

export type LayerProps = {
  /** Its place between the other layers is that of the id in the map's `layerOrder`. */
  id: string;
  type: LayerType;
  /** Left out: the source around this layer. */
  source?: string;
  sourceLayer?: string;
  filter?: Expression;
  /** Shown from this zoom, inclusive. */
  minZoom?: number;
  /** Shown up to this zoom, exclusive. */
  maxZoom?: number;
  style: LayerStyle;
};

const COMPONENTS = {
  fill: FillLayer,
  line: LineLayer,
  circle: CircleLayer,
  symbol: SymbolLayer,
  'fill-extrusion': FillExtrusionLayer,
} as unknown as Record<LayerType, ComponentType<Record<string, unknown>>>;

/** Android keeps each property that a later style doesn't name, so such a style gets a new layer. */
export const Layer = (props: LayerProps) => (
  <NamedLayer key={Object.keys(props.style).sort().join()} {...props} />
);

function NamedLayer({id, type, source, sourceLayer, minZoom, maxZoom, ...props}: LayerProps) {
  const filter = useUnchanged(props.filter);
  const style = useUnchanged(props.style);
  const place = useLayerPlace(id);
  const surroundingSource = useContext(SourceContext);
  const trim = useTrimOffset(type === 'line' && source === undefined);
  const nativeStyle = useMemo(() => ({...phoneStyle(type, style), ...trim}), [type, style, trim]);

  if (place === null) return null;
  const NativeLayer = COMPONENTS[type];
  return (
    <NativeLayer
      // Android crashes when a layer is no longer told what it goes below.
      key={place.below ?? ''}
      id={id}
      sourceID={source ?? surroundingSource?.id}
      sourceLayerID={sourceLayer}
      belowLayerID={place.below}
      filter={filter}
      minZoomLevel={minZoom}
      maxZoomLevel={maxZoom}
      style={nativeStyle}
    />
  );
}

/** Known once the layers that came before are counted, so a layer draws one step after it mounts. */
function useLayerPlace(id: string) {
  const anchors = useContext(LayerAnchorsContext);
  const [place, setPlace] = useState<{below: string | undefined} | null>(null);
  useLayoutEffect(() => {
    if (!anchors) return;
    anchors.add(id, below => setPlace(last => (last?.below === below && last ? last : {below})));
    return () => anchors.remove(id);
  }, [anchors, id]);
  return place;
}

/** The part of a line that doesn't show. A whole line names it too, or an earlier one would stay. */
function useTrimOffset(isLine: boolean) {
  const shownFraction = useContext(SourceContext)?.shownFraction;
  const fraction = useStore(shownFraction ?? WHOLE);
  const isTrimmed = isLine && Boolean(shownFraction);
  return useMemo(
    () => isTrimmed && {lineTrimOffset: fraction < 1 ? [fraction, 1] : [0, 0]},
    [isTrimmed, fraction],
  );
}

const WHOLE = createStore(() => 1);
