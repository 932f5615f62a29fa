import type {Expression, LayerStyle} from '../Layer';

/** Metres from the ground to a camera that has a whole floor in view. */
const OVERVIEW_DISTANCE = 260;
/** Metres of sight per metre of height, as the cameras of the upper floors are tilted. */
const SLANT = 1 / Math.cos((34 * Math.PI) / 180);
/** In pixels. The usual 2 would grow with the symbols and part names from their own icons. */
const TEXT_PADDING = 1;

/**
 * The browser's library draws a symbol larger the nearer it is than the ground behind it. Those high
 * in the building start smaller, so that they have their size while the whole floor is in view.
 */
export function withRaisedSizes(style: LayerStyle): LayerStyle {
  const height = style['symbol-z-offset'];
  if (height === undefined) return style;
  const {'icon-size': iconSize = 1, 'text-size': textSize} = style;
  return {
    ...style,
    ...(typeof iconSize === 'number' &&
      isUpright(style, 'icon') && {'icon-size': raisedSize(iconSize, height)}),
    ...(typeof textSize === 'number' &&
      isUpright(style, 'text') && {
        'text-size': raisedSize(textSize, height),
        'text-padding': TEXT_PADDING,
      }),
  };
}

const isUpright = (style: LayerStyle, part: 'icon' | 'text') =>
  `${part}-${part === 'icon' ? 'image' : 'field'}` in style &&
  style[`${part}-pitch-alignment`] !== 'map';

/** The library enlarges by half of 1 plus the ratio of both distances; this divides by it. */
function raisedSize(size: number, height: unknown): Expression {
  const toSymbol = ['-', OVERVIEW_DISTANCE, ['*', SLANT, height]];
  return ['/', ['*', 2 * size, toSymbol], ['+', toSymbol, OVERVIEW_DISTANCE]];
}
