// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {clearAlertData, refreshAlertData} from '../data/adminAlertStore';
import {useMissingAlert} from './useMissingAlert';

vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => 'token'}));

type Answer = (status: number) => Promise<void>;

let waiting: {path: string; answer: Answer}[] = [];

beforeEach(() => {
  waiting = [];
  clearAlertData();
  vi.stubGlobal('fetch', (address: string) => {
    return new Promise(resolve => {
      const path = address.slice(address.indexOf('/admin/'));
      const answer: Answer = status =>
        act(async () => resolve(Response.json({alerts: []}, {status})));
      waiting.push({path, answer});
    });
  });
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

async function answerAll(path: string, status = 200) {
  const asked = waiting.filter(request => request.path.startsWith(path));
  waiting = waiting.filter(request => !asked.includes(request));
  for (const {answer} of asked) await answer(status);
  return asked.length;
}

test('an alert is gone only when newer alerts and the history lack it', async () => {
  const poll = refreshAlertData('token');
  const early = waiting.splice(0);
  const {result} = renderHook(() => useMissingAlert());
  await act(async () => {});
  const own = waiting.splice(0);

  for (const {answer} of early) await answer(200);
  await poll;
  // That poll began before the message came, so it says nothing about the alert.
  expect(waiting).toEqual([]);
  expect(result.current).toBe('loading');

  for (const {answer} of own) await answer(200);
  expect(await answerAll('/admin/alerts/history', 500)).toBe(1);
  expect(result.current).toBe('loading');

  act(() => void refreshAlertData('token'));
  await answerAll('/admin/alerts');
  await answerAll('/admin/responders');
  expect(await answerAll('/admin/alerts/history')).toBe(1);
  expect(result.current).toBe('gone');
});
