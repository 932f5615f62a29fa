export const FONT_FAMILY = 'Inter';

export const FONT_SIZE_DISPLAY = 32;
export const FONT_SIZE_TITLE = 22;
export const FONT_SIZE_HEADLINE_2 = 18;
export const FONT_SIZE_HEADLINE = 17;
export const FONT_SIZE_BODY = 16;
export const FONT_SIZE_SECONDARY = 14;
export const FONT_SIZE_CAPTION = 12;

/** Secondary text of sheets and setting rows; lists and dialogs use `TEXT_SECONDARY`. */
export const SECONDARY_TEXT_COLOR = '#6E6E73';

export const TITLE_LETTER_SPACING = -0.4;
export const DISPLAY_LETTER_SPACING = -0.6;
