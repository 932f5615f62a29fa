import {SELECTED_FLOOR_OPACITY, UNSELECTED_FLOOR_OPACITY, WALL_OPACITY} from '../sceneStyle';

/**
 * How strongly a floor shows in 3D: the selected one in full, those below it as ghosts. Floors above
 * it would veil it and the route on it, however faint: each adds its slab, rooms and walls.
 */
export function floorEmphasis(level: number, selectedLevel: number, isOtherFloorsHidden: boolean) {
  if (level === selectedLevel) {
    return {isSelected: true, opacity: SELECTED_FLOOR_OPACITY, wallOpacity: WALL_OPACITY};
  }
  const isHidden = isOtherFloorsHidden || level > selectedLevel;
  const opacity = isHidden ? 0 : UNSELECTED_FLOOR_OPACITY;
  return {isSelected: false, opacity, wallOpacity: opacity};
}
