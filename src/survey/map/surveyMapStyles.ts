/*
 * Holds the colours, sizes and map expressions with which the survey's layers are drawn. Most
 * expressions are evaluated by the map for each feature, so their property names must match those
 * written where the features are built. Signal colours come from one place, `bandColor`, which
 * turns a level into one of four shades, colourful or grey. In a `case` the first true condition
 * wins, so the order of the conditions is part of the meaning.
 */
import type {Expression, LayerStyle} from '../../map/kit/Layer';
import {FLAT_NAME_STYLE, FLAT_NAME_TEXT, NAME_TEXT_STYLE} from '../../map/scene/rooms/poiStyle';

// Levels in dBm. Each band reaches from its threshold up to the next.
export const STRONG_RSSI = -50;
export const GOOD_RSSI = -60;
/**
 * The weak band has no threshold of its own: it is whatever lies below this one.
 */
export const FAIR_RSSI = -70;

export type SignalShades = {strong: string; good: string; fair: string; weak: string};

export const COLOUR_SHADES: SignalShades = {
  strong: '#2563EB',
  good: '#06B6D4',
  fair: '#F59E0B',
  weak: '#DC2626',
};
/**
 * Without colours, a darker shade means a stronger signal.
 */
export const DARK_SHADES: SignalShades = {
  strong: '#141414',
  good: '#48484A',
  fair: '#8E8E93',
  weak: '#C7C7CC',
};

/** Points around a touch in which a press looks for a surveyed spot. */
export const POINT_TAP_HITBOX = {width: 28, height: 28};
export const PUBLISHED_COLOR = '#7C3AED';
export const ESTIMATE_OPACITY = 0.8;
export const DEAD_ZONE_MARK = '✕';
export const UNSURVEYED_COLOR = '#9A9AA0';

const YELLOW = '#FFC633';
const WHITE = '#FFFFFF';
const DARK = '#141414';

/**
 * The property is used as a condition by itself, so features must carry it as a real boolean.
 */
const IS_SELECTED: Expression = ['get', 'isSelected'];
const hasStatus = (status: string): Expression => ['==', ['get', 'status'], status];

export const signalShades = (isColourful: boolean): SignalShades =>
  isColourful ? COLOUR_SHADES : DARK_SHADES;

export const coveragePointStyle = (isColourful: boolean): LayerStyle => ({
  'circle-radius': ['case', IS_SELECTED, 10, 7],
  'circle-color': ['case', hasStatus('todo'), WHITE, bandColor('strongestRssi', isColourful)],
  'circle-stroke-width': ['case', IS_SELECTED, 3, 2],
  'circle-stroke-color': ['case', IS_SELECTED, YELLOW, hasStatus('todo'), UNSURVEYED_COLOR, WHITE],
  'circle-pitch-alignment': 'map',
});

/**
 * Selection outranks status: a selected point has radius 13 whatever its progress, then come 11
 * for partial, 9 for done and 7 for the rest.
 */
export const SURVEY_POINT_STYLE: LayerStyle = {
  'circle-radius': ['case', IS_SELECTED, 13, hasStatus('partial'), 11, hasStatus('done'), 9, 7],
  'circle-color': ['case', IS_SELECTED, YELLOW, hasStatus('done'), DARK, WHITE],
  'circle-stroke-width': ['case', hasStatus('partial'), 1.5, 2],
  'circle-stroke-color': [
    'case',
    IS_SELECTED,
    WHITE,
    hasStatus('partial'),
    DARK,
    hasStatus('todo'),
    UNSURVEYED_COLOR,
    WHITE,
  ],
  'circle-pitch-alignment': 'map',
};

/**
 * A point that is neither selected, done nor partial gets an empty text. Overlap is allowed so
 * that the map doesn't drop labels of points that stand close together.
 */
