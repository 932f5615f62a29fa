/**
 * The base map of phones. Named here rather than left to the map library's default, so that the maps
 * and the offline pack always ask for the same one.
 */
export const STREET_STYLE_URL = 'mapbox://styles/mapbox/streets-v12';

/**
 * The street style's own letters. Phones draw them with their own fonts (see the map library's patch),
 * so that names need no network; a style has to name some all the same.
 */
export const STREET_STYLE_FONT = ['DIN Pro Medium', 'Arial Unicode MS Regular'] as const;
export const STREET_STYLE_GLYPHS = 'mapbox://fonts/mapbox/{fontstack}/{range}.pbf';
