import {Images} from '../../kit/Images';
import {USER_DOT_IMAGES} from './userDotStyles';

/** Gives a map the images of the user's dot. Place it before the layers that name them. */
export const UserDotImage = () => <Images images={USER_DOT_IMAGES} />;
