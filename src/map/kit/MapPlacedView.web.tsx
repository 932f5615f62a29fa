import type {Marker} from 'maplibre-gl';
import {useEffect, useLayoutEffect, useRef, useState} from 'react';
import {createPortal} from 'react-dom';
import {useScene} from './browser/browserMap';
import {loadMapLibre} from './browser/mapLibre';
import type {MapPlacedViewProps} from './MapPlacedView';

export function MapPlacedView({at, isDraggable, onDragEnd, children}: MapPlacedViewProps) {
  const {map} = useScene();
  const [element] = useState(() => document.createElement('div'));
  const marker = useRef<Marker>(null);
  const latest = useRef({at, onDragEnd});
  latest.current = {at, onDragEnd};

  useEffect(() => {
    let isGone = false;
    loadMapLibre().then(({Marker}) => {
      if (isGone) return;
      const [longitude, latitude] = latest.current.at;
      const placed = new Marker({element, draggable: isDraggable}).setLngLat([longitude, latitude]);
      placed.on('dragend', () => {
        const {lng, lat} = placed.getLngLat();
        latest.current.onDragEnd?.([lng, lat]);
      });
      // Like the phone's, a view that can't be dragged lets touches through to the map.
      if (!isDraggable) element.style.pointerEvents = 'none';
      marker.current = placed.addTo(map);
    });
    return () => {
      isGone = true;
      marker.current?.remove();
      marker.current = null;
    };
  }, [map, element, isDraggable]);

  const [longitude, latitude] = at;
  useLayoutEffect(() => {
    marker.current?.setLngLat([longitude, latitude]);
  }, [longitude, latitude]);

  return createPortal(children, element);
}
