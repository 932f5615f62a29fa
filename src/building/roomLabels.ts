import type {Position} from './geometry';
import type {Feature, Layer, Point, RoomProperties, RoomsLayer, Shape} from './layers';
import {farthestFromOutline} from './roomElevations';

export type LabelPointFeature = Feature<Point, RoomProperties & {label: string; icon: string}>;

/** One point a room, with its short name and its icon. */
export function roomLabelPoints(rooms: RoomsLayer): Layer<Point, LabelPointFeature['properties']> {
  const features = rooms.features.flatMap(({properties, geometry}): LabelPointFeature[] => {
    if (geometry.type !== 'Polygon') return [];
    const label = nameWithoutFloor(properties.name ?? '');
    const coordinates = roomLabelPoint(properties, geometry);
    return [
      {
        type: 'Feature',
        properties: {...properties, label, icon: iconFor(properties.category, label)},
        geometry: {type: 'Point', coordinates},
      },
    ];
  });
  return {type: 'FeatureCollection', features};
}

export function roomLabelPoint(properties: {label_point?: Position}, geometry: Shape): Position {
  if (properties.label_point) return properties.label_point;
  return farthestFromOutline(
    geometry.type === 'Polygon' ? geometry.coordinates : geometry.coordinates[0],
  );
}

/** "17F Hallway A" is "Hallway A" to somebody who stands on floor 17. */
export const nameWithoutFloor = (name: string) => name.replace(/^\d+F /, '');

function iconFor(category: string | undefined, label: string): string {
  if (category !== 'washroom') return category ?? 'other';
  if (label.startsWith('Female')) return 'washroom-female';
  if (label.startsWith('Male')) return 'washroom-male';
  return 'washroom';
}
