import {createContext, useContext} from 'react';
import type {BrowserScene} from './browserScene';

export const SceneContext = createContext<BrowserScene | null>(null);
export const SourceIdContext = createContext<string | undefined>(undefined);

export function useScene() {
  const scene = useContext(SceneContext);
  if (!scene) throw new Error('Sources, layers and images belong inside a MapView');
  return scene;
}
