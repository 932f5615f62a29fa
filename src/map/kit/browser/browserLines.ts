import type {Feature, FeatureCollection} from 'geojson';
import type {LayerStyle} from '../Layer';
import {partOfLine} from '../lineParts';

// The browser's library can't show a line in part. So such lines are cut here: off where the shown
// part ends, and into the stretches that a gradient colours. Each piece says how far along the whole
// line it starts.

type Data = Feature | FeatureCollection;

const LINE_PROGRESS = JSON.stringify(['line-progress']);
const PIECE_START = JSON.stringify(['get', 'progress']);

/** Where a gradient in steps changes its colour, as shares of the line's length. */
export function gradientStops(style: LayerStyle): number[] {
  const [operator, , , ...steps] = (style['line-gradient'] ?? []) as unknown[];
  return operator === 'step' ? steps.filter(step => typeof step === 'number') : [];
}

/** The colour of a cut line, from the gradient that was meant for the whole one. */
export function gradientAsColor({'line-gradient': gradient, ...paint}: Record<string, unknown>) {
  if (gradient === undefined) return paint;
  const color = JSON.parse(JSON.stringify(gradient).replaceAll(LINE_PROGRESS, PIECE_START));
  return {...paint, 'line-color': color};
}

export function shownLines(
  data: Data,
  shownFraction: number,
  stops: readonly number[],
): FeatureCollection {
  const features = data.type === 'Feature' ? [data] : data.features;
  const cuts = [0, ...stops.filter(stop => stop > 0 && stop < shownFraction), shownFraction];
  return {
    type: 'FeatureCollection',
    features: features.flatMap(feature => {
      if (feature.geometry.type !== 'LineString') return [feature];
      const {coordinates} = feature.geometry;
      return cuts.slice(1).flatMap((end, i) => {
        const piece = partOfLine(coordinates, cuts[i], end);
        return piece ? [{...feature, properties: {progress: cuts[i]}, geometry: piece}] : [];
      });
    }),
  };
}
