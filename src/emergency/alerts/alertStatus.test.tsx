// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {toast} from '../../platform/system/toast';
import {saveEmergencyRoute, takeRouteEnd} from '../emergencyRoute';
import {evacuationTimes, startEvacuationTimer} from '../evacuationTimer';
import {useSafetyQuestion} from '../useSafetyQuestion';
import {alertEvents, eventsForAlert} from './alertHistory';
import {buildAlert, clearLastAlertId, lastAlertId, raiseAlert} from './alertQueue';
import {checkAlertStatus, newStatusEvents, refreshAlertTimeline} from './alertStatus';
import {alertStatus} from './alertTexts';
import {reportSafe, reportStillNeedsHelp, sendWhatWaits} from './checkIns';
import {useEmergencyState} from './emergencyStorage';
import {keepSending} from './keepSending';

const OPEN = {status: 'open', closedAt: null, dispatchedAt: null};
const ASKED_AT = '2026-03-07T10:00:00.000Z';
const CLOSED = {...OPEN, status: 'closed', closedAt: ASKED_AT};

let answer: object | Promise<object> = OPEN;
const fetchAnswer = vi.fn(async (_address: string) => new Response(JSON.stringify(await answer)));

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', fetchAnswer);
  storage.getAllKeys().forEach(storage.remove);
  answer = OPEN;
  await raiseAlert(buildAlert('red'));
  fetchAnswer.mockClear();
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
const kinds = () => alertEvents().map(({kind}) => kind);

test.each([
  [3, 1],
  [12, 2],
  // The phone's clock was set back.
  [-3600, 2],
])('checks %i s apart make %i requests', async (seconds, requests) => {
  await checkAlertStatus();
  vi.setSystemTime(Date.now() + seconds * 1000);
  await checkAlertStatus();
  expect(fetchAnswer).toHaveBeenCalledTimes(requests);
});

test('what responders do is noted once', () => {
  const asked = {...OPEN, askedTimes: ['A', 'B']};
  const known = [{alertId: 'a', kind: 'asked' as const, at: 'A'}];
  expect(newStatusEvents(known, 'a', asked)).toEqual([{alertId: 'a', kind: 'asked', at: 'B'}]);
  const unasked = {...OPEN, checkIn: {askedAt: 'A', answeredAt: 'A'}};
  expect(newStatusEvents([], 'a', unasked)).toEqual([]);
  const sent = {...OPEN, dispatchedAt: 'C', responderOnWayAt: 'D', responderArrivedAt: 'E'};
  const events = newStatusEvents([], 'a', sent);
  expect(events.map(({kind}) => kind)).toEqual([
    'dispatched',
    'responderOnWay',
    'responderArrived',
  ]);
  expect(newStatusEvents(events, 'a', {...sent, dispatchedAt: 'later'})).toEqual([]);
});

test('nobody waits for a responder who was taken off the alert', async () => {
  const alertId = lastAlertId()!;
  const [sentAt, laterAt] = [0, 60_000].map(ms => new Date(Date.now() + ms).toISOString());
  const show = async (news: object) => {
    answer = {...OPEN, ...news};
    await refreshAlertTimeline(alertId);
    const events = alertEvents().filter(({kind}) => !['made', 'delivered'].includes(kind));
    return events.map(({kind, at, responderName}) => [kind, at, responderName]);
  };
  const benSent = ['dispatched', sentAt, 'Ben'];
  const anaSent = ['dispatched', sentAt, 'Ana'];
  const ben = {dispatchedAt: sentAt, responderName: 'Ben', responderOnWayAt: sentAt};
  const ana = {...ben, responderName: 'Ana', responderOnWayAt: laterAt};
  expect(await show(ben)).toEqual([benSent, ['responderOnWay', sentAt, undefined]]);
  expect(await show({...ana, responderOnWayAt: null})).toEqual([anaSent]);
  expect(await show(ben)).toEqual([benSent, ['responderOnWay', sentAt, undefined]]);
  expect(await show(ana)).toEqual([anaSent, ['responderOnWay', laterAt, undefined]]);
  expect(await show({})).toEqual([]);
  const beforeClosing = await show(ana);
  expect(await show(CLOSED)).toEqual([...beforeClosing, ['closed', ASKED_AT, undefined]]);
});

