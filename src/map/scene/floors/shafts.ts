import {findFloor, floorBaseHeight, TYPICAL_FLOOR_HEIGHT} from '../../../building/floors';
import type {Feature, Layer, RoomProperties, Shape} from '../../../building/layers';

type ShaftProperties = {
  part: 'shaft' | 'floor-line';
  category: 'fire-exit' | 'lift';
  /** Metres above the base of level 1. */
  base: number;
  top: number;
};

const LOWEST_MISSING_LEVEL = 3;
export const HIGHEST_MISSING_LEVEL = 16;
const FLOOR_LINE_THICKNESS = 0.15;

const SHAFT_BASE = floorBaseHeight(2) + TYPICAL_FLOOR_HEIGHT;
const SHAFT_TOP = floorBaseHeight(17);

/**
 * The floors between 2 and 17 aren't mapped. The stairs and lifts that cross them are drawn as
 * shafts, with a line for each missing floor.
 */
export const SHAFTS: Layer<Shape, ShaftProperties> = {
  type: 'FeatureCollection',
  features: findFloor(17).data.features.flatMap(shaftThrough),
};

function shaftThrough({
  properties: {category},
  geometry,
}: Feature<Shape, RoomProperties>): Feature<Shape, ShaftProperties>[] {
  if (category !== 'fire-exit' && category !== 'lift') return [];
  const piece = (part: ShaftProperties['part'], base: number, top: number) => ({
    type: 'Feature' as const,
    properties: {part, category, base, top},
    geometry,
  });

  const pieces = [piece('shaft', SHAFT_BASE, SHAFT_TOP)];
  for (let level = LOWEST_MISSING_LEVEL; level <= HIGHEST_MISSING_LEVEL; level++) {
    const base = SHAFT_BASE + (level - LOWEST_MISSING_LEVEL) * TYPICAL_FLOOR_HEIGHT;
    pieces.push(piece('floor-line', base, base + FLOOR_LINE_THICKNESS));
  }
  return pieces;
}
