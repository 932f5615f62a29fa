import {createContext} from 'react';
import type {StoreApi} from 'zustand/vanilla';
import type {LayerAnchors} from './phoneLayerAnchors';

export const LayerAnchorsContext = createContext<LayerAnchors | null>(null);

/** What layers learn from the source around them. */
export type PhoneSource = {
  id: string;
  /** Lines show up to this share of their length; null without line metrics. */
  shownFraction: StoreApi<number> | null;
};

export const SourceContext = createContext<PhoneSource | null>(null);
