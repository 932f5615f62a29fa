import {CAMPUS_BOUNDS_SOUTHWEST} from '../../building/geometry';
import {cameraDistance} from './cameraHeight';
import type {Expression, LayerStyle} from './types';

/** The view that sizes are steadied for; in one of another height they are a little off. */
const USUAL_VIEW_HEIGHT = 850;
/** Metres of sight per metre of height, as the cameras of the upper floors are tilted. */
const SLANT = 1 / Math.cos((34 * Math.PI) / 180);
const CLOSEST_SYMBOL_METRES = 15;
const ZOOMS = [16, 17, 18, 18.5, 19, 19.5, 20, 21, 22];

/**
 * The browser's library draws a symbol larger the nearer it is than the ground behind it. Names and
 * pins high in the building would grow to twice their size where the camera comes close to them.
 */
export function steadySymbolSizes(style: LayerStyle): LayerStyle {
  const height = style['symbol-z-offset'];
  const {'icon-size': iconSize = 1, 'text-size': textSize} = style;
  if (height === undefined) return style;
  return {
    ...style,
    ...('icon-image' in style &&
      isUpright(style, 'icon') &&
      typeof iconSize === 'number' && {'icon-size': steadySize(iconSize, height)}),
    ...(typeof textSize === 'number' &&
      isUpright(style, 'text') && {'text-size': steadySize(textSize, height)}),
  };
}

const isUpright = (style: LayerStyle, part: 'icon' | 'text') =>
  style[`${part}-pitch-alignment`] !== 'map';

/** The library's factor is half of 1 plus the ratio of both distances; this divides by it. */
function steadySize(size: number, height: unknown): Expression {
  const stops = ZOOMS.flatMap(zoom => {
    const toGround = cameraDistance(zoom, CAMPUS_BOUNDS_SOUTHWEST[1], USUAL_VIEW_HEIGHT);
    const toSymbol = ['max', CLOSEST_SYMBOL_METRES, ['-', toGround, ['*', SLANT, height]]];
    return [zoom, ['/', ['*', 2 * size, toSymbol], ['+', toSymbol, toGround]]];
  });
  return ['interpolate', ['linear'], ['zoom'], ...stops];
}
