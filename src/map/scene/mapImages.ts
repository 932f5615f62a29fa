import {ALERT_IMAGES} from './alerts/alertPinStyles';
import {poiImages} from './rooms/poiImages';
import {POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR} from './rooms/poiStyle';
import {USER_DOT_IMAGES} from './user/userDotStyles';

/** Every image that the app's maps name. Phones carry them as finished pictures. */
export const MAP_IMAGES = {
  ...poiImages(POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR),
  ...USER_DOT_IMAGES,
  ...ALERT_IMAGES,
};
