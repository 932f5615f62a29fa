import {MarkerView, PointAnnotation} from '@rnmapbox/maps';
import type {ReactElement, ReactNode} from 'react';
import type {MapPosition} from './MapView';

export type MapPlacedViewProps = {
  id: string;
  /** The view's middle stands here. */
  at: MapPosition;
  isDraggable?: boolean;
  onDragEnd?: (at: MapPosition) => void;
  children: ReactNode;
};

export function MapPlacedView({id, at, isDraggable, onDragEnd, children}: MapPlacedViewProps) {
  const content = children as ReactElement;
  if (isDraggable) {
    return (
      <PointAnnotation
        id={id}
        coordinate={[...at]}
        draggable
        onDragEnd={({geometry}) => onDragEnd?.(geometry.coordinates)}
      >
        {content}
      </PointAnnotation>
    );
  }
  return (
    <MarkerView coordinate={[...at]} allowOverlap allowOverlapWithPuck pointerEvents="none">
      {content}
    </MarkerView>
  );
}
