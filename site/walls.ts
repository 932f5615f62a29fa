import type {RoomCategory} from '../src/building/layers';
import type {GridPoint} from './frame';
import type {Box, Plan} from './plan';
import {type Area, closed, cutOut, join, type Ring} from './shapes';

export type Wall = {type: 'exterior' | 'interior'; height: number; area: Area};

/** A straight stretch of wall: `at` is where it lies on one axis, `from` and `to` on the other. */
type Run = {axis: 0 | 1; at: number; from: number; to: number; type: Wall['type']; isLift: boolean};
type Ground = {name: string; category: RoomCategory | 'shaft'; ring: Ring};

const THICKNESS = {exterior: 0.2, interior: 0.15};
const DOOR_WIDTH = 1.1;
/** Shorter stubs beside a door only look like a slip of the pen. */
const SHORTEST_STUB = 0.4;
/** Dead ends stop this close to the door that they lead to. */
const DOOR_REACH = 0.3;
const LIFT_DOORS = 3;

// Halls that flow into each other; every other room has walls around it.
const OPEN_ROOMS: Ground['category'][] = [
  'corridor',
  'lobby',
  'entrance',
  'assembly-area',
  'driveway',
];

/** Walls along the edges of the rooms, with gaps for doors, and what the plan adds by hand. */
export function wallsOf(plan: Plan, rooms: Map<number, Area>, height: number): Wall[] {
  const ground = [
    ...plan.rooms.map(room => ({...room, ring: rooms.get(room.number)![0]})),
    ...plan.shafts
      .flat()
      .map(box => ({name: 'Shaft', category: 'shaft' as const, ring: closed(box)})),
  ];
  const runs = withoutOpenings(merged(wallRuns(ground)), [
    ...plan.openings,
    ...doorways(plan, rooms),
  ]);
  const strips = (type: Wall['type']) =>
    join(runs.filter(run => run.type === type).map(run => strip(run, runs)));

  const exterior = strips('exterior');
  const columns = plan.columns.map(box => [closed(box)]);
  const hollows = plan.columns.map(box => [closed(inset(box, THICKNESS.interior))]);
  const interior = cutOut(join(strips('interior'), columns), ...exterior, ...hollows);
  return [
    ...exterior.map(area => ({type: 'exterior' as const, height, area})),
    ...interior.map(area => ({type: 'interior' as const, height, area})),
    ...lowWalls(plan, [...exterior, ...interior]),
  ];
}

// Each line on which room edges lie is cut wherever an edge begins or ends; the ground on either
// side then decides about every piece.
function wallRuns(ground: Ground[]): Run[] {
  const lines = new Map<string, {axis: 0 | 1; at: number; spans: [number, number][]}>();
  for (const {ring} of ground) {
    for (let i = 1; i < ring.length; i++) {
      const [a, b] = [ring[i - 1], ring[i]];
      const axis = a[0] === b[0] ? 0 : 1;
      if (a[axis] !== b[axis]) continue; // only the driveway curves, and it has no walls
      const key = `${axis} ${a[axis]}`;
      const line = lines.get(key) ?? {axis, at: a[axis], spans: []};
      lines.set(key, line);
      const [from, to] = [a[1 - axis], b[1 - axis]].sort((x, y) => x - y);
      line.spans.push([from, to]);
    }
  }
  return [...lines.values()].flatMap(({axis, at, spans}) => {
    const cuts = [...new Set(spans.flat())].sort((x, y) => x - y);
    return cuts.slice(1).flatMap((to, i) => {
      const from = cuts[i];
      if (!spans.some(span => span[0] <= from && span[1] >= to)) return [];
      const middle = (from + to) / 2;
      const sides = [-0.02, 0.02].map(step => groundAt(ground, point(axis, at + step, middle)));
      const type = wallBetween(sides[0], sides[1]);
      if (!type) return [];
      const isLift =
        sides.some(side => side?.category === 'lift') &&
        sides.some(side => side?.name.includes('Lift Lobby'));
      return [{axis, at, from, to, type, isLift}];
    });
  });
}

function wallBetween(a: Ground | undefined, b: Ground | undefined): Wall['type'] | null {
  if (a === b) return null;
  if (!a || !b) return 'exterior';
  const areBothOpen = [a, b].every(({category}) => OPEN_ROOMS.includes(category));
  return areBothOpen ? null : 'interior';
}

function merged(runs: Run[]): Run[] {
  const result: Run[] = [];
  for (const run of runs) {
    const previous = result.at(-1);
    const continues =
      previous &&
      previous.axis === run.axis &&
      previous.at === run.at &&
      previous.to === run.from &&
      previous.type === run.type &&
      previous.isLift === run.isLift;
    if (continues) previous.to = run.to;
    else result.push({...run});
  }
  return result;
}

// People pass where a routing edge crosses a wall, and beside a room's door node that stands
// outside the room.
function doorways({nodes, edges, rooms: planned}: Plan, rooms: Map<number, Area>): Doorway[] {
  const at = new Map(nodes.map(node => [node.id, node.at]));
  const crossings = edges.map(({from, to}): Doorway => ({path: [at.get(from)!, at.get(to)!]}));
  const besides = planned.flatMap(({doors, number}) => {
    const [ring] = rooms.get(number)!;
    return doors
      .map(id => at.get(id)!)
      .filter(node => !ringContains(ring, node))
      .map((node): Doorway => ({path: [node, nearestOnRing(node, ring)]}));
  });
  return [...crossings, ...besides];
}

