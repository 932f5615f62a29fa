import {CONTROL_COLUMN_GAP, MAP_CONTROL_SIZE} from '../map/controls/mapControlStyles';

// Where controls stand over the maps of the survey tool and the positioning test, in points.

export const CONTROL_TOP = 12;
export const CONTROL_SIDE = 16;
/** Right of the column of controls. */
export const LEGEND_LEFT = CONTROL_SIDE + MAP_CONTROL_SIZE + CONTROL_COLUMN_GAP;
export const FLOOR_COLUMN_TOP = CONTROL_TOP + MAP_CONTROL_SIZE + CONTROL_COLUMN_GAP;

const COMPASS_SIZE = 46;
const COMPASS_OVERHANG = (COMPASS_SIZE - MAP_CONTROL_SIZE) / 2;
/** Centred on the first slot of the floors' column. */
export const COMPASS_POSITION = {
  top: CONTROL_TOP - COMPASS_OVERHANG,
  right: CONTROL_SIDE - COMPASS_OVERHANG,
};

/** Above the safe area. */
export const CAPSULE_BOTTOM_GAP = 24;
export const CAPSULE_HEIGHT = 52;
export const SCAN_BAR_HEIGHT = 82;
/** Between things that stand above one another at the bottom. */
export const STACK_GAP = 12;
export const ACCESS_POINT_SHEET_TOP = 12;
