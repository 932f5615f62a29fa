import {useLayoutEffect} from 'react';
import {useScene} from './browser/browserMap';
import type {ImagesProps, MapImage} from './Images';

export function Images({images}: ImagesProps) {
  const {map} = useScene();
  useLayoutEffect(() => {
    for (const [name, image] of Object.entries(images)) {
      drawn(image).then(picture => {
        const isMapOpen = map.getCanvas().isConnected;
        if (isMapOpen && !map.hasImage(name)) {
          map.addImage(name, picture, {pixelRatio: window.devicePixelRatio});
        }
      });
    }
  }, [map, images]);
  return null;
}

async function drawn({svg, width, height}: MapImage) {
  const picture = new Image();
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await picture.decode();

  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * window.devicePixelRatio);
  canvas.height = Math.round(height * window.devicePixelRatio);
  const context = canvas.getContext('2d', {willReadFrequently: true});
  if (!context) throw new Error('The browser has no canvas to draw map images on');
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}