type Doorway = {path: [GridPoint, GridPoint]};

function withoutOpenings(runs: Run[], openings: (Box | Doorway)[]): Run[] {
  return runs.flatMap(run => {
    const gaps: [number, number][] = [];
    for (const opening of openings) {
      const gap = Array.isArray(opening) ? gapOfBox(run, opening) : gapOfPath(run, opening.path);
      if (gap) gaps.push(gap);
    }
    if (run.isLift) gaps.push(...liftDoors(run));
    return withGaps(run, gaps);
  });
}

function gapOfBox({axis, at}: Run, [low, high]: Box): [number, number] | null {
  const isWithin = at >= low[axis] && at <= high[axis];
  return isWithin ? [low[1 - axis], high[1 - axis]] : null;
}

function gapOfPath({axis, at, from, to}: Run, [a, b]: Doorway['path']): [number, number] | null {
  const length = distance(a, b);
  const across = b[axis] - a[axis];
  if (Math.abs(across) < 0.01) return null;
  const share = (at - a[axis]) / across;
  if (share * length < -DOOR_REACH || (share - 1) * length > DOOR_REACH) return null;
  const middle = a[1 - axis] + share * (b[1 - axis] - a[1 - axis]);
  if (middle < from || middle > to) return null;
  return [middle - DOOR_WIDTH / 2, middle + DOOR_WIDTH / 2];
}

function liftDoors({from, to}: Run): [number, number][] {
  const spacing = (to - from) / LIFT_DOORS;
  return Array.from({length: LIFT_DOORS}, (_, i) => {
    const middle = from + (i + 0.5) * spacing;
    return [middle - DOOR_WIDTH / 2, middle + DOOR_WIDTH / 2];
  });
}

function withGaps(run: Run, gaps: [number, number][]): Run[] {
  const pieces: Run[] = [];
  let from = run.from;
  const within = gaps.filter(([start, end]) => start < run.to && end > run.from);
  for (const [start, end] of within.sort((a, b) => a[0] - b[0])) {
    if (start - from >= SHORTEST_STUB) pieces.push({...run, from, to: start});
    from = Math.max(from, end);
  }
  if (from === run.from || run.to - from >= SHORTEST_STUB) pieces.push({...run, from});
  return pieces;
}

// Where walls meet, each reaches to the far side of the other, so that corners are full.
function strip(run: Run, runs: Run[]): Area {
  const half = THICKNESS[run.type] / 2;
  const reach = (end: number) => {
    const met = runs.filter(
      other =>
        other.axis !== run.axis &&
        Math.abs(other.at - end) < 0.01 &&
        other.from <= run.at + 0.01 &&
        other.to >= run.at - 0.01,
    );
    return Math.max(0, ...met.map(({type}) => THICKNESS[type] / 2));
  };
  const low = point(run.axis, run.at - half, run.from - reach(run.from));
  const high = point(run.axis, run.at + half, run.to + reach(run.to));
  return [closed([low, high])];
}

// Railings, gates and cubicles end where they meet a full wall.
function lowWalls({walls}: Plan, full: Area[]): Wall[] {
  const heights = [...new Set(walls.map(({height}) => height))];
  return heights.flatMap(height => {
    const pieces = walls
      .filter(wall => wall.height === height)
      .flatMap(({lines, thickness}) =>
        lines.flatMap(line =>
          line.slice(1).map((end, i) => [closed(thickened(line[i], end, thickness))]),
        ),
      );
    return cutOut(join(pieces), ...full).map(area => ({type: 'interior' as const, height, area}));
  });
}

function thickened(a: GridPoint, b: GridPoint, thickness: number): Box {
  const half = thickness / 2;
  return [
    [Math.min(a[0], b[0]) - half, Math.min(a[1], b[1]) - half],
    [Math.max(a[0], b[0]) + half, Math.max(a[1], b[1]) + half],
  ];
}

const inset = ([low, high]: Box, by: number): Box => [
  [low[0] + by, low[1] + by],
  [high[0] - by, high[1] - by],
];

const point = (axis: 0 | 1, at: number, along: number): GridPoint =>
  axis === 0 ? [at, along] : [along, at];

const groundAt = (ground: Ground[], at: GridPoint) =>
  ground.find(({ring}) => ringContains(ring, at));

export function ringContains(ring: Ring, [s, t]: GridPoint): boolean {
  let isInside = false;
  for (let i = 1; i < ring.length; i++) {
    const [a, b] = [ring[i - 1], ring[i]];
    if (a[1] > t === b[1] > t) continue;
    if (s < a[0] + ((t - a[1]) / (b[1] - a[1])) * (b[0] - a[0])) isInside = !isInside;
  }
  return isInside;
}

const distance = (a: GridPoint, b: GridPoint) => Math.hypot(a[0] - b[0], a[1] - b[1]);

export function nearestOnRing(at: GridPoint, ring: Ring): GridPoint {
  let nearest = ring[0];
  for (let i = 1; i < ring.length; i++) {
    const [a, b] = [ring[i - 1], ring[i]];
    const [ds, dt] = [b[0] - a[0], b[1] - a[1]];
    const along = ((at[0] - a[0]) * ds + (at[1] - a[1]) * dt) / (ds * ds + dt * dt);
    const share = Math.min(1, Math.max(0, along));
    const candidate: GridPoint = [a[0] + share * ds, a[1] + share * dt];
    if (distance(at, candidate) < distance(at, nearest)) nearest = candidate;
  }
  return nearest;
}
