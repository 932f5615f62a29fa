import type {StyleSpecification} from 'maplibre-gl';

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

const GROUND_COLOR = '#F3F1ED';

/** A plain ground that needs no network. It answers to the same layer ids as the street style. */
export const BASE_STYLE: StyleSpecification = {
  version: 8,
  sources: {places: {type: 'geojson', data: {type: 'FeatureCollection', features: []}}},
  layers: [
    {id: 'land', type: 'background', paint: {'background-color': GROUND_COLOR}},
    ...STREET_LABEL_LAYER_IDS.map(id => ({id, type: 'symbol' as const, source: 'places'})),
  ],
};
