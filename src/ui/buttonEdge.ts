/** The hairline around every pill and round button. */
export const BUTTON_EDGE_WIDTH = 1;
export const BUTTON_EDGE_COLOR = 'rgba(0, 0, 0, 0.14)';
