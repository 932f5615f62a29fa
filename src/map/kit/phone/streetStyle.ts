/**
 * The base map of phones. Named here rather than left to the map library's default, so that the maps
 * and the offline pack always ask for the same one.
 */
export const STREET_STYLE_URL = 'mapbox://styles/mapbox/streets-v12';

/** Letters come from the base map's own font: the one whose glyphs the offline pack holds. */
export const STREET_STYLE_FONT = ['DIN Pro Medium', 'Arial Unicode MS Regular'] as const;
