import {afterAll, beforeAll, expect, test, vi} from 'vitest';
import {createStaffPhone, everythingSettled, network, staffFetch} from '../testing/staffPhone';

beforeAll(() => {
  vi.stubGlobal('fetch', staffFetch);
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date']});
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the taps of a shaking thumb take one step only', async () => {
  const phone = await createStaffPhone();
  phone.saveSessionToken('token').catch(() => {});
  const actions = phone.createAlertActions('a', 'me');
  actions.reportProgress('on-way');
  for (let calls = 0; calls < 3; calls++) {
    await everythingSettled();
    for (const request of network.requests.splice(0)) request.answer(200, {alerts: []});
  }
  // The button says "Arrived" by now.
  await vi.advanceTimersByTimeAsync(500);
  actions.reportProgress('arrived');
  await everythingSettled();
  expect(network.requests).toEqual([]);

  await vi.advanceTimersByTimeAsync(500);
  actions.reportProgress('arrived');
  await everythingSettled();
  expect(network.requests).toMatchObject([{path: '/admin/alerts/a/arrived'}]);
});
