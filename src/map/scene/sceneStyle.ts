/*
 * Holds the colours, opacities, heights and filters that the scenes of a map draw with. The
 * constants go into layer styles as they are, while the expressions are worked out by the map for
 * each feature, from properties such as its category, surface or part. The one function builds its
 * filter anew from what is selected at the moment, so its caller has to pass the result on again
 * after a change.
 */
import {SEATING_SURFACE} from '../../building/roomElevations';
import type {Expression} from '../kit/Layer';

// One look for every map of the app. Heights and lengths are metres.

export const FLOOR_BASE_COLOR = '#E4E4E4';
export const UNSELECTED_FLOOR_COLOR = '#BDBDBD';
export const SELECTED_FLOOR_OPACITY = 0.9;
export const UNSELECTED_FLOOR_OPACITY = 0.12;
export const FLOOR_SLAB_THICKNESS = 0.2;

export const ROOM_FILL_OPACITY = 0.4;
export const ROOM_OUTLINE_COLOR = '#050B09';
export const ROOM_BOTTOM_ABOVE_FLOOR = 0.2;
/**
 * Has to stay above the room's bottom: 0.3 over 0.2 leaves a body 0.1 thick.
 */
export const ROOM_TOP_ABOVE_FLOOR = 0.3;
export const ROOM_HIGHLIGHT_COLOR = '#FFC633';
export const ROOM_HIGHLIGHT_OPACITY = 0.9;
/** Only what lies under the touch itself counts as hit: rooms stand wall to wall. */
export const ROOM_TAP_HITBOX = {width: 1, height: 1};

export const SEATING_COLOR = '#78909C';
export const SEATING_OUTLINE_COLOR = '#455A64';
export const SEATING_LOWEST_ELEVATION = 0.25;
export const SEATING_HIGHEST_ELEVATION = 2.5;
export const SEATING_LOWEST_COLOR = '#B0BEC5';
export const SEATING_HIGHEST_COLOR = '#455A64';

export const SHAFT_OPACITY = 0.12;
export const SHAFT_FLOOR_LINE_OPACITY = 0.3;
export const SHAFT_COLORS: Expression = [
  'match',
  ['get', 'category'],
  'fire-exit',
  '#6FB08C',
  '#9E9E9E',
];

export const STAIR_TREAD_COLOR = '#8C8C8C';
export const STAIR_TREAD_OUTLINE_COLOR = '#4A4A4A';
export const STAIR_STEP_RISE = 0.17;

export const WALL_COLOR = '#2B2B2B';
export const WALL_OPACITY = 0.5;
export const WALL_3D_COLOR = '#EFEDEA';
export const WALL_AMBIENT_OCCLUSION_INTENSITY = 0.35;
export const WALL_AMBIENT_OCCLUSION_RADIUS = 1.5;

export const ELEVATION_ABOVE_ROOF = 0.5;
/** Raised symbols stay fully visible behind walls and floors. */
export const ELEVATED_OCCLUSION_OPACITY = 1;
export const ELEVATED_ROUTE_COLOR = '#FFC633';
/**
 * Higher than the top of a room, so that the band clears the room's fill by 0.1.
 */
export const ROUTE_RIBBON_ABOVE_FLOOR = 0.4;
export const ROUTE_RIBBON_WIDTH = 0.6;
export const ROUTE_RIBBON_THICKNESS = 0.1;

export const EXTRUSION_MIN_ZOOM = 0;
export const EXTRUSION_MAX_ZOOM = 24;

/**
 * Categories and colours alternate, and the lone last colour is the fallback for a category that
 * is not listed. A new pair has to go in before it.
 */
export const CATEGORY_COLORS: Expression = [
  'match',
  ['get', 'category'],
  'stairwell',
  '#5C8DC9',
  'fire-exit',
  '#6FB08C',
  'washroom',
  '#BA68C8',
  'office',
  '#BDBDBD',
  'classroom',
  '#F48FB1',
  'laboratory',
  '#4DB6AC',
  'library',
  '#7E57C2',
  'lost-and-found',
  '#00ACC1',
  'auditorium',
  '#7986CB',
  'gymnasium',
  '#4DD0E1',
  'lobby',
  '#90CAF9',
  'corridor',
  '#90CAF9',
  'entrance',
  '#5C6BC0',
  'assembly-area',
  '#B39DDB',
  'driveway',
  '#BDBDBD',
  'other',
  '#9E9E9E',
  '#CFD8DC',
];

export const isSeatingPiece: Expression = ['==', ['get', 'surface'], SEATING_SURFACE];
export const isShaftBody: Expression = ['==', ['get', 'part'], 'shaft'];
export const isShaftFloorLine: Expression = ['==', ['get', 'part'], 'floor-line'];

/** The selected room and the destination stand out, but only while names lie flat on their rooms. */
export function highlightedRoomFilter(
  areNamesFlat: boolean,
  selectedRoomName: string,
  destinationName: string,
): Expression {
  // The flag goes in as a literal: false fails the whole filter, whatever the names are. Names are
  // compared exactly, so two rooms of one name both stand out.
  return [
    'all',
    areNamesFlat,
    ['any', ['==', ['get', 'name'], selectedRoomName], ['==', ['get', 'name'], destinationName]],
  ];
}
