import {createContext} from 'react';
import type {LayerAnchors} from './phoneLayerAnchors';

export const LayerAnchorsContext = createContext<LayerAnchors | null>(null);

/** What layers learn from the source around them. */
export type PhoneSource = {
  id: string;
  shownFraction: () => number;
  subscribe: (listener: () => void) => () => void;
};

export const SourceContext = createContext<PhoneSource | null>(null);
