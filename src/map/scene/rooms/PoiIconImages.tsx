import {memo, useMemo} from 'react';
import {Images} from '../../kit/Images';
import {poiImages} from './poiImages';

type PoiIconImagesProps = {badgeColor: string; iconColor: string};

/** Gives a map the images of rooms. Place it before the layers that name them. */
export const PoiIconImages = memo(function PoiIconImages({
  badgeColor,
  iconColor,
}: PoiIconImagesProps) {
  const images = useMemo(() => poiImages(badgeColor, iconColor), [badgeColor, iconColor]);
  return <Images images={images} />;
});
