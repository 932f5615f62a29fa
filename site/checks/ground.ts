import {Clipper, FillRule} from 'clipper2-ts';
import type {Position} from '../../src/building/geometry';
import type {Shape} from '../../src/building/layers';
import {shapeContains} from '../../src/building/polygons';
import type {Site, SiteFloor} from '../compiled';
import {type GridPoint, toGrid} from '../frame';
import {PRECISION, pathsOf} from '../haloAreas';
import {areaOf} from '../shapes';
import {nearestOnRing, ringContains} from '../walls';
import {doorsOf} from './records';

/** Where things stand: rooms, doors, walls and stairs. */
export const checkGround = (site: Site): string[] =>
  site.floors.flatMap(floor => [
    ...checkRooms(floor),
    ...checkDoors(floor),
    ...checkWalls(floor),
    ...checkStairs(floor),
  ]);

function checkRooms({level, rooms, labelPoints}: SiteFloor): string[] {
  const problems = overlaps(
    rooms.features.map(({properties, geometry}) => [properties.name, geometry]),
    0.1,
  );
  for (const {properties, geometry} of rooms.features) {
    const {name, room_id} = properties;
    const [ring] = ringsOf(geometry);
    const label = labelPoints.get(room_id);
    if (!label || !shapeContains(geometry, label)) problems.push(`${name}: its label lies outside`);
    // Alerts of the upper floors carry this point.
    if (level >= 17 && level <= 20 && !shapeContains(geometry, mean(ring))) {
      problems.push(`${name}: the mean of its corners lies outside`);
    }
  }
  return problems;
}

/** People look for a room's door within this distance of its outline. */
const DOOR_DISTANCE = 0.8;

function checkDoors({rooms, nodes}: SiteFloor): string[] {
  const positions = new Map(
    nodes.features.map(({properties, geometry}) => [properties.id, geometry.coordinates]),
  );
  return rooms.features.flatMap(({properties, geometry}) => {
    const ring = ringsOf(geometry)[0].map(toGrid);
    return doorsOf(properties).flatMap(door => {
      const at = positions.get(door);
      if (!at) return [];
      const metres = distance(toGrid(at), nearestOnRing(toGrid(at), ring));
      if (ringContains(ring, toGrid(at)) || metres <= DOOR_DISTANCE) return [];
      return [`${properties.name}: its door node ${door} lies ${metres.toFixed(2)} m outside`];
    });
  });
}

/** Metres that a routing edge keeps from walls, turnstiles and door posts. */
const CLEARANCE = 0.1;
/** A thinner wall would be a slip of the pen. */
const THINNEST_WALL = 0.06;

function checkWalls({level, walls, edges}: SiteFloor): string[] {
  const shapes = walls.features.map(({properties, geometry}): [string, Shape] => [
    `wall ${(properties as {fid?: number}).fid} of level ${level}`,
    geometry,
  ]);
  const problems = overlaps(shapes, 0.02);
  for (const [name, shape] of shapes) {
    const rings = ringsOf(shape).map(ring => ring.map(toGrid));
    const perimeter = rings.reduce((sum, ring) => sum + lengthOf(ring), 0);
    const thickness = (2 * areaOf(rings)) / perimeter;
    if (thickness < THINNEST_WALL) problems.push(`The ${name} is ${thickness.toFixed(3)} m thin`);
  }
  const segments = shapes.flatMap(([name, shape]) =>
    ringsOf(shape).flatMap(ring => {
      const points = ring.map(toGrid);
      return points.slice(1).map((end, i) => {
        const start = points[i];
        return {name, start, end, box: boxOf([start, end])};
      });
    }),
  );
  for (const {properties, geometry} of edges.features) {
    const [start, end] = geometry.coordinates.map(toGrid);
    const box = boxOf([start, end]);
    const nearest = segments
      .filter(wall => areNear(box, wall.box, CLEARANCE))
      .map(wall => ({name: wall.name, metres: between(start, end, wall.start, wall.end)}))
      .sort((a, b) => a.metres - b.metres)[0];
    if (!nearest || nearest.metres >= CLEARANCE) continue;
    const how = nearest.metres === 0 ? 'crosses' : `leaves ${nearest.metres.toFixed(2)} m beside`;
    problems.push(`Edge ${properties.from} → ${properties.to} ${how} ${nearest.name}`);
  }
  return problems;
}

const STEP_RISE = 0.17;

