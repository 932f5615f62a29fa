import {expect, test} from 'vitest';
import type {Alert} from '../alerts/alertState';
import {dashboardStats, type StatsRange} from './dashboardStats';

/** 00:30 on Wednesday the 5th at the site, still the 4th in UTC. */
const NOW = Date.parse('2025-03-04T16:30:00Z');

const alertAt = (raisedAt: string, fields: Partial<Alert> = {}) =>
  ({
    raisedAt,
    receivedAt: raisedAt,
    urgency: 'red',
    floorId: 'ORV-17',
    positionAccuracy: 4,
    ...fields,
  }) as Alert;

const columns = (range: StatsRange, alerts: Alert[]) =>
  dashboardStats(alerts, range, NOW)
    .buckets.map(({label, red, orange, yellow}) => `${label} ${red + orange + yellow}`)
    .join(', ');

test.each<[StatsRange, string, string, number]>([
  ['today', '2025-03-04T16:00:00Z', '12a 1, 4a 0, 8a 0, 12p 0, 4p 0, 8p 0', 1],
  ['week', '2025-03-04T15:59:59Z', 'T 0, F 0, S 0, S 0, M 0, T 1, W 0', 1],
  ['month', '2025-02-05T16:00:00Z', 'Feb 6 1, Feb 13 0, Feb 20 0, Feb 27 0', 1],
  ['year', '2024-03-31T16:00:00Z', 'A 1, M 0, J 0, J 0, A 0, S 0, O 0, N 0, D 0, J 0, F 0, M 0', 1],
])('%s has the alert of its edge, and the range before it the one earlier', (range, at, text) => {
  expect(columns(range, [alertAt(at)])).toBe(text);
  const first = {today: at, week: '2025-02-26T16:00:00Z', month: at, year: at}[range];
  const before = alertAt(new Date(Date.parse(first) - 1).toISOString());
  expect(dashboardStats([before], range, NOW)).toMatchObject({
    totalCount: 0,
    previousTotalCount: 1,
  });
});

test('an alert of a fast clock counts when it arrived', () => {
  const receivedAt = new Date(NOW).toISOString();
  const dispatch = {at: new Date(NOW + 60_000).toISOString(), byName: 'A'};
  const early = alertAt('2025-03-06T00:00:00Z', {receivedAt, dispatch});
  expect(dashboardStats([early], 'today', NOW)).toMatchObject({
    totalCount: 1,
    medianSecondsToDispatch: 60,
  });
});

test('floors come by their number of alerts, and medians leave out what never happened', () => {
  const at = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
  const raisedAt = at(0);
  const alerts = [
    alertAt(raisedAt, {dispatch: {at: at(1), byName: 'A'}, positionAccuracy: 2}),
    alertAt(raisedAt, {floorId: 'ORV-2', dispatch: {at: at(4), byName: 'A'}}),
    alertAt(raisedAt, {floorId: 'ORV-2', closing: {at: at(9000), byName: null, notes: ''}}),
    alertAt(raisedAt, {floorId: null}),
    alertAt(raisedAt, {positionAccuracy: 500}),
  ];
  expect(dashboardStats(alerts, 'today', NOW)).toMatchObject({
    totalCount: 5,
    floors: [
      {floorId: 'ORV-2', count: 2},
      {floorId: 'ORV-17', count: 1},
    ],
    medianSecondsToDispatch: 150,
    medianSecondsToClose: null,
    medianPositionAccuracy: 4,
  });
});
