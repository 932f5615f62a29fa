import type {LayerStyle, LayerType} from '../Layer';
import {STREET_STYLE_FONT} from './streetStyle';

/** The phone's library names properties in camel case: "fill-color" is `fillColor`. */
export function phoneStyle(type: LayerType, style: LayerStyle) {
  const complete =
    type === 'symbol' && 'text-field' in style ? {'text-font': STREET_STYLE_FONT, ...style} : style;
  return Object.fromEntries(
    Object.entries(complete).map(([property, value]) => [camelCase(property), value]),
  );
}

function camelCase(property: string) {
  return property.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase());
}
