import {headingBetween, metresBetween, type Place, SPOTS, type Spot, type Way} from './building';

export type Means = 'any' | 'stairs' | 'lift';
/** What a person does for a while: walk, climb, ride or stand in wait of a lift. */
export type Leg = {
  kind: 'walk' | 'stairs' | 'ride' | 'wait';
  from: Place;
  to: Place;
  heading: number;
  milliseconds: number;
};

export const WALKING_METRES_PER_SECOND = 1.3;
const CLIMBED_METRES_PER_SECOND = 0.35;
const LIFT_METRES_PER_SECOND = 2.5;
const LIFT_WAIT_SECONDS = 15;

/** The quickest way between two spots, as legs that follow one another. */
export function planJourney(from: Spot, to: Spot, means: Means = 'any'): Leg[] {
  return legsAlong(quickestPath(from, to, means));
}

/** The way over given spots, each joined to the next. */
export function planWayAlong(spotIds: string[]): Leg[] {
  return legsAlong(
    spotIds.slice(1).map((id, i) => {
      const start = spotOf(spotIds[i]);
      const way = start.ways.find(({to}) => to === id);
      if (!way) throw new Error(`Nobody can walk from ${start.id} straight to ${id}`);
      return {start, way};
    }),
  );
}

const legsAlong = (path: {start: Spot; way: Way}[]): Leg[] =>
  path.flatMap(({start, way}, i) => legsOf(start, way, path[i - 1]?.way.kind === 'lift'));

function legsOf(start: Spot, way: Way, isRidingOn: boolean): Leg[] {
  const end = spotOf(way.to);
  const heading = headingBetween(start, end);
  const leg = (kind: Leg['kind'], seconds: number, to: Place = end): Leg => ({
    kind,
    from: start,
    to,
    heading,
    milliseconds: seconds * 1000,
  });
  if (way.kind === 'stair') return [leg('stairs', secondsFor(way, false))];
  if (way.kind !== 'lift')
    return [leg('walk', metresBetween(start, end) / WALKING_METRES_PER_SECOND)];
  const ride = leg('ride', way.metres / LIFT_METRES_PER_SECOND);
  return isRidingOn ? [ride] : [leg('wait', LIFT_WAIT_SECONDS, start), ride];
}

function secondsFor({kind, metres}: Way, isRidingOn: boolean): number {
  if (kind === 'stair') return metres / CLIMBED_METRES_PER_SECOND;
  if (kind === 'lift')
    return metres / LIFT_METRES_PER_SECOND + (isRidingOn ? 0 : LIFT_WAIT_SECONDS);
  return metres / WALKING_METRES_PER_SECOND;
}

function quickestPath(from: Spot, to: Spot, means: Means): {start: Spot; way: Way}[] {
  const reached = new Map<string, {seconds: number; last?: {start: Spot; way: Way}}>();
  const open = new Set([from.id]);
  reached.set(from.id, {seconds: 0});
  const secondsTo = (id: string) => reached.get(id)?.seconds ?? Number.POSITIVE_INFINITY;
  while (open.size > 0) {
    const id = [...open].reduce((a, b) => (secondsTo(b) < secondsTo(a) ? b : a));
    if (id === to.id) break;
    open.delete(id);
    const start = spotOf(id);
    const isRiding = reached.get(id)?.last?.way.kind === 'lift';
    for (const way of start.ways) {
      if ((way.kind === 'lift' && means === 'stairs') || (way.kind === 'stair' && means === 'lift'))
        continue;
      const seconds = secondsTo(id) + secondsFor(way, isRiding);
      if (seconds >= secondsTo(way.to)) continue;
      reached.set(way.to, {seconds, last: {start, way}});
      open.add(way.to);
    }
  }
  const path: {start: Spot; way: Way}[] = [];
  for (let last = reached.get(to.id)?.last; last; last = reached.get(last.start.id)?.last)
    path.unshift(last);
  if (path.length === 0 && from.id !== to.id)
    throw new Error(`No way leads from ${from.id} to ${to.id}`);
  return path;
}

function spotOf(id: string): Spot {
  const spot = SPOTS.get(id);
  if (!spot) throw new Error(`The site's data names no spot "${id}"`);
  return spot;
}
