import {FONT_FAMILY} from '../../../ui/typography';
import type {LayerStyle, LayerType} from '../Layer';
import {withRaisedSizes} from './browserSymbolSizes';

/** What the browser's library spells differently, or doesn't know. */
const RENAMED: Record<string, string | null> = {
  'symbol-z-offset': 'symbol-height-offset',
  'fill-extrusion-ambient-occlusion-intensity': null,
  'fill-extrusion-ambient-occlusion-radius': null,
  // Symbols always stand in front of extrusions here.
  'icon-occlusion-opacity': null,
  'text-occlusion-opacity': null,
  'symbol-z-elevate': null,
};

const TEXT_FONT = [FONT_FAMILY];
const SYMBOL_PAINT = /^((icon|text)-(opacity|color|halo-|translate|occlusion)|symbol-z-offset)/;
const OTHER_LAYOUT = /^(line-(cap|join|miter-limit|round-limit)|.*-sort-key)$/;

/** One unknown property costs the browser's library the whole layer, so every name is translated. */
export function browserStyle(type: LayerType, style: LayerStyle) {
  const complete =
    type === 'symbol' && 'text-field' in style ? {'text-font': TEXT_FONT, ...style} : style;
  const known = Object.entries(withRaisedSizes(complete)).flatMap(([property, value]) => {
    const name = property in RENAMED ? RENAMED[property] : property;
    return name === null ? [] : [[name, value]];
  });
  return splitStyle(type, Object.fromEntries(known));
}

/** The style specification keeps apart what a layer is painted with and how it is laid out. */
export function splitStyle(type: LayerType, style: LayerStyle) {
  const paint: Record<string, unknown> = {};
  const layout: Record<string, unknown> = {};
  for (const [property, value] of Object.entries(style)) {
    (isLayout(type, property) ? layout : paint)[property] = value;
  }
  return {paint, layout};
}

function isLayout(type: LayerType, property: string) {
  if (property === 'visibility') return true;
  return type === 'symbol' ? !SYMBOL_PAINT.test(property) : OTHER_LAYOUT.test(property);
}
