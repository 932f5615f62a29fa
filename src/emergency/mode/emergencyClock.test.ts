import {expect, test} from 'vitest';
import type {AlertEvent} from '../alerts/alertHistory';
import type {EvacuationTimer} from '../evacuationTimer';
import {bannerClockText, elapsedSeconds, emergencyStartedAt} from './emergencyClock';

const RAISED = '2026-03-07T09:00:00.000Z';
const SET_OFF = '2026-03-07T09:02:00.000Z';
const timer = {startedAt: SET_OFF, exitReachedAt: null, exitNodeId: null, safeAt: null};
const event = (kind: AlertEvent['kind'], alertId = 'a'): AlertEvent => ({
  alertId,
  kind,
  at: RAISED,
});

test.each<[string, AlertEvent[], string | undefined, EvacuationTimer | null, boolean, unknown]>([
  ['the last alert', [event('made'), event('delivered')], 'a', timer, true, RAISED],
  [
    'an alert that ended, in spite of a route',
    [event('made'), event('safe')],
    'a',
    timer,
    true,
    null,
  ],
  ['another alert that ended', [event('made'), event('closed', 'b')], 'a', null, false, RAISED],
  ['a route without an alert', [event('made')], undefined, timer, true, SET_OFF],
  ['a timer left over from a route', [], undefined, timer, false, null],
  ['a route whose user is safe', [], undefined, {...timer, safeAt: RAISED}, true, null],
])('the clock counts from %s', (_, events, alertId, evacuation, isRouteRunning, startedAt) =>
  expect(emergencyStartedAt(events, alertId, evacuation, isRouteRunning)).toBe(startedAt),
);

test.each([
  [-5, '0:00'],
  [59.9, '0:59'],
  [60, '1:00'],
  [3599, '59:59'],
  [3600, '1 h 00 min'],
  [7265, '2 h 01 min'],
])('%s s after the start the clock shows %s', (seconds, text) => {
  const now = new Date(Date.parse(RAISED) + seconds * 1000);
  expect(bannerClockText(elapsedSeconds(RAISED, now))).toBe(text);
});
