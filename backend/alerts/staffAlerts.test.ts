import {randomUUID} from 'node:crypto';
import {expect, test} from 'vitest';
import {alertsAnswerSchema, respondersAnswerSchema} from '../../src/staff/alerts/data/staffAlerts';
import {DAY, MINUTE} from '../clock';
import {testBackend} from '../testing';

const backend = testBackend();
const installId = 'a phone';

async function raiseAlert(fields = {}, by: 'responder' | null = null): Promise<string> {
  const id = randomUUID();
  const report = {
    id,
    installId,
    reporterName: null,
    urgency: 'red',
    at: [-38.2496, 15.1005],
    floorId: 'ORV-18',
    positionAccuracy: 5,
    nearestExitNodeId: null,
    raisedAt: new Date(backend.state.clock.now()).toISOString(),
    ...fields,
  };
  expect((await backend.call(by, 'POST /alerts', report)).status).toBe(201);
  return id;
}

/** The list as the app reads it. */
async function alertsOf(path: string) {
  return alertsAnswerSchema.parse((await backend.call('responder', `GET ${path}`)).body);
}

const act = async (role: 'dispatcher' | 'responder', route: string, body?: object) =>
  (await backend.call(role, route.replace(' ', ' /admin/alerts/'), body)).status;

const TOMAS = {responderIds: ['sample-responder']};

test('an alert goes its way from the hold to its closing', async () => {
  const id = await raiseAlert();
  expect((await alertsOf('/admin/alerts')).alerts).toMatchObject([
    {id, status: 'open', incident: null},
  ]);
  expect(await act('responder', `POST ${id}/on-way`)).toBe(403);

  expect(await act('dispatcher', `PUT ${id}/team`, TOMAS)).toBe(200);
  expect(await act('responder', `POST ${id}/on-way`)).toBe(200);
  expect(await act('responder', `POST ${id}/arrived`)).toBe(200);
  expect(await act('responder', `POST ${id}/check-in`)).toBe(200);
  const safe = {installId, isSafe: true, evacuation: null};
  expect((await backend.call(null, `POST /alerts/${id}/check-in`, safe)).status).toBe(200);
  expect(await act('dispatcher', `POST ${id}/check-in`)).toBe(409);

  expect(await act('dispatcher', `POST ${id}/close`, {notes: ''})).toBe(200);
  for (const action of ['check-in', 'on-way', 'arrived']) {
    expect(await act('responder', `POST ${id}/${action}`)).toBe(409);
  }
  expect(await act('dispatcher', `PUT ${id}/team`, TOMAS)).toBe(409);
  expect(await act('dispatcher', `POST ${id}/close`, {notes: ''})).toBe(409);

  const [closed] = (await alertsOf('/admin/alerts')).alerts;
  expect(closed).toMatchObject({
    status: 'closed',
    incident: {dispatchedByName: 'Mira Lindqvist', closedByName: 'Mira Lindqvist'},
    responders: [{id: 'sample-responder', name: 'Tomas Reyes', fromFloor: false}],
  });
  expect(closed.steps?.map(({kind}) => kind)).toEqual([
    'assigned',
    'on-way',
    'arrived',
    'asked',
    'safe',
  ]);
  backend.state.clock.skip(DAY);
  expect((await alertsOf('/admin/alerts')).alerts).toEqual([]);
  expect((await alertsOf('/admin/alerts/history')).alerts).toMatchObject([{id}]);
});

test('what does not exist is not found', async () => {
  const id = await raiseAlert();
  expect(await act('dispatcher', `PUT ${randomUUID()}/team`, TOMAS)).toBe(404);
  expect(await act('responder', `POST ${randomUUID()}/check-in`)).toBe(404);
  expect(await act('dispatcher', `PUT ${id}/team`, {responderIds: ['sample-student']})).toBe(404);
  const floor = await backend.call('dispatcher', 'PUT /admin/responders/floors/ORV-3', TOMAS);
  expect(floor.status).toBe(404);
});

test("a floor's standing team is sent to its new alerts, and to no others", async () => {
  await backend.call('dispatcher', 'PUT /admin/responders/floors/ORV-18', TOMAS);
  await raiseAlert();
  await raiseAlert({floorId: 'ORV-17'});
  // Only a guess: nobody knows on which floor they are.
  await raiseAlert({positionAccuracy: 500});
  // The team's only member needs help themselves.
  await raiseAlert({}, 'responder');
  const {alerts} = await alertsOf('/admin/alerts');
  expect(alerts).toMatchObject([
    {status: 'dispatched', responders: [{id: 'sample-responder', fromFloor: true}]},
    {status: 'open', responders: []},
    {status: 'open', responders: []},
    {status: 'open', responders: []},
  ]);
  const {body} = await backend.call('responder', 'GET /admin/responders');
  expect(respondersAnswerSchema.parse(body).floors).toEqual([
    {floorId: 'ORV-18', responderIds: ['sample-responder']},
  ]);
});

test('many alerts from phones without a session are counted for five minutes', async () => {
  for (let count = 0; count < 5; count++) await raiseAlert({reporterName: 'Anybody'});
  const flood = await alertsOf('/admin/alerts');
  expect(flood).toMatchObject({recentSignedOutAlertCount: 5, isSignedOutFlood: true});
  expect(flood.alerts[0]).toMatchObject({reporter: 'Anybody', isReporterSignedIn: false});
  backend.state.clock.skip(5 * MINUTE);
  expect(await alertsOf('/admin/alerts')).toMatchObject({
    recentSignedOutAlertCount: 0,
    isSignedOutFlood: false,
  });
});
