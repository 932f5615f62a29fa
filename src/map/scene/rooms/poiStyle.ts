import type {Expression, LayerStyle} from '../../kit/Layer';

// One vocabulary for room names, icons and pins on every map. The expressions read the properties of
// room label points.

export const POI_ICON_BADGE_SIZE = 24;
export const POI_ICON_SIZE = 1;
export const POI_PIN_SIZE = 44;
export const POI_PIN_LABEL_GAP = 6;
export const POI_LABEL_SIZE = 13;
/** In ems, as text offsets count. */
export const POI_LABEL_OFFSET = 1.3;
/** In ems. Lines have space above their letters, which must keep clear of the icon too. */
export const POI_LABEL_RADIAL_OFFSET = 1.6;
export const POI_PIN_LABEL_OFFSET = (POI_PIN_SIZE / 2 + POI_PIN_LABEL_GAP) / POI_LABEL_SIZE;
/** Below its icon a name keeps within its room most often. */
export const POI_LABEL_ANCHORS = ['top', 'bottom', 'left', 'right'] as const;
/** In ems. Two short lines stay nearer to their room than a long one. */
export const POI_LABEL_MAX_WIDTH = 7;
/** In ems. As wide as a room of the outer columns, which a small phone shows up to its edge. */
export const FLAT_NAME_MAX_WIDTH = 6;
export const POI_PIN_SPACE_IMAGE = 'poi-pin-space';
export const POI_PIN_RESIZE_DURATION = 250;

export const POI_BADGE_COLOR = '#FFC633';
export const POI_BADGE_GLYPH_COLOR = '#111111';
/** Fire exits keep their green and white, whatever colours a map asks for. */
export const FIRE_EXIT_BADGE_COLOR = '#237F52';
export const FIRE_EXIT_GLYPH_COLOR = '#FFFFFF';
export const BADGE_BORDER_COLOR = '#111111';
export const POI_LABEL_COLOR = '#111111';
export const POI_LABEL_HALO_COLOR = '#FFFFFF';

export const RESTRICTED_LABEL_MIN_ZOOM = 20;
export const THREE_D_DETAIL_ZOOM = 19.8;
export const THREE_D_DETAIL_ZOOMS: Readonly<Record<number, number>> = {
  17: 18,
  18: 18,
  19: 18,
  20: 18,
  21: 18,
};
export const ROUTED_THREE_D_DETAIL_ZOOMS: Readonly<Record<number, number>> = {
  17: 19,
  18: 19,
  19: 19,
  20: 19,
  21: 19,
};
/** Flat names run along the building, which is how the 2D camera looks at it. */
export const FLAT_NAME_ROTATION = 228;

export const ESSENTIAL_CATEGORIES = [
  'stairwell',
  'entrance',
  'assembly-area',
  'fire-exit',
  'lift',
] as const;
export const FLAT_PINNED_CATEGORIES = ['fire-exit', 'washroom', 'lost-and-found'] as const;

const CATEGORY: Expression = ['get', 'category'];

export const POI_ICON_NAMES: Expression = [
  'match',
  CATEGORY,
  [
    'stairwell',
    'office',
    'lobby',
    'classroom',
    'laboratory',
    'library',
    'lost-and-found',
    'auditorium',
    'gymnasium',
    'fire-exit',
    'lift',
    'entrance',
    'assembly-area',
    'driveway',
  ],
  ['concat', 'poi-', CATEGORY],
  'washroom',
  ['concat', 'poi-', ['get', 'icon']],
  'poi-other',
];

/** Lower keys are placed first and win when names collide. */
export const POI_SORT_KEY: Expression = [
  'match',
  CATEGORY,
  ['stairwell', 'fire-exit'],
  0,
  'entrance',
  1,
  'assembly-area',
  2,
  'lobby',
  3,
  ['washroom', 'lost-and-found'],
  4,
  'office',
  5,
  6,
];

/** Icons all show, and the last one drawn lies on top: that of the way out. */
export const POI_ICON_SORT_KEY: Expression = [
  'case',
  ['==', CATEGORY, 'fire-exit'],
  1,
  ['-', 0, POI_SORT_KEY],
];

const IS_ACCESSIBLE: Expression = ['==', ['get', 'accessible'], true];

export const ESSENTIAL_ONLY_FILTER = isOneOf(ESSENTIAL_CATEGORIES);
export const PINNED_FILTER: Expression = [
  'all',
  ['!=', CATEGORY, 'other'],
  ['!=', CATEGORY, 'corridor'],
];
export const RESTRICTED_AREA_FILTER: Expression = [
  'all',
  ['==', CATEGORY, 'other'],
  ['==', ['get', 'accessible'], false],
];
export const STUDENT_PINNED_FILTER: Expression = [
  'any',
  ESSENTIAL_ONLY_FILTER,
  ['all', PINNED_FILTER, IS_ACCESSIBLE],
];
export const THREE_D_DEFAULT_FILTER = isOneOf([
  'fire-exit',
  'lift',
  'assembly-area',
  'washroom',
  'lost-and-found',
]);
export const ROUTED_THREE_D_DEFAULT_FILTER = isOneOf(['fire-exit']);
export const FLAT_NAMES_FILTER: Expression = [
  'any',
  isOneOf(['classroom', 'laboratory', 'library', 'office', 'auditorium', 'gymnasium']),
  ['all', ['==', CATEGORY, 'lobby'], ['in', 'Lift Lobby', ['get', 'label']]],
];
export const FLAT_PINNED_FILTER = isOneOf(FLAT_PINNED_CATEGORIES);

export const STUDENT_LABEL_TEXT: Expression = [
  'step',
  ['zoom'],
  ['case', RESTRICTED_AREA_FILTER, '', ['get', 'label']],
  RESTRICTED_LABEL_MIN_ZOOM,
  ['get', 'label'],
];
export const FLAT_NAME_TEXT: Expression = ['coalesce', ['get', 'room_no'], ['get', 'label']];

export const NAME_TEXT_STYLE: LayerStyle = {
  'text-size': POI_LABEL_SIZE,
  'text-color': POI_LABEL_COLOR,
  'text-halo-color': POI_LABEL_HALO_COLOR,
  'text-halo-width': 1,
};
export const FLAT_NAME_STYLE: LayerStyle = {
  'text-anchor': 'center',
  'text-max-width': FLAT_NAME_MAX_WIDTH,
  // The map libraries believe that turned texts take much more space than they do. So an invisible
  // icon behind the name gives way to badges and pins, and the name goes with it.
  'text-allow-overlap': true,
  'text-ignore-placement': true,
  'icon-image': POI_PIN_SPACE_IMAGE,
  'icon-text-fit': 'both',
  'icon-padding': 0,
  'icon-allow-overlap': false,
  'text-pitch-alignment': 'map',
  'text-rotation-alignment': 'map',
  'text-rotate': FLAT_NAME_ROTATION,
};

/** Rooms whose names have space between their walls. */
export const fittingNamesFilter = (areNamesFlat: boolean, zoomLevel: number): Expression => [
  '<=',
  ['coalesce', ['get', areNamesFlat ? 'flatNameZoom' : 'nameZoom'], 0],
  zoomLevel,
];

/** The zoom from which every raised name and icon of a floor shows. */
export function threeDDetailZoom(level: number) {
  return THREE_D_DETAIL_ZOOMS[level] ?? THREE_D_DETAIL_ZOOM;
}

function isOneOf(categories: readonly string[]): Expression {
  return ['any', ...categories.map(category => ['==', CATEGORY, category])];
}
