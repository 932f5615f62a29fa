import {poiImages} from './poiImages';
import {POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR} from './poiStyle';

/** Every image that the app's maps name. Phones carry them as finished pictures. */
export const MAP_IMAGES = {...poiImages(POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR)};
