import {difference, type Geom, union} from 'polyclip-ts';
import type {GridPoint} from './frame';
import {type Outline, type Plan, type PlannedSurface, readOutline} from './plan';

export type Ring = GridPoint[];
/** An outline and its holes, each closed. */
export type Area = Ring[];

/** The ground that each room covers, by room number. */
export function roomAreas({rooms, level}: Plan): Map<number, Area> {
  const pieces = rooms.flatMap(({number, outline}) =>
    outline.map(points => ({number, area: [closed(points)], size: areaOf([closed(points)])})),
  );
  return new Map(
    rooms.map(({number, name}) => {
      const own = pieces
        .filter(piece => piece.number === number)
        .map(piece => {
          // Where two rooms overlap, the ground belongs to the smaller piece.
          const cuts = pieces.filter(
            other => other.number !== number && other.size < piece.size && overlap(piece, other),
          );
          const left = cutOut([piece.area], ...cuts.map(({area}) => area));
          const isUncut = left.length === 1 && Math.abs(areaOf(left[0]) - piece.size) < 1e-3;
          return isUncut ? [piece.area] : left;
        });
      // An outline in one piece stays as drawn: a room's centre is the mean of its points.
      const areas = own.length === 1 ? own[0] : join(...own);
      return [number, single(areas, `Level ${level}: ${name}`)];
    }),
  );
}

/** Everything that the floor's rooms and shafts cover. */
export const storeyAreas = (plan: Plan, rooms: Map<number, Area>): Area[] =>
  join([...rooms.values()], plan.shafts.flatMap(areasOf)).map(([outline]) => [outline]);

/** "rooms 1-3 7 + 0,0 4,2 - seating": rooms and boxes, without others. */
export function surfaceArea(plan: Plan, surface: PlannedSurface, rooms: Map<number, Area>): Area {
  const [added, removed] = surface.area.split(' - ');
  const parts = (text: string) =>
    text.split(' + ').flatMap(part => {
      if (part === 'rooms all') return storeyAreas(plan, rooms);
      if (part === 'seating') {
        return plan.surfaces.filter(s => s.isSeating).flatMap(s => areasOf(readOutline(s.area)));
      }
      if (part.startsWith('rooms ')) return roomNumbers(part).flatMap(n => [rooms.get(n) ?? []]);
      return areasOf(readOutline(part));
    });
  const name = `Level ${plan.level}: surface ${surface.fid}`;
  const whole = join(parts(added).filter(area => area.length));
  if (!surface.isSeating) return single(removed ? cutOut(whole, ...parts(removed)) : whole, name);
  // The steps of the aisles reach into the tier below.
  const above = plan.surfaces.find(s => s.isSeating && s.fid === surface.fid + 1);
  return single(above ? cutOut(whole, ...areasOf(readOutline(above.area))) : whole, name);
}

const roomNumbers = (text: string) =>
  text
    .replace('rooms ', '')
    .split(' ')
    .flatMap(part => {
      const [first, last = first] = part.split('-').map(Number);
      return Array.from({length: last - first + 1}, (_, i) => first + i);
    });

const areasOf = (outline: Outline): Area[] => outline.map(points => [closed(points)]);

/** The ring around a box or along given corners. */
export function closed(points: GridPoint[]): Ring {
  if (points.length > 2) return [...points, points[0]];
  const [[s0, t0], [s1, t1]] = points;
  return [
    [s0, t0],
    [s1, t0],
    [s1, t1],
    [s0, t1],
    [s0, t0],
  ];
}

export const join = (...areas: Area[][]): Area[] => {
  const [first, ...rest] = areas.flat();
  return first ? tidy(union(first as Geom, ...(rest as Geom[]))) : [];
};

export const cutOut = (areas: Area[], ...cuts: Area[]): Area[] =>
  cuts.length && areas.length ? tidy(difference(areas as Geom, ...(cuts as Geom[]))) : areas;

// Clipping leaves fractions of a millimetre.
const tidy = (areas: number[][][][]): Area[] =>
  areas.map(area =>
    area.map(ring => ring.map(([s, t]): GridPoint => [thousandth(s), thousandth(t)])),
  );

const thousandth = (metres: number) => Math.round(metres * 1000) / 1000;

function single(areas: Area[], name: string): Area {
  if (areas.length === 1) return areas[0];
  const sizes = areas.map(area => areaOf(area).toFixed(2)).join(', ');
  throw new Error(`${name} falls apart into ${areas.length} pieces (${sizes} m²)`);
}

export const areaOf = ([outline, ...holes]: Area): number =>
  ringSize(outline) - holes.reduce((sum, hole) => sum + ringSize(hole), 0);

function ringSize(ring: Ring): number {
  let doubled = 0;
  for (let i = 1; i < ring.length; i++) {
    doubled += ring[i - 1][0] * ring[i][1] - ring[i][0] * ring[i - 1][1];
  }
  return Math.abs(doubled) / 2;
}

function overlap(a: {area: Area}, b: {area: Area}): boolean {
  const [first, second] = [a, b].map(({area: [ring]}) => ({
    low: [Math.min(...ring.map(([s]) => s)), Math.min(...ring.map(([, t]) => t))],
    high: [Math.max(...ring.map(([s]) => s)), Math.max(...ring.map(([, t]) => t))],
  }));
  return [0, 1].every(i => first.low[i] < second.high[i] && second.low[i] < first.high[i]);
}
