import {FLOORS, type Floor} from '../../../building/floors';
import type {Feature, Layer, Point} from '../../../building/layers';
import {type LabelPointFeature, roomLabelPoints} from '../../../building/roomLabels';
import {ELEVATION_ABOVE_ROOF, ROOM_TOP_ABOVE_FLOOR} from '../sceneStyle';

export type FloorLabelPoint = Feature<
  Point,
  LabelPointFeature['properties'] & {
    /** Metres above ground at which the room's raised symbols float. */
    labelHeight: number;
  }
>;

/** The label points of every floor: changing floors filters them and builds nothing anew. */
export const ALL_FLOOR_LABEL_POINTS: Layer<Point, FloorLabelPoint['properties']> = {
  type: 'FeatureCollection',
  features: FLOORS.flatMap(raisedLabelPoints),
};

function raisedLabelPoints({level, baseHeight, data}: Floor): FloorLabelPoint[] {
  return roomLabelPoints(data).features.map(({properties, ...feature}) => ({
    ...feature,
    properties: {
      ...properties,
      level,
      labelHeight:
        baseHeight + (properties.elevation ?? 0) + ROOM_TOP_ABOVE_FLOOR + ELEVATION_ABOVE_ROOF,
    },
  }));
}

export const findLabelPoint = (level: number, roomName: string): FloorLabelPoint | undefined =>
  ALL_FLOOR_LABEL_POINTS.features.find(
    ({properties}) => properties.level === level && properties.name === roomName,
  );
