import {floorBaseHeight} from '../../../building/floors';
import type {Expression, LayerStyle} from '../../kit/Layer';
import {zoomOnFloor} from '../groundResolution';
import {ELEVATED_OCCLUSION_OPACITY, ELEVATION_ABOVE_ROOF} from '../sceneStyle';
import {
  FLAT_NAME_STYLE,
  FLAT_NAMES_FILTER,
  FLAT_PINNED_FILTER,
  fittingNamesFilter,
  NAME_TEXT_STYLE,
  POI_ICON_NAMES,
  POI_ICON_SIZE,
  POI_ICON_SORT_KEY,
  POI_LABEL_MAX_WIDTH,
  POI_LABEL_OFFSET,
  POI_PIN_LABEL_OFFSET,
  POI_SORT_KEY,
  RESTRICTED_AREA_FILTER,
  RESTRICTED_LABEL_MIN_ZOOM,
  ROUTED_THREE_D_DEFAULT_FILTER,
  ROUTED_THREE_D_DETAIL_ZOOMS,
  STUDENT_PINNED_FILTER,
  THREE_D_DEFAULT_FILTER,
  threeDDetailZoom,
} from './poiStyle';
import {chosenNameStyle, isNamed} from './poiSymbolStyles';

const LABEL_HEIGHT: Expression = ['get', 'labelHeight'];

export const ELEVATED_NAME_STYLE: LayerStyle = {
  ...NAME_TEXT_STYLE,
  'text-justify': 'center',
  'symbol-sort-key': POI_SORT_KEY,
  'text-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
};

/** On the room's own roof. Left to the map library, names would climb to the building's highest. */
export const elevatedFlatNameStyle = (rotation: number): LayerStyle => ({
  ...FLAT_NAME_STYLE,
  'text-rotate': rotation,
  'symbol-z-offset': ['-', LABEL_HEIGHT, ELEVATION_ABOVE_ROOF],
});

export const RAISED_NAME_STYLE: LayerStyle = {
  'text-anchor': 'top',
  'text-offset': [0, POI_LABEL_OFFSET],
  'text-max-width': POI_LABEL_MAX_WIDTH,
  'text-allow-overlap': false,
  'symbol-z-offset': LABEL_HEIGHT,
};

/** The names of the selected room and of the destination: every other one gives way to them. */
export function raisedChosenNameStyle(
  areNamesFlat: boolean,
  openRoomName: string | null,
): LayerStyle {
  const hasIcon: Expression = [
    'all',
    STUDENT_PINNED_FILTER,
    ['any', !areNamesFlat, FLAT_PINNED_FILTER],
  ];
  const below = (ems: number) => ['literal', [0, ems]];
  return {
    ...chosenNameStyle(areNamesFlat, hasIcon),
    // An open pin is larger than an icon and would cover the name.
    'text-offset': [
      'case',
      ['==', ['get', 'name'], openRoomName ?? ''],
      below(POI_PIN_LABEL_OFFSET),
      hasIcon,
      below(POI_LABEL_OFFSET),
      below(0),
    ],
    'symbol-z-offset': LABEL_HEIGHT,
    'text-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
  };
}

export const ELEVATED_ICON_STYLE: LayerStyle = {
  'icon-size': POI_ICON_SIZE,
  'icon-allow-overlap': true,
  'icon-ignore-placement': false,
  'symbol-sort-key': POI_ICON_SORT_KEY,
  'symbol-z-offset': LABEL_HEIGHT,
  'icon-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
};

export function raisedPinStyle(isOpen: boolean, duration: number): LayerStyle {
  return {
    'icon-image': ['concat', 'poi-large-', ['get', 'icon']],
    'icon-opacity': isOpen ? 1 : 0,
    'icon-opacity-transition': {duration, delay: 0},
    'icon-allow-overlap': true,
    'icon-ignore-placement': true,
    'symbol-z-offset': LABEL_HEIGHT,
    'icon-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
  };
}

export type RaisedDetail = {
  level: number;
  isRouting: boolean;
  chosenNames: readonly string[];
};

/** Far away, only what people look for first is named; closer, every room. */
export function raisedDetail({level, isRouting, chosenNames}: RaisedDetail) {
  const routedZoom = isRouting ? ROUTED_THREE_D_DETAIL_ZOOMS[level] : undefined;
  const detailZoom = routedZoom ?? threeDDetailZoom(level);
  const isEarly = routedZoom === undefined ? THREE_D_DEFAULT_FILTER : ROUTED_THREE_D_DEFAULT_FILTER;
  const nameText: Expression = [
    'step',
    ['zoom'],
    ['case', ['all', STUDENT_PINNED_FILTER, isEarly], ['get', 'label'], ''],
    detailZoom,
    ['case', RESTRICTED_AREA_FILTER, '', ['get', 'label']],
    RESTRICTED_LABEL_MIN_ZOOM,
    ['get', 'label'],
  ];
  const iconImage: Expression = [
    'step',
    ['zoom'],
    ['case', ['any', isEarly, isNamed(chosenNames)], POI_ICON_NAMES, ''],
    detailZoom,
    POI_ICON_NAMES,
  ];
  return {nameText, iconImage};
}

export function raisedNameFilter(
  level: number,
  areNamesFlat: boolean,
  zoomLevel: number,
): Expression {
  const isOnFloor: Expression = ['==', ['get', 'level'], level];
  if (!areNamesFlat) return isOnFloor;
  return [
    'all',
    isOnFloor,
    FLAT_NAMES_FILTER,
    fittingNamesFilter(true, zoomOnFloor(zoomLevel, floorBaseHeight(level))),
  ];
}

export function raisedIconFilter(level: number, areNamesFlat: boolean): Expression {
  return [
    'all',
    ['==', ['get', 'level'], level],
    STUDENT_PINNED_FILTER,
    ['any', !areNamesFlat, FLAT_PINNED_FILTER],
  ];
}
