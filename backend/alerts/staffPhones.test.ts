import {randomUUID} from 'node:crypto';
import {expect, test} from 'vitest';
import {BUILDING_ORIGIN} from '../../src/building/geometry';
import {DAY, MINUTE} from '../clock';
import {testBackend} from '../testing';

const backend = testBackend();

async function raiseAlert(fields = {}): Promise<string> {
  const id = randomUUID();
  const report = {
    id,
    installId: 'a phone',
    reporterName: null,
    urgency: 'red',
    at: BUILDING_ORIGIN,
    floorId: 'ORV-17',
    positionAccuracy: 5,
    nearestExitNodeId: null,
    raisedAt: new Date(backend.state.clock.now()).toISOString(),
    ...fields,
  };
  expect((await backend.call(null, 'POST /alerts', report)).status).toBe(201);
  return id;
}

test('a new alert reaches the phones of those who are on the staff at that moment', async () => {
  const {state} = backend;
  const received: string[] = [];
  state.push.send = (token, {title, data}) => received.push([token, title, data.floorId].join());
  for (const role of ['student', 'responder', 'dispatcher'] as const) {
    await backend.call(role, 'POST /users/me/push-token', {token: `phone of a ${role}`});
  }
  await raiseAlert();
  expect(received).toEqual([
    'phone of a responder,Life in danger, floor 17,ORV-17',
    'phone of a dispatcher,Life in danger, floor 17,ORV-17',
  ]);
  received.length = 0;
  await backend.call('super_admin', 'PATCH /users/sample-responder/role', {role: 'student'});
  await backend.call('super_admin', 'PATCH /users/sample-student/role', {role: 'admin'});
  // The phone knows no more than that somebody is in the building.
  await raiseAlert({positionAccuracy: 500});
  expect(received).toEqual([
    'phone of a student,Life in danger,ORV-17',
    'phone of a dispatcher,Life in danger,ORV-17',
  ]);
});

test('a phone that was away gets its messages when it comes back, once', async () => {
  const {push} = backend.state;
  const connect = () => fetch(`http://127.0.0.1:${backend.port}/push/phone-1`);
  const firstChunk = async (response: Response) => {
    const reader = response.body!.getReader();
    const {value} = await reader.read();
    await reader.cancel();
    return new TextDecoder().decode(value);
  };
  push.send('phone-1', {title: 'First', data: {}});
  expect(await firstChunk(await connect())).toBe('data: {"title":"First","data":{}}\n\n');
  const again = await connect();
  push.send('phone-1', {title: 'Second', data: {}});
  expect(await firstChunk(again)).toContain('Second');
  expect(backend.state.requests).toEqual([]);
});

test('old alerts close by themselves while the setting is on', async () => {
  const {alerts, clock} = backend.state;
  const setAutoClose = (isOn: boolean) =>
    backend.call('super_admin', 'PUT /admin/settings/auto-close', {isOn});
  const id = await raiseAlert();
  clock.skip(4 * DAY);
  await backend.call('admin', 'GET /admin/stats?range=week');
  expect(alerts.byId.get(id)?.closing).toBeNull();

  await setAutoClose(true);
  expect(await backend.call('super_admin', 'GET /admin/settings')).toMatchObject({
    body: {autoCloseAlerts: true},
  });
  expect(alerts.byId.get(id)?.closing).toMatchObject({byName: null});

  // From a phone with a slow clock, or one that was out of reach for days.
  const next = await raiseAlert({raisedAt: new Date(clock.now() - 4 * DAY).toISOString()});
  clock.skip(3 * DAY - MINUTE);
  await backend.call('admin', 'GET /admin/stats?range=week');
  expect(alerts.byId.get(next)?.closing).toBeNull();
  clock.skip(MINUTE);
  await backend.call('admin', 'GET /admin/stats?range=week');
  expect(alerts.byId.get(next)?.closing).not.toBeNull();
});
