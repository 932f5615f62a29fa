import {useContext, useLayoutEffect} from 'react';
import {SourceIdContext, useScene} from './browser/browserMap';
import type {LayerProps} from './Layer';
import {useUnchanged} from './useUnchanged';

export function Layer(layer: LayerProps) {
  const scene = useScene();
  const surroundingSource = useContext(SourceIdContext);
  const source = layer.source ?? surroundingSource;
  const {id, type, sourceLayer, minZoom, maxZoom} = layer;
  const filter = useUnchanged(layer.filter);
  const style = useUnchanged(layer.style);

  useLayoutEffect(() => {
    if (source === undefined) throw new Error(`Layer ${id} has no source`);
    scene.putLayer({id, type, source, sourceLayer, filter, minZoom, maxZoom, style});
  }, [scene, id, type, source, sourceLayer, filter, minZoom, maxZoom, style]);

  useLayoutEffect(() => () => scene.removeLayer(id), [scene, id]);

  return null;
}
