import {MarkerView, PointAnnotation} from '@rnmapbox/maps';
import type {ReactElement} from 'react';
import type {MapPlacedViewProps} from './types';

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
