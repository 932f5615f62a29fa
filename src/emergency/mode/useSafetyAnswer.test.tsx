// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {buildAlert, lastAlertId, raiseAlert} from '../alerts/alertQueue';
import {isEmergencyRouteRunning, isInEmergencyMode, saveEmergencyRoute} from '../emergencyRoute';
import {isAlertScreenOpen} from '../hold/alertScreens';
import {useSafetyQuestion} from '../useSafetyQuestion';
import {useSafetyAnswer} from './useSafetyAnswer';

const FIRST = '2026-03-07T10:00:00.000Z';
const SECOND = '2026-03-07T10:05:00.000Z';

let checkIn: {askedAt: string; answeredAt: string | null};
let closedAt: string | null;
let helpAnswered: Promise<unknown>;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.endsWith('/still-needs-help')) await helpAnswered;
    const status = closedAt ? 'closed' : 'open';
    return new Response(JSON.stringify({status, closedAt, dispatchedAt: null, checkIn}));
  });
  storage.getAllKeys().forEach(storage.remove);
  checkIn = {askedAt: FIRST, answeredAt: null};
  closedAt = null;
  helpAnswered = Promise.resolve();
  await raiseAlert(buildAlert('red'));
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));

/** The responders' question, and the map's own at the end of a way out. */
function useQuestions({isAtEnd}: {isAtEnd: boolean}) {
  const {isAsked, close} = useSafetyQuestion();
  return {
    responders: useSafetyAnswer(isAsked, close, close),
    map: useSafetyAnswer(
      isAtEnd,
      () => {},
      () => {},
    ),
  };
}

test('whoever still needs help reads what became of it, whatever happens meanwhile', async () => {
  const {result, rerender} = renderHook(useQuestions, {initialProps: {isAtEnd: false}});
  await pass(1);
  let letGo = (_?: unknown) => {};
  helpAnswered = new Promise(resolve => {
    letGo = resolve;
  });
  act(() => result.current.responders.needHelp());
  act(() => void result.current.responders.report('red'));
  checkIn.answeredAt = FIRST;
  rerender({isAtEnd: true});
  await pass(9);
  expect(result.current.responders).toMatchObject({isOpen: true, step: 'urgency'});
  letGo();
  await pass(15);
  expect(result.current.responders).toMatchObject({isOpen: true, step: 'told'});
  expect(result.current.map.isOpen).toBe(false);

  checkIn = {askedAt: SECOND, answeredAt: null};
  rerender({isAtEnd: false});
  await pass(15);
  act(() => result.current.responders.close());
  expect(result.current.responders.isOpen).toBe(false);
  await pass(15);
  expect(result.current.responders).toMatchObject({isOpen: true, step: 'question'});
});

test('responders who close the alert meanwhile get a new one, and the way out goes on', async () => {
  saveEmergencyRoute({roomName: '17F Fire Exit Stairs 1', level: 17});
  const closedId = lastAlertId();
  const {result} = renderHook(useQuestions, {initialProps: {isAtEnd: false}});
  await pass(1);
  act(() => result.current.responders.needHelp());
  closedAt = SECOND;
  await pass(15);
  expect([result.current.responders.isOpen, isAlertScreenOpen()]).toEqual([true, true]);
  await act(() => result.current.responders.report('red'));
  expect(result.current.responders.step).toBe('told');
  expect([undefined, closedId]).not.toContain(lastAlertId());
  expect(isEmergencyRouteRunning()).toBe(true);

  // The new one is closed too.
  await pass(15);
  act(() => result.current.responders.close());
  expect([isAlertScreenOpen(), isInEmergencyMode()]).toEqual([false, true]);
  await pass(15);
  expect(isInEmergencyMode()).toBe(false);
});
