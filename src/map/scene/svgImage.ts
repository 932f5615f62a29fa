import type {MapImage} from '../kit/Images';

/** A square map image of SVG shapes. */
export const svgImage = (size: number, shapes: string): MapImage => ({
  svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">${shapes}</svg>`,
  width: size,
  height: size,
});

/** `centre` counts from the left and from the top alike. */
export const disc = (centre: number, radius: number, color: string): string =>
  `<circle cx="${centre}" cy="${centre}" r="${radius}" fill="${color}"/>`;
