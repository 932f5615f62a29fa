import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {simulatedPhone} from '../../../platform/sensors/simulatedPhone';
import {needsRuntimePermission, type PushAlertTarget, pushAlertTarget} from './pushAlertTarget';
import {receivePushes} from './receivePushes';

const ID = '0B9C6D1E-7A40-4F52-9C33-1D2E3F4A5B6C';

test.each([
  [
    {alertId: ID, floorId: 'ORV-17'},
    {alertId: ID, floorId: '17'},
  ],
  [
    {alertId: ID.toLowerCase(), floorId: 'ORV-1'},
    {alertId: ID.toLowerCase(), floorId: '1'},
  ],
  [
    {alertId: ID, floorId: 'orv-17'},
    {alertId: ID, floorId: null},
  ],
  [
    {alertId: ID, floorId: 'ORV-1234'},
    {alertId: ID, floorId: null},
  ],
  [
    {alertId: ID, floorId: 'TEST'},
    {alertId: ID, floorId: null},
  ],
  [{alertId: ID}, {alertId: ID, floorId: null}],
  [{alertId: `${ID} `}, null],
  [{alertId: 5}, null],
  [undefined, null],
])('%o opens %o', (data, target) => expect(pushAlertTarget(data)).toEqual(target));

test('Android asks for notifications from version 13 on', () =>
  expect([32, 33].map(needsRuntimePermission)).toEqual([false, true]));

const session = vi.hoisted(() => ({token: null as string | null}));
vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => session.token}));

const message = {title: null, data: {alertId: ID, floorId: 'ORV-17'}};
let statuses: number[];
let opened: PushAlertTarget[];
let stop = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  opened = [];
  statuses = [];
  session.token = 'token';
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response('{}', {status: statuses.shift() ?? 200})),
  );
});
afterEach(() => {
  stop();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const open = () => {
  stop = receivePushes(target => opened.push(target));
  return vi.advanceTimersByTimeAsync(0);
};

test('a phone is registered again and again until it has worked', async () => {
  session.token = null;
  statuses = [503, 200];
  await open();
  expect(fetch).not.toHaveBeenCalled();
  session.token = 'token';
  await vi.advanceTimersByTimeAsync(30_000);
  expect(fetch).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(300_000);
  expect(fetch).toHaveBeenCalledTimes(2);
});

test('the notification that started the app opens its alert without waiting for anything', async () => {
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  simulatedPhone.openPush(message);
  await open();
  expect(opened).toEqual([{alertId: ID, floorId: '17'}]);
  simulatedPhone.openPush({title: '', data: {}});
  simulatedPhone.openPush({title: '', data: {alertId: ID}});
  expect(opened).toHaveLength(2);
  stop();
  await open();
  expect(opened).toHaveLength(2);
});
