import type {LineString, Position} from 'geojson';

/** What lies between two shares of a line's length, from 0 to 1. */
export function partOfLine(line: Position[], start: number, end: number): LineString | null {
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