test('an answer that the network held up changes nothing', async () => {
  const alertId = lastAlertId()!;
  const held = () => {
    let letGo = (_: object) => {};
    answer = new Promise<object>(resolve => {
      letGo = resolve;
    });
    return {check: refreshAlertTimeline(alertId), letGo};
  };
  const sent = {...OPEN, dispatchedAt: ASKED_AT};
  const older = held();
  answer = sent;
  await refreshAlertTimeline(alertId);
  older.letGo(OPEN);
  expect(await older.check).toBe(false);
  expect(kinds()).toContain('dispatched');

  // Of two, the one that got no answer doesn't count.
  const next = held();
  fetchAnswer.mockRejectedValueOnce(new TypeError('Network request failed'));
  await refreshAlertTimeline(alertId);
  next.letGo(OPEN);
  expect(await next.check).toBe(true);
  expect(kinds()).not.toContain('dispatched');
});

test('the next way out is timed anew once responders have closed the alert', async () => {
  startEvacuationTimer(new Date());
  answer = CLOSED;
  await checkAlertStatus();
  await pass(3 * 60 * 60);
  startEvacuationTimer(new Date());
  expect(evacuationTimes()?.startedAt).toBe(new Date().toISOString());
});

test('a closed alert ends the emergency with a word, but only its own', async () => {
  const told = vi.spyOn(toast, 'long').mockReturnValue();
  saveEmergencyRoute({roomName: '17F Fire Exit Stairs 1', level: 17});
  let letGo = (_: object) => {};
  answer = new Promise<object>(resolve => {
    letGo = resolve;
  });
  const lateCheck = checkAlertStatus();
  const second = buildAlert('orange');
  raiseAlert(second);
  letGo(CLOSED);
  await lateCheck;
  expect([lastAlertId(), takeRouteEnd()]).toEqual([second.id, false]);

  await refreshAlertTimeline(second.id);
  // In the background, nobody would read why the way out is gone.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await checkAlertStatus();
  expect(lastAlertId()).toBe(second.id);
  expect(told).not.toHaveBeenCalled();

  visibility.mockRestore();
  await pass(15);
  await Promise.all([checkAlertStatus(), checkAlertStatus()]);
  expect([lastAlertId(), takeRouteEnd(), takeRouteEnd()]).toEqual([undefined, true, false]);
  expect(told).toHaveBeenCalledExactlyOnceWith('Responders closed this alert.');
  expect(await refreshAlertTimeline(second.id)).toBe(false);
});

test('an alert that responders know of has arrived, whatever the phone heard', async () => {
  fetchAnswer.mockRejectedValueOnce(new TypeError('Network request failed'));
  await raiseAlert(buildAlert('red'));
  expect(kinds()).toEqual(['made', 'delivered', 'made']);
  await checkAlertStatus();
  expect(kinds()).toEqual(['made', 'delivered', 'made', 'delivered']);
});

test.each([
  ['no JSON', '<html>'],
  ['another shape', '{"status": 5}'],
])('an answer with %s changes nothing', async (_, text) => {
  const before = kinds();
  fetchAnswer.mockResolvedValueOnce(new Response(text));
  expect(await checkAlertStatus()).toBeNull();
  expect(kinds()).toEqual(before);
});

test('a question is offered within 15 s, until it is put aside or answered', async () => {
  const {result} = renderHook(useSafetyQuestion);
  await pass(1);
  const ask = (askedAt: string, answeredAt: string | null = null) => {
    answer = {...OPEN, checkIn: {askedAt, answeredAt}};
  };
  ask(ASKED_AT);
  await pass(15);
  expect(result.current.isAsked).toBe(true);
  act(() => result.current.close());
  // A sheet may close itself once more while it fades.
  act(() => result.current.close());
  await pass(15);
  expect(result.current.isAsked).toBe(false);
  ask('2026-03-07T10:05:00.000Z');
  await pass(15);
  expect(result.current.isAsked).toBe(true);
  ask('2026-03-07T10:05:00.000Z', '2026-03-07T10:06:00.000Z');
  await pass(15);
  expect(result.current.isAsked).toBe(false);
});

