/*
 * Prepares the label points of all floors once, when the module loads, and adds level, height and
 * name zooms to each. The two lookups read that shared list and compute no geometry.
 */
import {FLOORS, type Floor} from '../../../building/floors';
import type {Position} from '../../../building/geometry';
import type {Feature, Layer, Point} from '../../../building/layers';
import {type LabelPointFeature, roomLabelPoints} from '../../../building/roomLabels';
import {ELEVATION_ABOVE_ROOF, ROOM_TOP_ABOVE_FLOOR} from '../sceneStyle';
import {nameZooms} from './nameZoom';

export type FloorLabelPoint = Feature<
  Point,
  LabelPointFeature['properties'] & {
    /** Metres above ground at which the room's raised symbols float. */
    labelHeight: number;
  } & ReturnType<typeof nameZooms>
>;

/** The label points of every floor: changing floors filters them and builds nothing anew. */
export const ALL_FLOOR_LABEL_POINTS: Layer<Point, FloorLabelPoint['properties']> = {
  type: 'FeatureCollection',
  features: FLOORS.flatMap(raisedLabelPoints),
};

/**
 * Each call makes a new collection around the same features, even for the same level. An unknown
 * level gives an empty one.
 */
export const floorLabelPoints = (level: number) => ({
  ...ALL_FLOOR_LABEL_POINTS,
  features: ALL_FLOOR_LABEL_POINTS.features.filter(({properties}) => properties.level === level),
});

/**
 * Must remain a function declaration, since the constant above calls it while the module loads.
 * Each label's room_id has to occur among the floor's features: nameZooms walks the outline
 * without a check. Ring 0 is the outer wall.
 */
function raisedLabelPoints({level, baseHeight, data}: Floor): FloorLabelPoint[] {
  const outlines = new Map(
    data.features.map(({properties, geometry}) => [
      properties.room_id,
      geometry.coordinates[0] as Position[],
    ]),
  );
  return roomLabelPoints(data).features.map(({properties, ...feature}) => ({
    ...feature,
    properties: {
      ...properties,
      ...nameZooms(properties, outlines.get(properties.room_id)!, feature.geometry.coordinates),
      level,
      labelHeight:
        baseHeight + (properties.elevation ?? 0) + ROOM_TOP_ABOVE_FLOOR + ELEVATION_ABOVE_ROOF,
    },
  }));
}

/**
 * Names may repeat on other floors, so both values must match. The first match wins, and none
 * gives undefined.
 */
export const findLabelPoint = (level: number, roomName: string): FloorLabelPoint | undefined =>
  ALL_FLOOR_LABEL_POINTS.features.find(
    ({properties}) => properties.level === level && properties.name === roomName,
  );
