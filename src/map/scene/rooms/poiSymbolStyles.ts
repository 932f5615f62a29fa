import type {Expression, LayerStyle} from '../../kit/Layer';
import {badgeBorderWidth} from './poiBadge';
import {
  BADGE_BORDER_COLOR,
  ESSENTIAL_CATEGORIES,
  ESSENTIAL_ONLY_FILTER,
  FIRE_EXIT_BADGE_COLOR,
  FLAT_NAME_STYLE,
  FLAT_NAME_TEXT,
  FLAT_PINNED_CATEGORIES,
  NAME_TEXT_STYLE,
  PINNED_FILTER,
  POI_BADGE_COLOR,
  POI_ICON_BADGE_SIZE,
  POI_ICON_NAMES,
  POI_ICON_SIZE,
  POI_ICON_SORT_KEY,
  POI_LABEL_ANCHORS,
  POI_LABEL_MAX_WIDTH,
  POI_LABEL_OFFSET,
  POI_LABEL_RADIAL_OFFSET,
  POI_LABEL_SIZE,
  POI_PIN_LABEL_OFFSET,
  POI_PIN_SIZE,
  POI_PIN_SPACE_IMAGE,
  POI_SORT_KEY,
  STUDENT_LABEL_TEXT,
  STUDENT_PINNED_FILTER,
} from './poiStyle';
import type {SelectedRoom} from './roomSelection';

/** Whom a map's icons are for; any other value shows all. */
export type PoiFilter = 'Student' | 'Essential' | 'All';

const AT_ONCE = {duration: 0, delay: 0};

/** Rooms that carry an icon with their name beside it. */
export function pinnedFilter(filter: PoiFilter): Expression {
  if (filter === 'Essential') return ESSENTIAL_ONLY_FILTER;
  return filter === 'Student' ? STUDENT_PINNED_FILTER : PINNED_FILTER;
}

function nameStyle(filter: PoiFilter, shownElsewhere: readonly string[]): LayerStyle {
  return {
    ...NAME_TEXT_STYLE,
    ...hiddenNames(shownElsewhere),
    'text-field': filter === 'Student' ? STUDENT_LABEL_TEXT : ['get', 'label'],
    'text-max-width': POI_LABEL_MAX_WIDTH,
    'text-allow-overlap': false,
    'symbol-sort-key': POI_SORT_KEY,
  };
}

/** The open pin names its room, and so does the layer of chosen names. */
export function hiddenNames(shownElsewhere: readonly string[]): LayerStyle {
  return {
    'text-opacity': ['case', isNamed(shownElsewhere), 0, 1],
    'text-opacity-transition': AT_ONCE,
  };
}

export function besideIconLabelStyle(
  filter: PoiFilter,
  shownElsewhere: readonly string[],
): LayerStyle {
  return {
    ...nameStyle(filter, shownElsewhere),
    'text-variable-anchor': POI_LABEL_ANCHORS,
    'text-radial-offset': POI_LABEL_RADIAL_OFFSET,
    'text-justify': 'auto',
  };
}

export function centredLabelStyle(
  filter: PoiFilter,
  shownElsewhere: readonly string[],
): LayerStyle {
  return {...nameStyle(filter, shownElsewhere), 'text-anchor': 'center'};
}

export function flatLabelStyle(shownElsewhere: readonly string[], rotation: number): LayerStyle {
  return {
    ...NAME_TEXT_STYLE,
    ...FLAT_NAME_STYLE,
    ...hiddenNames(shownElsewhere),
    'text-field': FLAT_NAME_TEXT,
    'text-rotate': rotation,
  };
}

export const isNamed = (names: readonly string[]): Expression => [
  'in',
  ['get', 'name'],
  ['literal', names],
];

/** The names of the selected room and of the destination: every other one gives way to them. */
export function chosenNameStyle(areNamesFlat: boolean, hasIcon: Expression): LayerStyle {
  return {
    ...NAME_TEXT_STYLE,
    // It may lie across an icon.
    'text-halo-width': 2,
    'text-field': areNamesFlat ? FLAT_NAME_TEXT : ['get', 'label'],
    'text-max-width': POI_LABEL_MAX_WIDTH,
    'text-anchor': ['case', hasIcon, 'top', 'center'],
    'text-offset': ['case', hasIcon, ['literal', [0, POI_LABEL_OFFSET]], ['literal', [0, 0]]],
    'text-allow-overlap': true,
    'text-ignore-placement': false,
  };
}

