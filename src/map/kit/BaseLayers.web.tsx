import {useLayoutEffect} from 'react';
import {useScene} from './browser/browserMap';
import type {BaseLayersProps} from './types';

export function BaseLayers({ids, isVisible}: BaseLayersProps) {
  const {map} = useScene();
  useLayoutEffect(() => {
    for (const id of ids) {
      if (map.getLayer(id)) {
        map.setLayoutProperty(id, 'visibility', isVisible ? 'visible' : 'none');
      }
    }
  }, [map, ids, isVisible]);
  return null;
}
