import {SymbolLayer} from '@rnmapbox/maps';

/** Shows or hides layers that belong to the base map. */
export type BaseLayersProps = {ids: readonly string[]; isVisible: boolean};

const VISIBLE = {visibility: 'visible'} as const;
const HIDDEN = {visibility: 'none'} as const;

export function BaseLayers({ids, isVisible}: BaseLayersProps) {
  return ids.map(id => (
    <SymbolLayer key={id} id={id} existing style={isVisible ? VISIBLE : HIDDEN} />
  ));
}
