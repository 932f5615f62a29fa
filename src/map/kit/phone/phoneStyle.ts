import type {StyleSpecification} from 'maplibre-gl';
import type {LayerStyle, LayerType} from '../Layer';
import {STREET_STYLE_FONT, STREET_STYLE_GLYPHS} from './streetStyle';

/** The phone's library names properties in camel case: "fill-color" is `fillColor`. */
export function phoneStyle(type: LayerType, style: LayerStyle) {
  const complete =
    type === 'symbol' && 'text-field' in style ? {'text-font': STREET_STYLE_FONT, ...style} : style;
  return Object.fromEntries(
    Object.entries(complete).map(([property, value]) => [camelCase(property), value]),
  );
}

/** The plain ground with what the phone's engine asks of a style with text. */
export const phoneGroundStyle = (ground: StyleSpecification) => ({
  ...ground,
  glyphs: STREET_STYLE_GLYPHS,
  layers: ground.layers.map(layer =>
    layer.type === 'symbol'
      ? {...layer, layout: {...layer.layout, 'text-font': STREET_STYLE_FONT}}
      : layer,
  ),
});

function camelCase(property: string) {
  return property.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase());
}
