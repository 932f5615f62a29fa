// The two steps of raising an alert look like nothing else in the app.

export const DARK_SCREEN = '#0B0B0D';
export const DARK_SCREEN_TEXT = '#B0B0B5';
