// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {
  barPercent,
  changeLabel,
  type DashboardRange,
  type DashboardStats,
  floorCounts,
  formatAccuracy,
  formatDuration,
  pixelsPerAlert,
  siteWeekday,
  stackedHeights,
  sundayFirstBuckets,
} from './dashboardStats';
import {useDashboardStats} from './useDashboardStats';

vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => 'token'}));

const day = (label: string) => ({label, red: 0, orange: 0, yellow: 0});

const STATS: DashboardStats = {
  buckets: [...['T', 'F', 'S', 'S', 'M', 'T'].map(day), {label: 'W', red: 1, orange: 2, yellow: 4}],
  totalCount: 7,
  previousTotalCount: 12,
  floors: [
    {floorId: 'ORV-18', count: 4},
    {floorId: 'ORV-2', count: 3},
  ],
  medianSecondsToDispatch: 119.6,
  medianSecondsToClose: null,
  medianPositionAccuracy: 3,
};

test('a week as the backend reports it, seen on a Wednesday', () => {
  expect(changeLabel(STATS, 'Week')).toBe('-5 vs last week');
  const week = sundayFirstBuckets(STATS.buckets, 3);
  expect(week.map(({label}) => label).join(' ')).toBe('S M T W Th F S');
  const scale = pixelsPerAlert(week);
  expect(stackedHeights(week[3], scale, Math.round)).toEqual({yellow: 55, orange: 27, red: 14});
  expect(formatDuration(STATS.medianSecondsToDispatch)).toBe('2m');
  expect(formatDuration(STATS.medianSecondsToClose)).toBe('–');
  expect(formatAccuracy(STATS.medianPositionAccuracy)).toBe('±3.0 m');
  const floors = floorCounts(STATS);
  expect(floors.map(({floorLabel}) => floorLabel)).toEqual(['F18', 'F2']);
  expect(barPercent(floors[1].count, floors[0].count)).toBe(75);
});

test('the days before today come from last week', () => {
  const buckets = Array.from({length: 7}, (_, i) => ({...day(''), red: i}));
  const reds = (weekday: number) =>
    sundayFirstBuckets(buckets, weekday)
      .map(({red}) => red)
      .join('');
  expect([reds(3), reds(0), reds(6)]).toEqual(['3456012', '6012345', '0123456']);
  expect(sundayFirstBuckets(buckets.slice(1), 3)).toEqual(buckets.slice(1));
  // Already Sunday at the site.
  expect(siteWeekday(Date.parse('2025-03-01T16:30:00Z'))).toBe(0);
});

test.each([
  [0, '0m'],
  [45, '0m 45s'],
  [59.5, '1m'],
  [95, '1m 35s'],
  [960, '16m'],
])('%d seconds read %s', (seconds, text) => expect(formatDuration(seconds)).toBe(text));

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const wait = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));

test('a first load that failed recovers by itself, and later failures change nothing', async () => {
  let answer = () => Response.json({}, {status: 500});
  vi.stubGlobal('fetch', async () => answer());
  const {result} = renderHook(() => useDashboardStats('Week', 'responder'));
  expect(result.current.loadState).toBe('loading');
  await wait(0);
  expect(result.current.loadState).toBe('failed');
  answer = () => Response.json(STATS);
  await wait(30_000);
  expect(result.current).toMatchObject({loadState: 'loaded', stats: STATS});
  const {arrivedAt} = result.current;
  answer = () => Response.json({totalCount: 9});
  await wait(30_000);
  expect(result.current).toMatchObject({loadState: 'loaded', stats: STATS, arrivedAt});
});

test('a late answer for another range is dropped', async () => {
  const answers = new Map<string, (response: Response) => void>();
  vi.stubGlobal(
    'fetch',
    (address: string) =>
      new Promise<Response>(resolve => answers.set(address.split('=')[1], resolve)),
  );
  const {result, rerender} = renderHook(
    ({range}: {range: DashboardRange}) => useDashboardStats(range, 'admin'),
    {initialProps: {range: 'Week'}},
  );
  await wait(0);
  rerender({range: 'Today'});
  await wait(0);
  answers.get('today')?.(Response.json({...STATS, totalCount: 1}));
  await wait(0);
  answers.get('week')?.(Response.json(STATS));
  await wait(0);
  expect(result.current.stats.totalCount).toBe(1);
});
