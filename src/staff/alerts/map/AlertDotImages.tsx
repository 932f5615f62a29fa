import {Images} from '../../../map/kit/Images';
import {ALERT_IMAGES} from './alertPinStyles';

/** Gives a map the images of raised alerts. Place it before the layers that name them. */
export const AlertDotImages = () => <Images images={ALERT_IMAGES} />;
