import {CircleLayer, FillExtrusionLayer, FillLayer, LineLayer, SymbolLayer} from '@rnmapbox/maps';
import {
  type ComponentType,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import {LayerAnchorsContext, SourceContext} from './phone/phoneMap';
import {phoneStyle} from './phone/phoneStyle';
import type {LayerProps, LayerType} from './types';
import {useUnchanged} from './useUnchanged';

const COMPONENTS = {
  fill: FillLayer,
  line: LineLayer,
  circle: CircleLayer,
  symbol: SymbolLayer,
  'fill-extrusion': FillExtrusionLayer,
} as unknown as Record<LayerType, ComponentType<Record<string, unknown>>>;

export function Layer({id, type, source, sourceLayer, minZoom, maxZoom, ...props}: LayerProps) {
  const filter = useUnchanged(props.filter);
  const style = useUnchanged(props.style);
  const place = useLayerPlace(id);
  const surroundingSource = useContext(SourceContext);
  const shownFraction = useShownFraction(type === 'line' && source === undefined);
  const nativeStyle = useMemo(
    () => ({
      ...phoneStyle(type, style),
      ...(shownFraction < 1 && {lineTrimOffset: [shownFraction, 1]}),
    }),
    [type, style, shownFraction],
  );

  if (place === null) return null;
  const NativeLayer = COMPONENTS[type];
  return (
    <NativeLayer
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
    setPlace({below: anchors.add(id)});
    return () => anchors.remove(id);
  }, [anchors, id]);
  return place;
}

function useShownFraction(isLine: boolean) {
  const source = useContext(SourceContext);
  const isTrimmed = isLine && source !== null;
  return useSyncExternalStore(
    isTrimmed ? source.subscribe : subscribeToNothing,
    isTrimmed ? source.shownFraction : always1,
  );
}

const subscribeToNothing = () => () => {};
const always1 = () => 1;
