import {MAP_CONTROL_SIZE} from './mapControlStyles';

// Where the controls of the student map stand. All numbers are points.

export const PAGE_SIDE = 15;
export const CORNER_COLUMN_GAP = 7;
export const FLOOR_ROW_GAP = 8;
/** How far the destination's ring stands out of its floor's button. */
export const FLOOR_RING_OUTSET = 4.5;
/** Between the bottom row and the safe area, while no route button stands there. */
const CORNER_BOTTOM_GAP = 23;
/** Between the route button and the bottom row. */
export const ROUTE_ROW_CLEARANCE = 14;
export const ROUTE_BUTTON_HEIGHT = 53;
/** Above the safe area. */
export const ROUTE_BUTTON_BOTTOM_GAP = 21;

const TOP_ROW_GAP = 9;
const COMPASS_SIZE = 46;

export const topRowTop = (safeTop: number) => safeTop + TOP_ROW_GAP;

/** The compass stands in the last slot of the top row, and is a little larger than it. */
export function compassPosition(safeTop: number) {
  const overhang = (COMPASS_SIZE - MAP_CONTROL_SIZE) / 2;
  return {top: topRowTop(safeTop) - overhang, right: PAGE_SIDE - overhang};
}

/** The lower edge of the bottom row, above the screen's lower edge. */
export const cornerButtonsBottom = (safeBottom: number, isRouteButtonShown: boolean) =>
  safeBottom +
  (isRouteButtonShown
    ? ROUTE_BUTTON_BOTTOM_GAP + ROUTE_BUTTON_HEIGHT + ROUTE_ROW_CLEARANCE
    : CORNER_BOTTOM_GAP);

export const cornerColumnBottom = (rowBottom: number) =>
  rowBottom + MAP_CONTROL_SIZE + CORNER_COLUMN_GAP;
