import {createContext, useContext} from 'react';
import {useStore} from 'zustand';
import {createStore, type StoreApi} from 'zustand/vanilla';

/** Holds the camera's zoom for what is placed on the map. */
export const createMapZoom = (zoomLevel: number) => createStore(() => ({zoomLevel}));
export type MapZoom = StoreApi<{zoomLevel: number}>;

const ORDINARY_ZOOM = 19;
export const MapZoomContext = createContext(createMapZoom(ORDINARY_ZOOM));

/**
 * The zoom of the map around a component, rounded down to steps: for what the map libraries can't
 * work out by themselves. The component redraws when the camera passes a step.
 */
export function useMapZoom(stepsPerLevel: number) {
  const zoom = useContext(MapZoomContext);
  return useStore(zoom, ({zoomLevel}) => Math.floor(zoomLevel * stepsPerLevel) / stepsPerLevel);
}
