import {useContext, useLayoutEffect} from 'react';
import {SourceIdContext, useScene} from './browserMap';
import type {LayerProps} from './types';

export function Layer(layer: LayerProps) {
  const scene = useScene();
  const surroundingSource = useContext(SourceIdContext);
  const source = layer.source ?? surroundingSource;
  const {id, type, sourceLayer, filter, minZoom, maxZoom, style} = layer;

  useLayoutEffect(() => {
    if (source === undefined) throw new Error(`Layer ${id} has no source`);
    scene.putLayer({id, type, source, sourceLayer, filter, minZoom, maxZoom, style});
  }, [scene, id, type, source, sourceLayer, filter, minZoom, maxZoom, style]);

  useLayoutEffect(() => () => scene.removeLayer(id), [scene, id]);

  return null;
}
