import {SELECTED_FLOOR_OPACITY, UNSELECTED_FLOOR_OPACITY, WALL_OPACITY} from './sceneStyle';

/** How strongly a floor shows in 3D: the selected one in full, the others as ghosts or not at all. */
export function floorEmphasis(level: number, selectedLevel: number, isOtherFloorsHidden: boolean) {
  if (level === selectedLevel) {
    return {isSelected: true, opacity: SELECTED_FLOOR_OPACITY, wallOpacity: WALL_OPACITY};
  }
  const opacity = isOtherFloorsHidden ? 0 : UNSELECTED_FLOOR_OPACITY;
  return {isSelected: false, opacity, wallOpacity: opacity};
}
