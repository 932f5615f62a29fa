import type {Expression, LayerStyle} from '../../kit/Layer';
import {ELEVATED_OCCLUSION_OPACITY, ELEVATION_ABOVE_ROOF} from '../sceneStyle';
import {
  FLAT_NAME_STYLE,
  FLAT_NAMES_FILTER,
  FLAT_PINNED_FILTER,
  NAME_TEXT_STYLE,
  POI_ICON_NAMES,
  POI_ICON_SIZE,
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

const LABEL_HEIGHT: Expression = ['get', 'labelHeight'];

export const ELEVATED_NAME_STYLE: LayerStyle = {
  ...NAME_TEXT_STYLE,
  'text-justify': 'center',
  'symbol-sort-key': POI_SORT_KEY,
  'text-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
};

/** On the room's own roof. Left to the map library, names would climb to the building's highest. */
export const ELEVATED_FLAT_NAME_STYLE: LayerStyle = {
  ...FLAT_NAME_STYLE,
  'text-offset': [0, 0],
  'symbol-z-offset': ['-', LABEL_HEIGHT, ELEVATION_ABOVE_ROOF],
};

export const raisedNameStyle = (openRoomName: string | null): LayerStyle => ({
  'text-anchor': 'top',
  // An open pin is larger than an icon and would cover the name.
  'text-offset': [
    'case',
    ['==', ['get', 'name'], openRoomName ?? ''],
    ['literal', [0, POI_PIN_LABEL_OFFSET]],
    ['literal', [0, POI_LABEL_OFFSET]],
  ],
  'text-max-width': POI_LABEL_MAX_WIDTH,
  'text-allow-overlap': false,
  'symbol-z-offset': LABEL_HEIGHT,
  'text-pitch-alignment': 'viewport',
  'text-rotation-alignment': 'viewport',
  'text-rotate': 0,
});

export const ELEVATED_ICON_STYLE: LayerStyle = {
  'icon-size': POI_ICON_SIZE,
  'icon-allow-overlap': true,
  'icon-ignore-placement': false,
  'symbol-sort-key': POI_SORT_KEY,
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
  selectedRoomName: string;
  destinationName: string;
};

/** Far away, only what people look for first is named; closer, every room. */
export function raisedDetail({level, isRouting, selectedRoomName, destinationName}: RaisedDetail) {
  const routedZoom = isRouting ? ROUTED_THREE_D_DETAIL_ZOOMS[level] : undefined;
  const detailZoom = routedZoom ?? threeDDetailZoom(level);
  const isEarly: Expression = [
    'any',
    routedZoom === undefined ? THREE_D_DEFAULT_FILTER : ROUTED_THREE_D_DEFAULT_FILTER,
    ['==', ['get', 'name'], selectedRoomName],
    ['==', ['get', 'name'], destinationName],
  ];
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
    ['case', isEarly, POI_ICON_NAMES, ''],
    detailZoom,
    POI_ICON_NAMES,
  ];
  return {nameText, iconImage};
}

export function raisedNameFilter(level: number, areNamesFlat: boolean): Expression {
  const isOnFloor: Expression = ['==', ['get', 'level'], level];
  return areNamesFlat ? ['all', isOnFloor, FLAT_NAMES_FILTER] : isOnFloor;
}

export function raisedIconFilter(level: number, areNamesFlat: boolean): Expression {
  return [
    'all',
    ['==', ['get', 'level'], level],
    STUDENT_PINNED_FILTER,
    ['any', !areNamesFlat, FLAT_PINNED_FILTER],
  ];
}
