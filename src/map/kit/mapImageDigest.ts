import type {MapImage} from './Images';

/** Tells whether a drawn picture still belongs to its shapes. */
export function digestOf({svg, width, height}: MapImage) {
  let digest = 5381;
  for (const character of `${width}x${height}${svg}`) {
    digest = (digest * 33 + character.charCodeAt(0)) % 2 ** 32;
  }
  return digest.toString(16);
}
