import {expect, test} from 'vitest';
import type {AlertEvent} from './alertHistory';
import {
  alertStatus,
  alertSummaries,
  alertTitle,
  canAlertAgain,
  clockTime,
  timelineRows,
} from './alertTexts';
import type {AlertWait} from './queuedAlerts';

const local = (hours: number, minutes: number) =>
  new Date(2026, 2, 7, hours, minutes).toISOString();
const events = (...kinds: AlertEvent['kind'][]): AlertEvent[] =>
  kinds.map((kind, i) => ({alertId: 'a', kind, at: local(14, 3 + i)}));

test.each<[AlertEvent['kind'][], string, string?]>([
  [['made'], 'Waiting for signal'],
  [['made', 'delivered', 'asked'], 'Responders have your alert'],
  [['made', 'refused'], "Your alert wasn't accepted"],
  [['closed', 'made', 'delivered', 'safe'], 'Alert closed'],
  [['made', 'delivered', 'safe'], "You're marked safe", 'Responders were told.'],
  [['made', 'safe'], "You're marked safe", 'Your alert was withdrawn.'],
])('%j reads "%s"', (kinds, title, detail) => {
  const status = alertStatus(events(...kinds));
  expect(status?.title).toBe(title);
  if (detail) expect(status?.detail).toBe(detail);
});

test('whom nobody can find is told to call, until a responder is there', () => {
  const detailAfter = (floorId: string | null, ...kinds: AlertEvent['kind'][]) => {
    const [made, ...others] = events('made', 'delivered', ...kinds);
    return alertStatus([{...made, floorId}, ...others])?.detail;
  };
  for (const kinds of [[], ['dispatched'], ['dispatched', 'responderOnWay']] as const) {
    expect(detailAfter(null, ...kinds)).toMatch(/^Your position isn't known. Call KVU Security/);
    expect(detailAfter('ORV-17', ...kinds)).toMatch(/keep this phone with you.$/i);
  }
  expect(detailAfter(null, 'dispatched', 'responderArrived')).toBe('Keep this phone with you.');
});

test.each<[AlertWait, string, string, boolean]>([
  ['kept', 'Waiting for signal', "It sends once you're back online.", false],
  [
    'kept-while-open',
    'Waiting for signal',
    "Your phone is full. Keep this app open until you're back online.",
    false,
  ],
  ['gone', "Your alert wasn't sent", 'Call Security now, or alert responders again.', true],
])('an unanswered alert that is %s says so', (wait, title, detail, canRaiseAnother) => {
  expect(alertStatus(events('made'), wait)).toEqual({title, detail});
  expect(timelineRows(events('made'), wait).at(-1)).toMatchObject({title, detail});
  expect(canAlertAgain(events('made'), wait)).toBe(canRaiseAnother);
  // Once somebody has it, or its student is safe, nothing of this counts.
  for (const end of ['delivered', 'safe'] as const) {
    expect(canAlertAgain(events('made', end), wait)).toBe(false);
    expect(timelineRows(events('made', end), wait)).toHaveLength(2);
  }
});

test('a timeline is in order of time, and says what it waits for', () => {
  const made: AlertEvent = {...events('made')[0], urgency: 'red', floorId: 'ORV-17'};
  const changed: AlertEvent = {...made, kind: 'urgencyChanged', at: local(14, 9)};
  expect(
    timelineRows([changed, made]).map(({title, detail, time}) => [title, detail, time]),
  ).toEqual([
    ['Alert made', 'Life in danger, Floor 17', '2:03 pm'],
    ['Urgency changed', 'Life in danger', '2:09 pm'],
    ['Waiting for signal', "It sends once you're back online.", ''],
  ]);
  for (const end of ['safe', 'refused'] as const) {
    expect(timelineRows(events('made', end)).some(({isWaiting}) => isWaiting)).toBe(false);
  }
});

test('responders act on an alert after it arrived, whatever the clocks say', () => {
  const [dispatched, made, delivered, changed] = events(
    'dispatched',
    'made',
    'delivered',
    'urgencyChanged',
  );
  const titles = timelineRows([made, dispatched, changed, delivered]).map(({title}) => title);
  expect(titles).toEqual([
    'Alert made',
    'Responders received it',
    'Responders assigned',
    'Urgency changed',
  ]);
});

test.each([
  [0, 5, '12:05 am'],
  [9, 7, '9:07 am'],
  [12, 0, '12:00 pm'],
  [23, 59, '11:59 pm'],
])('%i h %i is %s', (hours, minutes, text) => expect(clockTime(local(hours, minutes))).toBe(text));

test('the list of alerts is newest first, each with its time as title', () => {
  const made = [...events('made'), {...events('made', 'made')[1], alertId: 'b'}];
  expect(alertSummaries(made).map(({alertId}) => alertId)).toEqual(['b', 'a']);
  expect(alertTitle(made, 'b')).toBe('Mar 7, 2:04 pm');
  expect(alertTitle(made, 'unknown')).toBe('Alert');
});
