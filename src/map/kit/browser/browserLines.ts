import type {Feature, FeatureCollection, LineString, Position} from 'geojson';
import type {LayerStyle} from '../Layer';

// The browser's library stretches the dashes of lines that know their own length. So such lines are
// cut here: into the stretches that a gradient colours, and off where the shown part ends. Each piece
// says how far along the line it starts.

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
        const piece = pieceBetween(coordinates, cuts[i], end);
        return piece ? [{...feature, properties: {progress: cuts[i]}, geometry: piece}] : [];
      });
    }),
  };
}

function pieceBetween(line: Position[], start: number, end: number): LineString | null {
  // Degrees of longitude are shorter than those of latitude.
  const width = Math.cos((line[0][1] * Math.PI) / 180);
  const lengths = line
    .slice(1)
    .map(([x, y], i) => Math.hypot((x - line[i][0]) * width, y - line[i][1]));
  const total = lengths.reduce((sum, length) => sum + length, 0);
  const [from, to] = [start * total, end * total];
  if (to <= from) return null;

  const coordinates: Position[] = [];
  let passed = 0;
  lengths.forEach((length, i) => {
    const pointAt = (distance: number): Position => {
      const share = (distance - passed) / length;
      return line[i].map((value, axis) => value + (line[i + 1][axis] - value) * share);
    };
    if (length > 0 && passed + length > from && passed < to) {
      if (coordinates.length === 0) coordinates.push(pointAt(Math.max(from, passed)));
      coordinates.push(pointAt(Math.min(to, passed + length)));
    }
    passed += length;
  });
  return {type: 'LineString', coordinates};
}
