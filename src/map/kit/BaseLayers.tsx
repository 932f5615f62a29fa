import {SymbolLayer} from '@rnmapbox/maps';
import type {BaseLayersProps} from './types';

const VISIBLE = {visibility: 'visible'} as const;
const HIDDEN = {visibility: 'none'} as const;

export function BaseLayers({ids, isVisible}: BaseLayersProps) {
  return ids.map(id => (
    <SymbolLayer key={id} id={id} existing style={isVisible ? VISIBLE : HIDDEN} />
  ));
}
