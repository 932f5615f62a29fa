/** On phones the typeface is built into the app, so there is nothing to load. */
export function loadFonts() {}
