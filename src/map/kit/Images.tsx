import {Images as NativeImages} from '@rnmapbox/maps';
import {useMemo} from 'react';
import pictures from './mapImages.generated.json';
import type {ImagesProps} from './types';

/** Pixels per point of the drawn pictures: enough for the sharpest screens in use. */
const PICTURE_SCALE = 3;

/** Phones can't draw vector shapes onto a map, so the pictures were drawn beforehand. */
export function Images({images}: ImagesProps) {
  const entries = useMemo(() => {
    const drawn: Record<string, {png: string}> = pictures;
    return Object.fromEntries(
      Object.keys(images).map(name => [
        name,
        {uri: `data:image/png;base64,${drawn[name]?.png}`, scale: PICTURE_SCALE},
      ]),
    );
  }, [images]);
  return <NativeImages images={entries} />;
}
