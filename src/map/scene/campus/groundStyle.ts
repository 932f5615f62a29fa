import type {StyleSpecification} from 'maplibre-gl';
import campusOutline from '../../../data/site/campusOutline.json';
import outdoorWalkways from '../../../data/site/outdoorWalkways.json';
import {FONT_FAMILY} from '../../../ui/typography';

/** The labels of the street style, which the app hides when the user focuses on the campus. */
export const STREET_LABEL_LAYER_IDS = [
  'building-number-label',
  'road-label',
  'road-number-shield',
  'road-exit-shield',
  'golf-hole-label',
  'waterway-label',
  'natural-line-label',
  'natural-point-label',
  'water-line-label',
  'water-point-label',
  'poi-label',
  'transit-label',
  'airport-label',
  'settlement-subdivision-label',
  'settlement-label',
  'state-label',
  'country-label',
] as const;

const LAND_COLOR = '#F3F1ED';
const GROUNDS_COLOR = '#E9ECDF';
const FIELD_COLOR = '#D6E3C4';
const PATH_COLOR = '#F8F7F1';
const LABEL_COLOR = '#5F6B52';

/** Two metres on the ground, at every zoom. */
const PATH_WIDTH = ['interpolate', ['exponential', 2], ['zoom'], 16, 1.73, 22, 110.9] as const;

/**
 * The campus grounds and their walkways, which need no network. It answers to the same layer ids as
 * the street style.
 */
export const GROUND_STYLE = {
  version: 8,
  sources: {
    grounds: {type: 'geojson', data: campusOutline},
    walkways: {type: 'geojson', data: outdoorWalkways},
  },
  layers: [
    {id: 'land', type: 'background', paint: {'background-color': LAND_COLOR}},
    {id: 'grounds', type: 'fill', source: 'grounds', paint: {'fill-color': GROUNDS_COLOR}},
    {
      id: 'field',
      type: 'fill',
      source: 'walkways',
      filter: ['==', ['geometry-type'], 'Polygon'],
      paint: {'fill-color': FIELD_COLOR},
    },
    {
      id: 'walkways',
      type: 'line',
      source: 'walkways',
      filter: ['==', ['geometry-type'], 'LineString'],
      layout: {'line-cap': 'round', 'line-join': 'round'},
      paint: {'line-color': PATH_COLOR, 'line-width': PATH_WIDTH},
    },
    ...STREET_LABEL_LAYER_IDS.map(streetLabels),
  ],
} as unknown as StyleSpecification;

/** The sports field is the one place around here that has a name; the other layers stay empty. */
function streetLabels(id: string) {
  return {
    id,
    type: 'symbol',
    source: 'walkways',
    filter: id === 'poi-label' ? ['has', 'name'] : ['literal', false],
    layout: {'text-field': ['get', 'name'], 'text-font': [FONT_FAMILY], 'text-size': 13},
    paint: {'text-color': LABEL_COLOR, 'text-halo-color': LAND_COLOR, 'text-halo-width': 1},
  };
}
