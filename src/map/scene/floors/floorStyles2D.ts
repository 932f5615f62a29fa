import type {Expression, LayerStyle} from '../../kit/Layer';
import {
  CATEGORY_COLORS,
  FLOOR_BASE_COLOR,
  ROOM_FILL_OPACITY,
  ROOM_HIGHLIGHT_COLOR,
  ROOM_HIGHLIGHT_OPACITY,
  ROOM_OUTLINE_COLOR,
  SEATING_COLOR,
  SEATING_OUTLINE_COLOR,
  STAIR_TREAD_COLOR,
  STAIR_TREAD_OUTLINE_COLOR,
  WALL_COLOR,
} from '../sceneStyle';

export const FLOOR_BASE_FILL_STYLE: LayerStyle = {'fill-color': FLOOR_BASE_COLOR};
export const SEATING_FILL_STYLE: LayerStyle = {'fill-color': SEATING_COLOR};
export const SEATING_OUTLINE_STYLE: LayerStyle = {
  'line-color': SEATING_OUTLINE_COLOR,
  'line-width': 1,
};
export const STAIR_TREADS_FILL_STYLE: LayerStyle = {'fill-color': STAIR_TREAD_COLOR};
export const STAIR_TREADS_OUTLINE_STYLE: LayerStyle = {
  'line-color': STAIR_TREAD_OUTLINE_COLOR,
  'line-width': 1,
};
export const WALLS_FILL_STYLE: LayerStyle = {'fill-color': WALL_COLOR};

export function roomsFillStyle(highlight: Expression): LayerStyle {
  return {
    'fill-color': ['case', highlight, ROOM_HIGHLIGHT_COLOR, CATEGORY_COLORS],
    'fill-opacity': ['case', highlight, ROOM_HIGHLIGHT_OPACITY, ROOM_FILL_OPACITY],
    // Smoothed edges would show as a line where two rooms meet without a wall.
    'fill-antialias': false,
  };
}

/** Walls separate rooms better than outlines do; only floors without walls need them. */
export function roomsOutlineStyle(hasWalls: boolean): LayerStyle {
  return {
    'line-color': ROOM_OUTLINE_COLOR,
    'line-width': 1,
    'line-opacity': hasWalls ? 0 : 1,
  };
}