test('a question that was answered is not offered again by an earlier check', async () => {
  const waiting = {...OPEN, checkIn: {askedAt: ASKED_AT, answeredAt: null}};
  const answered = {...OPEN, checkIn: {askedAt: ASKED_AT, answeredAt: ASKED_AT}};
  answer = waiting;
  await checkAlertStatus();
  answer = answered;
  await reportStillNeedsHelp('red');
  expect(await checkAlertStatus()).toMatchObject(answered);

  await pass(15);
  let letGo = (_: object) => {};
  answer = new Promise<object>(resolve => {
    letGo = resolve;
  });
  const onItsWay = checkAlertStatus();
  answer = answered;
  await reportStillNeedsHelp('red');
  letGo(waiting);
  expect(await onItsWay).toBeNull();
});

test('a question that another screen hears of is offered at once', async () => {
  const {result} = renderHook(useSafetyQuestion);
  await pass(11);
  answer = {...OPEN, checkIn: {askedAt: ASKED_AT, answeredAt: null}};
  await act(checkAlertStatus);
  await pass(0.1);
  expect(result.current.isAsked).toBe(true);
});

test('responders count as told once they have the "I\'m safe"', async () => {
  const alert = buildAlert('red');
  const detail = () => alertStatus(eventsForAlert(alertEvents(), alert.id))?.detail;
  fetchAnswer.mockRejectedValue(new TypeError('Network request failed'));
  await raiseAlert(alert);
  reportSafe();
  await sendWhatWaits();
  fetchAnswer.mockReset();
  // It had arrived after all, as this answer says.
  expect(await refreshAlertTimeline(alert.id)).toBe(true);
  expect(detail()).toBe('Your alert was withdrawn.');
  await sendWhatWaits();
  expect(detail()).toBe('Responders were told.');
});

test('an alert that responders have is not withdrawn by "I\'m safe", whatever the phone heard', async () => {
  const alert = buildAlert('red');
  let breakConnection = (_: Error) => {};
  const broken = new Promise<never>((_, reject) => {
    breakConnection = reject;
  });
  fetchAnswer.mockImplementation(async address =>
    address.endsWith('/status') ? new Response(JSON.stringify(OPEN)) : broken,
  );
  raiseAlert(alert);
  await refreshAlertTimeline(alert.id);
  reportSafe();
  breakConnection(new TypeError('Network request failed'));
  await sendWhatWaits();
  const events = eventsForAlert(alertEvents(), alert.id);
  expect(alertStatus(events)?.title).toBe('Responders have your alert');
  fetchAnswer.mockReset();
});

test('a request that never ends is given up after 10 s', async () => {
  answer = new Promise<object>(() => {});
  const check = checkAlertStatus();
  await pass(10);
  expect(await check).toBeNull();
});

test.each([false, true])('an emergency shows at once; phone without space: %s', isFull => {
  if (isFull) {
    vi.spyOn(storage, 'set').mockImplementation(() => {
      throw new Error('no space');
    });
  }
  const {result} = renderHook(() => useEmergencyState(lastAlertId));
  act(() => clearLastAlertId());
  expect(result.current).toBeUndefined();
  const alert = buildAlert('red');
  act(() => {
    raiseAlert(alert);
  });
  expect(result.current).toBe(alert.id);
});

test('what waits goes out every 30 s, and as soon as the network returns', async () => {
  fetchAnswer.mockRejectedValue(new TypeError('Network request failed'));
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  keepSending();
  raiseAlert(buildAlert('yellow'));
  await pass(30);
  expect(fetchAnswer).toHaveBeenCalledTimes(2);
  window.dispatchEvent(new Event('online'));
  await pass(0.1);
  expect(fetchAnswer).toHaveBeenCalledTimes(3);
});
