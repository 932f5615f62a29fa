// Colours with eight digits carry their alpha last.

export const WHITE = '#FFFFFF';
export const TEXT_PRIMARY = '#111111';
/** Secondary text of lists, dialogs and staff screens. */
export const TEXT_SECONDARY = '#8A8A8E';
export const SURFACE = '#F2F2F7';
/** Lines between rows. */
export const DIVIDER_COLOR = '#D1D1D6';

export const DARK_CARD = '#141414';
export const DARK_CONTROL = '#2E2E30';
export const DARK_TEXT_SECONDARY = '#C7C7CC';

export const BRAND_YELLOW = '#FFC633';
export const RED = '#D32F2F';

export const RIPPLE_ON_LIGHT = '#00000010';
export const RIPPLE_ON_DARK = '#FFFFFF22';

/** The green of fire-exit signs: exits on the map, and whatever is fulfilled. */
export const FIRE_EXIT_BADGE_COLOR = '#237F52';
