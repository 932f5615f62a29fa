import {Images as NativeImages} from '@rnmapbox/maps';
import {useMemo} from 'react';
import pictures from './mapImages.generated.json';

/** A picture drawn from vector shapes: the text of an SVG file and its size in points. */
export type MapImage = {svg: string; width: number; height: number};

/** Images keep their names for as long as the map lives; place them before layers that use them. */
export type ImagesProps = {images: Readonly<Record<string, MapImage>>};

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
