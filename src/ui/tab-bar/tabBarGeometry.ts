export const TAB_BAR_HEIGHT = 52;
/** The smallest distance from the bottom edge of the screen. */
export const TAB_BAR_BOTTOM = 48;
/** Kept above the safe area, where that reaches higher. */
export const TAB_BAR_MIN_GAP = 16;
/** Between the bar and content that floats above it. */
export const ABOVE_TAB_BAR_GAP = 12;
export const TAB_BAR_HORIZONTAL_MARGIN = 32;
export const TAB_BAR_MAX_WIDTH = 420;

/** The bar's distance from the bottom edge of the screen. */
export const getTabBarBottom = (bottomInset: number) =>
  Math.max(bottomInset + TAB_BAR_MIN_GAP, TAB_BAR_BOTTOM);

/** The bottom edge for content that floats above the bar. */
export const getAboveTabBarBottom = (bottomInset: number) =>
  getTabBarBottom(bottomInset) + TAB_BAR_HEIGHT + ABOVE_TAB_BAR_GAP;
