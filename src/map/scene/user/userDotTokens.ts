export const USER_DOT_COLOR = '#0A84FF';
export const USER_DOT_RADIUS = 7;
export const USER_DOT_BORDER_COLOR = '#FFFFFF';
export const USER_DOT_BORDER_WIDTH = 3;
export const USER_DOT_DIAMETER = 20;
/** Milliseconds in which the shown dot glides to each new position. */
export const USER_DOT_GLIDE_DURATION = 120;
