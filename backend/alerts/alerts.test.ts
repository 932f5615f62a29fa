import {randomUUID} from 'node:crypto';
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest';
import {BUILDING_ORIGIN} from '../../src/building/geometry';
import {openSession} from '../accounts/accountState';
import {type RunningServer, startServer} from '../server';
import {resetState} from '../state';
import {moveAlertAlong} from './moveAlertAlong';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
beforeEach(() => resetState(server.state));
afterAll(() => server.close());

const installId = randomUUID();
const report = (fields = {}) => ({
  id: randomUUID(),
  installId,
  reporterName: null,
  urgency: 'orange',
  at: BUILDING_ORIGIN,
  floorId: 'ORV-17',
  positionAccuracy: 7.25,
  nearestExitNodeId: null,
  raisedAt: new Date().toISOString(),
  ...fields,
});

async function post(path: string, body: unknown, token?: string) {
  const response = await fetch(`http://127.0.0.1:${server.port}/api/alerts${path}`, {
    method: 'POST',
    headers: token ? {Authorization: `Bearer ${token}`} : {},
    body: JSON.stringify(body),
  });
  return {status: response.status, body: await response.json()};
}

test('an alert that comes again changes nothing, and its reporter is who was signed in', async () => {
  const {accounts, alerts, clock} = server.state;
  const {token} = openSession(accounts, clock, 'sample-student');
  const alert = report();
  expect((await post('', alert, token)).status).toBe(201);
  expect((await post('', {...alert, urgency: 'yellow'})).status).toBe(200);
  expect((await post('', {...alert, installId: 'another phone'})).status).toBe(409);
  expect([...alerts.byId.values()]).toMatchObject([
    {id: alert.id, urgency: 'orange', reporterId: 'sample-student'},
  ]);
});

test('alerts are taken with a session that has run out', async () => {
  expect((await post('', report(), 'long gone')).status).toBe(201);
});

test.each([
  ['urgency', 'purple'],
  ['at', [BUILDING_ORIGIN[0]]],
  ['raisedAt', 'yesterday'],
  ['id', '../admin'],
])('a wrong %s is refused', async (field, value) => {
  expect((await post('', report({[field]: value}))).status).toBe(400);
});

test("the phone learns what responders do, and another phone doesn't", async () => {
  const alert = report();
  await post('', alert);
  const status = async () => (await post(`/${alert.id}/status`, {installId})).body;
  expect(await status()).toMatchObject({status: 'open', dispatchedAt: null, closedAt: null});

  moveAlertAlong(server.state, 'ask');
  server.state.clock.skip(60_000);
  moveAlertAlong(server.state, 'arrive');
  const {askedTimes, checkIn, ...arrived} = await status();
  expect(askedTimes).toEqual([checkIn.askedAt]);
  expect(checkIn.answeredAt).toBeNull();
  expect(arrived).toMatchObject({status: 'dispatched', responderName: 'Tomas Reyes'});
  expect(arrived.responderArrivedAt).not.toBeNull();

  const answer = {installId, urgency: 'red'};
  expect((await post(`/${alert.id}/still-needs-help`, answer)).status).toBe(200);
  expect((await status()).checkIn.answeredAt).not.toBeNull();
  expect(server.state.alerts.byId.get(alert.id)).toMatchObject({
    urgency: 'red',
    raisedUrgency: 'orange',
    checkIn: {isSafe: false},
  });

  moveAlertAlong(server.state, 'close');
  expect((await status()).status).toBe('closed');
  expect((await post(`/${alert.id}/still-needs-help`, answer)).status).toBe(409);
  expect((await post(`/${alert.id}/status`, {installId: 'another phone'})).status).toBe(404);
});

test('"safe" unasked is no question, and its evacuation times are kept', async () => {
  const alert = report();
  await post('', alert);
  const times = {startedAt: alert.raisedAt, exitReachedAt: null, exitNodeId: null};
  const evacuation = {...times, safeAt: new Date().toISOString()};
  const answer = {installId, isSafe: true, evacuation};
  expect((await post(`/${alert.id}/check-in`, answer)).status).toBe(200);
  expect((await post(`/${alert.id}/check-in`, answer)).status).toBe(200);
  const known = server.state.alerts.byId.get(alert.id);
  expect(known).toMatchObject({evacuation, checkIn: {isSafe: true}, steps: [{kind: 'safe'}]});
  expect(known?.checkIn?.askedAt).toBe(known?.checkIn?.answeredAt);
});