export const SURVEY_LABEL_STYLE: LayerStyle = {
  'text-field': [
    'case',
    IS_SELECTED,
    ['get', 'pointNumber'],
    hasStatus('done'),
    '✓',
    hasStatus('partial'),
    ['get', 'partialLabel'],
    '',
  ],
  'text-size': ['case', hasStatus('partial'), 9, 11],
  'text-color': ['case', hasStatus('done'), WHITE, DARK],
  'text-allow-overlap': true,
  'text-ignore-placement': true,
};

export const HIDDEN_LABEL_STYLE: LayerStyle = {...SURVEY_LABEL_STYLE, visibility: 'none'};

export const PUBLISHED_POINT_STYLE: LayerStyle = {
  'circle-radius': 5,
  'circle-color': PUBLISHED_COLOR,
  'circle-stroke-width': 2,
  'circle-stroke-color': WHITE,
  'circle-pitch-alignment': 'map',
};

/**
 * The fill is fully transparent, so only the grey ring is seen.
 */
export const UPLOADED_POINT_STYLE: LayerStyle = {
  'circle-radius': 6,
  'circle-color': WHITE,
  'circle-opacity': 0,
  'circle-stroke-width': 3,
  'circle-stroke-color': UNSURVEYED_COLOR,
  'circle-pitch-alignment': 'map',
};

export const NEW_POINT_STYLE: LayerStyle = {
  'circle-radius': 8,
  'circle-color': WHITE,
  'circle-stroke-width': 3,
  'circle-stroke-color': YELLOW,
  'circle-pitch-alignment': 'map',
};

/** Hardly there, but not nothing: maps find no shapes that they don't draw. */
export const PLACEMENT_TAP_STYLE: LayerStyle = {'fill-color': WHITE, 'fill-opacity': 0.01};

/**
 * Cells that can't be walked on, or are covered already, get a transparent colour instead of being
 * filtered out.
 */
export const GRID_GAP_STYLE: LayerStyle = {
  'fill-color': [
    'case',
    ['all', ['get', 'isWalkable'], ['!', ['get', 'isCovered']]],
    '#8A8A8E',
    'rgba(0, 0, 0, 0)',
  ],
  'fill-opacity': 0.12,
};

export const GRID_LINE_STYLE: LayerStyle = {
  'line-color': DARK,
  'line-opacity': 0.28,
  'line-width': 0.6,
};

/**
 * Keeps cells without an estimate out of the fill, so no band colour is worked out for them.
 */
export const HAS_ESTIMATE_FILTER: Expression = ['==', ['get', 'hasEstimate'], true];

export const estimateFillStyle = (isColourful: boolean): LayerStyle => ({
  'fill-color': bandColor('estimatedRssi', isColourful),
  'fill-opacity': ESTIMATE_OPACITY,
});

export const DEAD_ZONE_MARK_STYLE: LayerStyle = {
  'text-field': DEAD_ZONE_MARK,
  'text-size': 16,
  'text-color': DARK,
  'text-halo-color': WHITE,
  'text-halo-width': 2,
  'text-allow-overlap': true,
  'text-ignore-placement': true,
};

export const ROOM_NAME_STYLE: LayerStyle = {
  ...NAME_TEXT_STYLE,
  ...FLAT_NAME_STYLE,
  'text-field': FLAT_NAME_TEXT,
};

/**
 * Takes the name of the feature property that holds a level in dBm.
 */
function bandColor(property: string, isColourful: boolean): Expression {
  const {strong, good, fair, weak} = signalShades(isColourful);
  // A step gives the last shade whose threshold has been reached, so thresholds must rise from -70
  // to -50. The level is rounded first: -60.4 becomes -60 and counts as good, while -60.6 becomes
  // -61 and is fair.
  return [
    'step',
    ['round', ['get', property]],
    weak,
    FAIR_RSSI,
    fair,
    GOOD_RSSI,
    good,
    STRONG_RSSI,
    strong,
  ];
}
