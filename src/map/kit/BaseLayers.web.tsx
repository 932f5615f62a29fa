import {useLayoutEffect} from 'react';
import type {BaseLayersProps} from './BaseLayers';
import {useScene} from './browser/browserMap';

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