/** Icons always show; names keep clear of them. */
export const ICON_STYLE: LayerStyle = {
  'icon-image': POI_ICON_NAMES,
  'icon-size': POI_ICON_SIZE,
  'icon-anchor': 'center',
  'icon-allow-overlap': true,
  'icon-ignore-placement': false,
  'symbol-sort-key': POI_ICON_SORT_KEY,
};

const PIN_LABEL_STYLE: LayerStyle = {
  'text-field': ['get', 'label'],
  'text-size': POI_LABEL_SIZE,
  'text-anchor': 'top',
  'text-offset': [0, POI_PIN_LABEL_OFFSET],
  'text-max-width': 100,
  'text-allow-overlap': true,
};

/** Nothing to see: it holds the open pin's place, so that other names step aside. */
export const PIN_SPACE_STYLE: LayerStyle = {
  ...PIN_LABEL_STYLE,
  'text-opacity': 0,
  'text-ignore-placement': false,
  'icon-image': POI_PIN_SPACE_IMAGE,
  'icon-anchor': 'center',
  'icon-opacity': 0,
  'icon-allow-overlap': true,
  'icon-ignore-placement': false,
};

/** The selected room's pin opens where rooms have icons. */
export function openPinName(room: SelectedRoom | null, areNamesFlat: boolean): string | null {
  const hasPin = room && (!areNamesFlat || isIn(FLAT_PINNED_CATEGORIES, room.category));
  return hasPin ? room.name : null;
}

/** Whether a closed pin leaves an icon behind: the same rooms as on the icon layer. */
export function hasClosedIcon(room: SelectedRoom | null, filter: PoiFilter, areNamesFlat: boolean) {
  if (!room) return false;
  const {category, accessible} = room;
  if (areNamesFlat && !isIn(FLAT_PINNED_CATEGORIES, category)) return false;
  if (isIn(ESSENTIAL_CATEGORIES, category)) return true;
  if (filter === 'Essential' || category === 'other' || category === 'corridor') return false;
  return filter === 'Student' ? accessible : true;
}

export type PinLook = {isOpen: boolean; hasIcon: boolean; duration: number};

/** The disc and its ring together are exactly as large as the badge images. */
export function pinDiscStyle({isOpen, hasIcon, duration}: PinLook): LayerStyle {
  const size = isOpen ? POI_PIN_SIZE : POI_ICON_BADGE_SIZE;
  const ring = badgeBorderWidth(size);
  const opacity = isOpen || hasIcon ? 1 : 0;
  return {
    ...animated(duration, {
      'circle-radius': size / 2 - ring,
      'circle-stroke-width': ring,
      'circle-opacity': opacity,
      'circle-stroke-opacity': opacity,
    }),
    'circle-color': [
      'match',
      ['get', 'category'],
      'fire-exit',
      FIRE_EXIT_BADGE_COLOR,
      POI_BADGE_COLOR,
    ],
    'circle-stroke-color': BADGE_BORDER_COLOR,
  };
}

export function pinSmallGlyphStyle({isOpen, hasIcon, duration}: PinLook): LayerStyle {
  return {
    ...animated(duration, {'icon-opacity': !isOpen && hasIcon ? 1 : 0}),
    'icon-image': ['concat', 'poi-glyph-', ['get', 'icon']],
    'icon-allow-overlap': true,
    'icon-ignore-placement': true,
  };
}

export function pinLargeGlyphStyle({isOpen, duration}: PinLook): LayerStyle {
  const opacity = isOpen ? 1 : 0;
  return {
    ...PIN_LABEL_STYLE,
    ...NAME_TEXT_STYLE,
    ...animated(duration, {'icon-opacity': opacity, 'text-opacity': opacity}),
    'text-ignore-placement': true,
    'icon-image': ['concat', 'poi-pin-glyph-', ['get', 'icon']],
    'icon-allow-overlap': true,
    'icon-ignore-placement': true,
  };
}

function animated(duration: number, values: Record<string, number>): LayerStyle {
  const transitions = Object.keys(values).map(property => [
    `${property}-transition`,
    {duration, delay: 0},
  ]);
  return {...values, ...Object.fromEntries(transitions)};
}

function isIn(categories: readonly string[], category: string) {
  return categories.includes(category);
}
