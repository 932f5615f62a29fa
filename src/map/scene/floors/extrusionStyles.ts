import {landingMinimumElevation} from '../../../building/roomElevations';
import type {Expression, LayerStyle} from '../../kit/Layer';
import {
  CATEGORY_COLORS,
  FLOOR_BASE_COLOR,
  FLOOR_SLAB_THICKNESS,
  isSeatingPiece,
  ROOM_BOTTOM_ABOVE_FLOOR,
  ROOM_HIGHLIGHT_COLOR,
  ROOM_TOP_ABOVE_FLOOR,
  SEATING_HIGHEST_COLOR,
  SEATING_HIGHEST_ELEVATION,
  SEATING_LOWEST_COLOR,
  SEATING_LOWEST_ELEVATION,
  SHAFT_COLORS,
  SHAFT_FLOOR_LINE_OPACITY,
  SHAFT_OPACITY,
  STAIR_STEP_RISE,
  STAIR_TREAD_COLOR,
  UNSELECTED_FLOOR_COLOR,
  WALL_3D_COLOR,
  WALL_AMBIENT_OCCLUSION_INTENSITY,
  WALL_AMBIENT_OCCLUSION_RADIUS,
} from '../sceneStyle';

// Heights on the map count from the base of level 1, those of the building's data from the base of
// their own floor.

const ELEVATION: Expression = ['coalesce', ['get', 'elevation'], 0];

const SEATING_RAMP: Expression = [
  'interpolate',
  ['linear'],
  ELEVATION,
  SEATING_LOWEST_ELEVATION,
  SEATING_LOWEST_COLOR,
  SEATING_HIGHEST_ELEVATION,
  SEATING_HIGHEST_COLOR,
];

/** Floors and seating stand solid on the floor's base; landings float as slabs. */
export function floorBaseExtrusionStyle(
  level: number,
  baseHeight: number,
  isSelected: boolean,
  opacity: number,
): LayerStyle {
  return {
    'fill-extrusion-color': isSelected
      ? ['case', isSeatingPiece, SEATING_RAMP, FLOOR_BASE_COLOR]
      : UNSELECTED_FLOOR_COLOR,
    'fill-extrusion-base': [
      'case',
      isSeatingPiece,
      baseHeight,
      ['>', ELEVATION, landingMinimumElevation(level)],
      ['+', baseHeight, ELEVATION],
      baseHeight,
    ],
    'fill-extrusion-height': ['+', baseHeight + FLOOR_SLAB_THICKNESS, ELEVATION],
    ...shownAt(opacity),
  };
}

/** Rooms are thin plates on their floor. */
export function roomsExtrusionStyle(
  baseHeight: number,
  isSelected: boolean,
  opacity: number,
  highlight: Expression,
): LayerStyle {
  return {
    'fill-extrusion-color': isSelected
      ? ['case', highlight, ROOM_HIGHLIGHT_COLOR, CATEGORY_COLORS]
      : UNSELECTED_FLOOR_COLOR,
    'fill-extrusion-base': ['+', baseHeight + ROOM_BOTTOM_ABOVE_FLOOR, ELEVATION],
    'fill-extrusion-height': ['+', baseHeight + ROOM_TOP_ABOVE_FLOOR, ELEVATION],
    ...shownAt(opacity),
  };
}

export function stairTreadsExtrusionStyle(
  baseHeight: number,
  isSelected: boolean,
  opacity: number,
): LayerStyle {
  const stepTop = ['*', ['get', 'step'], STAIR_STEP_RISE];
  return {
    'fill-extrusion-color': isSelected ? STAIR_TREAD_COLOR : UNSELECTED_FLOOR_COLOR,
    'fill-extrusion-base': ['+', baseHeight - STAIR_STEP_RISE, ELEVATION, stepTop],
    'fill-extrusion-height': ['+', baseHeight, ELEVATION, stepTop],
    ...shownAt(opacity),
  };
}

export function wallsExtrusionStyle(
  baseHeight: number,
  isSelected: boolean,
  opacity: number,
): LayerStyle {
  return {
    'fill-extrusion-color': isSelected ? WALL_3D_COLOR : UNSELECTED_FLOOR_COLOR,
    'fill-extrusion-base': baseHeight,
    'fill-extrusion-height': ['+', baseHeight, ['get', 'height']],
    ...shownAt(opacity),
    'fill-extrusion-ambient-occlusion-intensity': WALL_AMBIENT_OCCLUSION_INTENSITY,
    'fill-extrusion-ambient-occlusion-radius': WALL_AMBIENT_OCCLUSION_RADIUS,
  };
}

export function shaftsExtrusionStyle(isHidden: boolean): LayerStyle {
  return shaftStyle(isHidden ? 0 : SHAFT_OPACITY);
}

export function shaftFloorLinesExtrusionStyle(isHidden: boolean): LayerStyle {
  return {
    ...shaftStyle(isHidden ? 0 : SHAFT_FLOOR_LINE_OPACITY),
    // A line shares its shaft's faces. A pixel towards the viewer keeps it from showing in patches.
    'fill-extrusion-translate': [0, 1],
    'fill-extrusion-translate-anchor': 'viewport',
  };
}

function shaftStyle(opacity: number): LayerStyle {
  return {
    'fill-extrusion-color': SHAFT_COLORS,
    'fill-extrusion-base': ['get', 'base'],
    'fill-extrusion-height': ['get', 'top'],
    ...shownAt(opacity),
  };
}

/** What is invisible isn't prepared for drawing either: that is most of what a building costs. */
function shownAt(opacity: number): LayerStyle {
  return {
    'fill-extrusion-opacity': opacity,
    visibility: opacity > 0 ? 'visible' : 'none',
  };
}
