import {createContext, useContext} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import type {MapCamera} from './MapView';

/** With the height of the map's view in points, 0 until it is laid out. */
export type MapViewpoint = MapCamera & {viewHeight: number};

/** Where a map's camera is, for what is placed on the map. */
export const createCameraStore = (camera: MapCamera) =>
  createStore((): MapViewpoint => ({...camera, viewHeight: 0}));

export const CameraContext = createContext(
  createCameraStore({centerCoordinate: [0, 0], zoomLevel: 19, pitch: 0, heading: 0}),
);

/**
 * For what the map libraries can't work out from the camera by themselves. The component redraws
 * when the selected value changes: select steps, not what changes at every frame.
 */
export const useMapCamera = <T>(select: (camera: MapCamera) => T): T =>
  useStore(useContext(CameraContext), select);
