// @vitest-environment jsdom
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {movedBy, type Position, pathLengthMetres} from '../../../building/geometry';
import {findRoute} from '../../../building/routes/routes';
import {routingGraph} from '../../../building/routes/routingGraph';
import {dashesAlong} from './dashes';
import {createLineTrace} from './lineTrace';
import {routeBranch} from './routeBranch';
import {floorColors} from './routeLineStyles';

const path = (...ids: string[]) => ({
  nodeIds: ids,
  coordinates: ids.map((_, i): Position => [i, ids.length]),
});

test.each<[string, string[] | null, string[], number | null]>([
  ['from the start', ['a', 'b', 'c', 'd'], ['a', 'b', 'x', 'y'], 1],
  ['after the user has walked on', ['b', 'c', 'd'], ['a', 'b', 'x', 'y'], 1],
  ['ahead of the user', ['a', 'b', 'c', 'd'], ['b', 'c', 'x'], 1],
  ['nowhere in common', ['a', 'b'], ['x', 'y', 'z'], 0],
  ['all the way along the route', ['a', 'b', 'c'], ['a', 'b'], null],
  ['without a route', null, ['a', 'b'], null],
])('an alternative branches off %s', (_, route, alternative, from) => {
  const {nodeIds, coordinates} = path(...alternative);
  const expected = from === null ? null : coordinates.slice(from);
  expect(routeBranch(route && path(...route), {nodeIds, coordinates})).toEqual(expected);
});

test('stretches on other floors are faded, up to the first step on the viewed one', () => {
  const route = findRoute(routingGraph, 'ORV-1-CORR-005', 'ORV-2-CORR-001')!;
  const expression = floorColors(route, 2, 'full', 'faded');
  expect(expression).toEqual([
    'step',
    ['line-progress'],
    'faded',
    expect.any(Number),
    'full',
    1,
    'full',
  ]);
  expect(floorColors(route, 17, 'full', 'faded')).toEqual([
    'step',
    ['line-progress'],
    'faded',
    1,
    'faded',
  ]);
  expect(floorColors(null, 2, 'full', 'faded')).toEqual([
    'step',
    ['line-progress'],
    'full',
    1,
    'full',
  ]);
});

test('a route without length takes its last colour', () => {
  const coordinates: Position[] = [
    [0, 0],
    [0, 0],
    [0, 0],
  ];
  const nodeIds = ['ORV-1-CORR-005', 'ORV-2-CORR-001', 'ORV-2-CORR-001'];
  expect(floorColors({nodeIds, coordinates}, 2, 'full', 'faded')).toEqual([
    'step',
    ['line-progress'],
    'full',
    1,
    'full',
  ]);
});

const CORNER: Position = [-38.2, 15.1];
const BENT_PATH = [movedBy(CORNER, 90, 20), CORNER, movedBy(CORNER, 0, 10)];

test.each([16.5, 18.97, 19, 21.3])('at zoom %f dashes keep their size on screen', zoom => {
  const pixels = (path: Position[]) => (pathLengthMetres(path) * 2 ** zoom) / 75_570;
  const {features} = dashesAlong(BENT_PATH, 1, zoom);
  expect(features).toHaveLength(Math.ceil(pixels(BENT_PATH) / 17.4));
  const [first] = features.map(({geometry}) => geometry.coordinates as Position[]);
  expect(pixels(first)).toBeCloseTo(7.5, 1);
});

test('a line that is half drawn has dashes up to its middle', () => {
  const {features} = dashesAlong(BENT_PATH, 0.5, 20);
  const last = features.at(-1)!;
  expect(last.properties.progress).toBeLessThan(0.5);
  expect(last.properties.progress).toBeGreaterThan(0.4);
  expect(dashesAlong(BENT_PATH, 0, 20).features).toEqual([]);
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function tracedLine() {
  const source = {setData: vi.fn(), setShownFraction: vi.fn()};
  const fraction = () => source.setShownFraction.mock.lastCall?.[0];
  return {source, fraction, trace: createLineTrace(() => source)};
}
const LINE = path('a', 'b', 'c').coordinates;
const copy = (line: Position[]) => line.map(([x, y]): Position => [x, y]);

test('a new line grows once, however often it is given again', () => {
  const {source, fraction, trace} = tracedLine();
  trace.show({coordinates: LINE, isTracedIn: true});
  expect(fraction()).toBe(0);
  vi.advanceTimersByTime(350 + 450);
  expect(fraction()).toBeCloseTo(0.5, 1);

  trace.show({coordinates: copy(LINE), isTracedIn: true});
  vi.advanceTimersByTime(500);
  expect(fraction()).toBe(1);
  expect(source.setData).toHaveBeenCalledTimes(1);
});

test('a shorter part of the same line does not grow again', () => {
  const {fraction, trace} = tracedLine();
  trace.show({coordinates: LINE, isTracedIn: true, whole: LINE});
  vi.advanceTimersByTime(2000);
  trace.show({coordinates: LINE.slice(1), isTracedIn: true, whole: copy(LINE)});
  expect(fraction()).toBe(1);
});

test('a cleared line draws back from where it was, and a new one is not cleared with it', () => {
  const {source, fraction, trace} = tracedLine();
  trace.show({coordinates: LINE, isTracedIn: true});
  vi.advanceTimersByTime(350 + 450);
  trace.show({coordinates: null, isTracedIn: true});
  vi.advanceTimersByTime(100);
  expect(fraction()).toBeLessThan(0.55);
  expect(fraction()).toBeGreaterThan(0);

  trace.show({coordinates: LINE, isTracedIn: false});
  vi.advanceTimersByTime(1000);
  expect(fraction()).toBe(1);
  trace.show({coordinates: null, isTracedIn: false});
  vi.advanceTimersByTime(600);
  expect(source.setData.mock.lastCall?.[0].features).toEqual([]);
  expect(vi.getTimerCount()).toBe(0);
});
