import {CAMPUS_MINIMUM_ZOOM_LEVEL, type Position} from '../../../building/geometry';
import type {Layer, Polygon, Shape} from '../../../building/layers';
import {polygonContains} from '../../../building/polygons';
import outline from '../../../data/site/campusOutline.json';
import type {Expression, LayerStyle} from '../../kit/Layer';

const CAMPUS_DIM_COLOR = '#111111';
const CAMPUS_DIM_OPACITY = 0.55;
const CAMPUS_FADE_COLOR = '#EAE6E4';
const CAMPUS_FADE_OPACITY = 1;
const CAMPUS_FADE_METRES = 15;

/** By this figure the fade's widths were chosen; it is about twice the true ground resolution. */
const FADE_METRES_PER_PIXEL_AT_ZOOM_0 = 151500;
const FADE_HIGHEST_ZOOM = 22;

const WORLD_RING: Position[] = [
  [-180, -85],
  [180, -85],
  [180, 85],
  [-180, 85],
  [-180, -85],
];

/** What the map's surroundings look like. */
export type CampusFocusState = {
  isDimShown: boolean;
  isFadeShown: boolean;
  areStreetLabelsHidden: boolean;
  isAssemblyAreaShown: boolean;
};

export function campusFocusState(
  isCampusFocused: boolean,
  isCampusFaded: boolean,
  isEmergencyRouting: boolean,
): CampusFocusState {
  return {
    isDimShown: isCampusFocused,
    isFadeShown: isCampusFocused && isCampusFaded,
    areStreetLabelsHidden: isCampusFocused,
    isAssemblyAreaShown: isEmergencyRouting,
  };
}

/** The whole world but for the campus. */
export const CAMPUS_DIM_SHAPE = campusDimShape(outline as unknown as Layer<Shape, unknown>);

export function campusDimShape(campus: Layer<Shape, unknown>): Layer<Polygon, object> {
  const outlines = campus.features.flatMap(({geometry}) => {
    if (geometry.type === 'Polygon') return [geometry.coordinates[0]];
    return geometry.type === 'MultiPolygon' ? geometry.coordinates.map(([ring]) => ring) : [];
  });
  // A hole within a hole would be filled again: the building stands on the campus grounds.
  const holes = outlines.filter(
    ring =>
      !outlines.some(other => other !== ring && ring.every(at => polygonContains([other], at))),
  );
  const geometry = {type: 'Polygon' as const, coordinates: [WORLD_RING, ...holes]};
  return {type: 'FeatureCollection', features: [{type: 'Feature', properties: {}, geometry}]};
}

export function campusDimStyle(isDimShown: boolean, isFadeShown: boolean): LayerStyle {
  return {
    'fill-color': isFadeShown ? CAMPUS_FADE_COLOR : CAMPUS_DIM_COLOR,
    'fill-opacity': isFadeShown ? CAMPUS_FADE_OPACITY : CAMPUS_DIM_OPACITY,
    visibility: isDimShown ? 'visible' : 'none',
  };
}

/** Softens the edge of the campus by a band that keeps its width on the ground at every zoom. */
export function campusFadeStyle(isFadeShown: boolean): LayerStyle {
  return {
    'line-color': CAMPUS_FADE_COLOR,
    'line-width': groundWidth(2 * CAMPUS_FADE_METRES),
    'line-blur': groundWidth(CAMPUS_FADE_METRES),
    visibility: isFadeShown ? 'visible' : 'none',
  };
}

export const fadePixels = (metres: number, zoom: number) =>
  metres / (FADE_METRES_PER_PIXEL_AT_ZOOM_0 / 2 ** zoom);

const groundWidth = (metres: number): Expression => [
  'interpolate',
  ['exponential', 2],
  ['zoom'],
  ...[CAMPUS_MINIMUM_ZOOM_LEVEL, FADE_HIGHEST_ZOOM].flatMap(zoom => [
    zoom,
    fadePixels(metres, zoom),
  ]),
];
