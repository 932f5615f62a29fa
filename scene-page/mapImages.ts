import {poiImages} from '../src/map/scene/rooms/poiImages';
import {POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR} from '../src/map/scene/rooms/poiStyle';
import {USER_DOT_IMAGES} from '../src/map/scene/user/userDotStyles';
import {ALERT_IMAGES} from '../src/staff/alerts/map/alertPinStyles';

/** Every image that the app's maps name. Phones carry them as finished pictures. */
export const MAP_IMAGES = {
  ...poiImages(POI_BADGE_COLOR, POI_BADGE_GLYPH_COLOR),
  ...USER_DOT_IMAGES,
  ...ALERT_IMAGES,
};
