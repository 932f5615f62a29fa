import {metresPerDegreeAt, type Position} from '../../../building/geometry';

type Point = readonly [east: number, north: number];
/** A stretch of an outline inside the circle, between the angles where it comes in and goes out. */
type Chain = {points: Point[]; entry: number; exit: number};

const FULL_TURN = 2 * Math.PI;

/**
 * The part of an area that a circle covers, as a polygon: of several pieces the one around the
 * circle's centre. Null where there is none. The area lies to the left of its rings. Runs at every
 * frame of a moving dot, which general polygon clipping is far too slow for.
 */
export function clippedToCircle(
  area: Position[][],
  centre: Position,
  radiusMetres: number,
  circlePoints: number,
): Position[][] | null {
  const [perLongitude, perLatitude] = metresPerDegreeAt(centre);
  const rings = area.map(ring =>
    ring.map(
      ([longitude, latitude]): Point => [
        (longitude - centre[0]) * perLongitude,
        (latitude - centre[1]) * perLatitude,
      ],
    ),
  );
  if (!isCentreInside(rings)) return null;

  const chains: Chain[] = [];
  const loops: Point[][] = [];
  for (const ring of rings) {
    const start = ring.findIndex(point => !isWithin(point, radiusMetres));
    if (start < 0) loops.push(ring);
    else chains.push(...chainsWithin(fromIndex(ring, start), radiusMetres));
  }
  if (chains.length > 0) loops.push(...joinedAlongCircle(chains, radiusMetres, circlePoints));
  else loops.push(arc(0, FULL_TURN, radiusMetres, circlePoints));

  const outline = smallest(loops.filter(loop => signedArea(loop) > 0 && isCentreInside([loop])));
  if (!outline) return null;
  const holes = loops.filter(loop => signedArea(loop) < 0 && isInside(outline, loop[0]));
  return [outline, ...holes].map(loop =>
    closed(loop).map(([east, north]) => [
      centre[0] + east / perLongitude,
      centre[1] + north / perLatitude,
    ]),
  );
}

/** Expects a ring that starts outside the circle, so that no chain runs over its end. */
function chainsWithin(ring: Point[], radius: number): Chain[] {
  const chains: Chain[] = [];
  let chain: Chain | null = null;
  for (let i = 1; i < ring.length; i++) {
    const [from, to] = [ring[i - 1], ring[i]];
    const crossings = circleCrossings(from, to, radius);
    const endsWithin = isWithin(to, radius);
    if (!chain) {
      if (!crossings || (!endsWithin && !isPassing(crossings))) continue;
      const entry = between(from, to, crossings[0]);
      chain = {points: [entry], entry: angleOf(entry), exit: 0};
    }
    if (endsWithin) {
      chain.points.push(to);
      continue;
    }
    const exit = between(from, to, crossings ? crossings[1] : 0);
    chain.points.push(exit);
    chain.exit = angleOf(exit);
    chains.push(chain);
    chain = null;
  }
  return chains;
}

/** Where an outline leaves the circle, the piece goes on along the circle to the next way in. */
function joinedAlongCircle(chains: Chain[], radius: number, circlePoints: number): Point[][] {
  const left = new Set(chains);
  const loops: Point[][] = [];
  for (const first of chains) {
    if (!left.has(first)) continue;
    const loop: Point[] = [];
    let chain = first;
    do {
      left.delete(chain);
      loop.push(...chain.points);
      const {exit} = chain;
      const next = nearestEntry(exit, [...left, first]);
      loop.push(...arc(exit, turnTo(exit, next.entry), radius, circlePoints));
      chain = next;
    } while (chain !== first);
    loops.push(loop);
  }
  return loops;
}

const nearestEntry = (exit: number, chains: Chain[]) =>
  chains.reduce((nearest, chain) =>
    turnTo(exit, chain.entry) < turnTo(exit, nearest.entry) ? chain : nearest,
  );

/** The circle's own points on the way round from an angle. */
function arc(from: number, turn: number, radius: number, circlePoints: number): Point[] {
  const step = FULL_TURN / circlePoints;
  const points: Point[] = [];
  for (let i = Math.floor(from / step) + 1; i * step < from + turn; i++) {
    points.push([radius * Math.cos(i * step), radius * Math.sin(i * step)]);
  }
  return points;
}

/** How far along an edge it enters and leaves the circle, 0 to 1; null where it misses it. */
function circleCrossings(from: Point, to: Point, radius: number): [number, number] | null {
  const [east, north] = [to[0] - from[0], to[1] - from[1]];
  const squaredLength = east * east + north * north;
  const along = from[0] * east + from[1] * north;
  const root = along * along - squaredLength * (from[0] ** 2 + from[1] ** 2 - radius ** 2);
  if (squaredLength === 0 || root <= 0) return null;
  return [(-along - Math.sqrt(root)) / squaredLength, (-along + Math.sqrt(root)) / squaredLength];
}

const isPassing = ([entry, exit]: [number, number]) => entry > 0 && exit < 1;
const isWithin = ([east, north]: Point, radius: number) =>
  east * east + north * north < radius * radius;
const angleOf = ([east, north]: Point) => Math.atan2(north, east);
const turnTo = (from: number, to: number) => (((to - from) % FULL_TURN) + FULL_TURN) % FULL_TURN;
const between = (from: Point, to: Point, share: number): Point => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

/** The same closed ring, begun at another of its points. */
const fromIndex = (ring: Point[], start: number) => [
  ...ring.slice(start),
  ...ring.slice(1, start + 1),
];
const closed = (loop: Point[]) => {
  const [first, last] = [loop[0], loop[loop.length - 1]];
  return first[0] === last[0] && first[1] === last[1] ? loop : [...loop, first];
};

const isCentreInside = (rings: Point[][]) =>
  rings.filter(ring => isInside(ring, [0, 0])).length % 2 === 1;

function isInside(ring: Point[], [x, y]: Point): boolean {
  let isIn = false;
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
    const [[ax, ay], [bx, by]] = [ring[i], ring[j]];
    if (ay > y !== by > y && x < ax + ((y - ay) / (by - ay)) * (bx - ax)) isIn = !isIn;
  }
  return isIn;
}

function signedArea(ring: Point[]): number {
  let doubled = 0;
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
    doubled += ring[j][0] * ring[i][1] - ring[i][0] * ring[j][1];
  }
  return doubled / 2;
}

const smallest = (loops: Point[][]): Point[] | undefined =>
  loops.sort((a, b) => signedArea(a) - signedArea(b))[0];