// A flight climbs inside its stairwell and ends at a surface of its height, unless that is the
// next floor.
function checkStairs({level, rooms, floor, stairTreads}: SiteFloor): string[] {
  const problems: string[] = [];
  const treads = stairTreads.features;
  treads.forEach(({properties, geometry}, i) => {
    const {step, elevation} = properties;
    const name = `Level ${level}: tread ${(properties as {fid?: number}).fid}`;
    const [ring] = ringsOf(geometry);
    const room = rooms.features.find(({geometry}) => shapeContains(geometry, mean(ring.slice(1))));
    const isStair = ['fire-exit', 'stairwell'].includes(room?.properties.category ?? '');
    // The lowest steps of the entrances stand before the door.
    if (!isStair && step > 2) problems.push(`${name} lies in no stairwell`);
    const next = treads[i + 1];
    const isLast = !next || next.properties.step !== step + 1;
    const head = elevation + step * STEP_RISE;
    if (!isLast || head > 5) return;
    const isMet = floor.features.some(
      surface =>
        Math.abs((surface.properties.elevation ?? 0) - head) < 0.05 &&
        gap(ringsOf(surface.geometry)[0].map(toGrid), ring.map(toGrid)) < 0.1,
    );
    if (!isMet) problems.push(`${name} ends at ${head.toFixed(2)} m, where no landing is`);
  });
  return problems;
}

function overlaps(shapes: [name: string, shape: Shape][], allowedArea: number): string[] {
  const areas = shapes.map(([name, shape]) => {
    const paths = pathsOf(shape);
    return {
      name,
      paths,
      size: Clipper.areaPathsD(paths),
      box: boxOf(ringsOf(shape)[0].map(toGrid)),
    };
  });
  // Looking at pairs takes long, and nearly always there is none to name.
  const paths = areas.flatMap(area => area.paths);
  const covered = Clipper.areaPathsD(Clipper.unionD(paths, [], FillRule.NonZero, PRECISION));
  if (areas.reduce((sum, {size}) => sum + size, 0) - covered <= allowedArea) return [];
  return areas.flatMap((a, i) =>
    areas.slice(i + 1).flatMap(b => {
      if (!areNear(a.box, b.box)) return [];
      const common = Clipper.intersectD(a.paths, b.paths, FillRule.NonZero, PRECISION);
      const size = Clipper.areaPathsD(common);
      return size > allowedArea ? [`${a.name} overlaps ${b.name} by ${size.toFixed(2)} m²`] : [];
    }),
  );
}

const ringsOf = (shape: Shape): Position[][] =>
  shape.type === 'Polygon' ? shape.coordinates : shape.coordinates.flat();

const mean = (positions: Position[]): Position => [
  positions.reduce((sum, [longitude]) => sum + longitude, 0) / positions.length,
  positions.reduce((sum, [, latitude]) => sum + latitude, 0) / positions.length,
];

type Box = {low: number[]; high: number[]};

const boxOf = (ring: GridPoint[]): Box => ({
  low: [0, 1].map(axis => Math.min(...ring.map(point => point[axis]))),
  high: [0, 1].map(axis => Math.max(...ring.map(point => point[axis]))),
});

const areNear = (a: Box, b: Box, reach = 0) =>
  a.low[0] < b.high[0] + reach &&
  b.low[0] < a.high[0] + reach &&
  a.low[1] < b.high[1] + reach &&
  b.low[1] < a.high[1] + reach;

const distance = (a: GridPoint, b: GridPoint) => Math.hypot(a[0] - b[0], a[1] - b[1]);

const lengthOf = (ring: GridPoint[]) =>
  ring.slice(1).reduce((sum, point, i) => sum + distance(ring[i], point), 0);

const gap = (a: GridPoint[], b: GridPoint[]) =>
  Math.min(
    ...a.map(point => distance(point, nearestOnRing(point, b))),
    ...b.map(point => distance(point, nearestOnRing(point, a))),
  );

/** Metres between two straight lines; 0 where they cross. */
function between(a: GridPoint, b: GridPoint, c: GridPoint, d: GridPoint): number {
  const side = (p: GridPoint, q: GridPoint, r: GridPoint) =>
    (q[0] - p[0]) * (r[1] - p[1]) - (q[1] - p[1]) * (r[0] - p[0]);
  const isCrossing =
    side(a, b, c) * side(a, b, d) <= 0 &&
    side(c, d, a) * side(c, d, b) <= 0 &&
    side(a, b, c) !== side(a, b, d);
  if (isCrossing) return 0;
  return Math.min(
    ...[a, b].map(point => distance(point, nearestOnRing(point, [c, d]))),
    ...[c, d].map(point => distance(point, nearestOnRing(point, [a, b]))),
  );
}
