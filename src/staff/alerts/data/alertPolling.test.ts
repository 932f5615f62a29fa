import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {
  createStaffPhone,
  everythingSettled,
  network,
  type StaffPhone,
  staffFetch,
} from '../testing/staffPhone';

let phone: StaffPhone;
let stop = () => {};

beforeAll(async () => {
  vi.stubGlobal('fetch', staffFetch);
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date']});
  phone = await createStaffPhone();
  phone.saveSessionToken('token').catch(() => {});
});
beforeEach(() => {
  stop();
  stop = () => {};
  vi.clearAllTimers();
  network.requests = [];
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function open(role: Parameters<StaffPhone['startAlertPolling']>[0]) {
  stop = phone.startAlertPolling(role);
  await everythingSettled();
}

const alert = (id: string) => ({
  id,
  urgency: 'red',
  status: 'open',
  at: [-38.2496, 15.1005],
  floorId: 'ORV-18',
  positionAccuracy: 5,
  raisedAt: '2025-03-02T06:07:00.000Z',
});

const TOMAS = {responders: [{id: 'tomas', name: 'Tomas Reyes'}], floors: []};

/** Takes the oldest refresh from the network; its answer shows one alert of this name. */
function takeRefresh() {
  const [alerts, responders] = network.requests.splice(0, 2);
  expect([alerts?.path, responders?.path]).toEqual(['/admin/alerts', '/admin/responders']);
  return async (id: string, staff: object | null = TOMAS) => {
    alerts!.answer(200, {alerts: [alert(id)]});
    responders!.answer(staff ? 200 : 500, staff);
    await everythingSettled();
  };
}

const shown = () => phone.currentAlertData().alerts.map(({id}) => id);

test('one poll at a time, and the next as soon as it is due', async () => {
  await open('responder');
  const first = takeRefresh();
  await vi.advanceTimersByTimeAsync(9_900);
  expect(network.requests).toEqual([]);
  await first('a');
  expect(shown()).toEqual(['a']);
  await vi.advanceTimersByTimeAsync(100);
  takeRefresh();
  // This one is never answered.
  await vi.advanceTimersByTimeAsync(9_900);
  expect(network.requests).toEqual([]);
  await vi.advanceTimersByTimeAsync(200);
  await takeRefresh()('b');
  expect(shown()).toEqual(['b']);
});

test('an older answer never replaces a newer one, nor what an action has changed', async () => {
  await open('responder');
  const poll = takeRefresh();
  phone.refreshAlertData('token');
  await takeRefresh()('new');
  await poll('old');
  expect(shown()).toEqual(['new']);

  phone.refreshAlertData('token');
  const overtaken = takeRefresh();
  phone.reloadAlertData('token');
  takeRefresh();
  await overtaken('old');
  expect(shown()).toEqual(['new']);
});

test('nothing reaches a console that was left', async () => {
  await open('responder');
  await takeRefresh()('a');
  phone.refreshAlertHistory('token');
  const [history] = network.requests.splice(0);
  await vi.advanceTimersByTimeAsync(10_000);
  const poll = takeRefresh();
  stop();
  history!.answer(200, {alerts: [alert('closed')]});
  await poll('b');
  expect(shown()).toEqual([]);
  expect(phone.currentHistoryData().alerts).toEqual([]);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(network.requests).toEqual([]);
});

test('a floor team that is saved while the console closes changes nothing', async () => {
  await open('dispatcher');
  await takeRefresh()('a');
  const isSaved = phone.saveFloorTeam('18', {
    openedIds: [],
    suggestedIds: [],
    pickedIds: ['tomas'],
  });
  await everythingSettled();
  const [team] = network.requests.splice(0);
  stop();
  team!.answer(200, TOMAS);
  expect(await isSaved).toBe(false);
  expect(network.requests).toEqual([]);
});

test('a part that fails leaves what was known', async () => {
  await open('responder');
  await takeRefresh()('a');
  await vi.advanceTimersByTimeAsync(10_000);
  await takeRefresh()('b', null);
  expect(shown()).toEqual(['b']);
  expect(phone.currentAlertData().responders).toMatchObject([{id: 'tomas', initials: 'TR'}]);

  await vi.advanceTimersByTimeAsync(10_000);
  const [alerts, responders] = network.requests.splice(0);
  alerts!.answer(200, {});
  responders!.answer(200, TOMAS);
  await everythingSettled();
  expect(shown()).toEqual(['b']);
  expect(phone.adminAlertStore.getState().hasFailed).toBe(true);
});

test('the built-in alerts never leave the phone', async () => {
  await open(null);
  const change = {openedIds: [], suggestedIds: [], pickedIds: ['responder-2']};
  expect(await phone.saveAlertTeam('alert-3', change)).toBe(true);
  expect(await phone.saveFloorTeam('18', change)).toBe(true);
  await vi.advanceTimersByTimeAsync(30_000);
  const data = phone.currentAlertData();
  expect(data.alertTeams.get('alert-3')).toMatchObject([{id: 'responder-2'}]);
  expect(data.progress.get('alert-3')).toBe('dispatched');
  expect(data.floorResponders.get('18')).toEqual(['responder-2']);
  expect(network.requests).toEqual([]);
});
