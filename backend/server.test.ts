import {connect} from 'node:net';
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest';
import {SAMPLE_PASSWORD} from './accounts/sampleAccounts';
import {addFault} from './faults';
import {type RunningServer, startServer} from './server';
import {resetState} from './state';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer({hasTestControls: true});
});
beforeEach(() => resetState(server.state));
afterAll(() => server.close());

const send = async (path: string, init: RequestInit = {}) => {
  const response = await fetch(`http://127.0.0.1:${server.port}${path}`, init);
  const text = await response.text();
  return {status: response.status, text, error: JSON.parse(text || '{}').error};
};
const login = (email: string, password = SAMPLE_PASSWORD) =>
  send('/api/auth/login', {method: 'POST', body: JSON.stringify({email, password})});

test.each<[string, string, RequestInit, number, string]>([
  ['an unknown path', '/api/nothing', {}, 404, 'not-found'],
  ['a known path, another method', '/api/auth/login', {}, 405, 'method-not-allowed'],
  ['no body', '/api/auth/login', {method: 'POST'}, 400, 'invalid-request'],
  ['broken JSON', '/api/auth/login', {method: 'POST', body: '{"email":'}, 400, 'invalid-request'],
  [
    'wrong types',
    '/api/auth/login',
    {method: 'POST', body: '{"email":[],"password":5}'},
    400,
    'invalid-request',
  ],
  ['null', '/api/auth/login', {method: 'POST', body: 'null'}, 400, 'invalid-request'],
  ['14 MB', '/api/auth/login', {method: 'POST', body: 'x'.repeat(14e6)}, 413, 'too-large'],
  ['no session', '/api/auth/me', {}, 401, 'signed-out'],
  [
    'an invented session',
    '/api/auth/me',
    {headers: {Authorization: 'Bearer x'}},
    401,
    'signed-out',
  ],
])('refuses %s and goes on', async (_, path, init, status, error) => {
  expect(await send(path, init)).toMatchObject({status, error});
  expect((await login('student@brookvane.test')).status).toBe(200);
});

test('survives callers that hang up and callers that talk no HTTP', async () => {
  for (const words of [
    'POST /api/auth/login HTTP/1.1\r\nHost: x\r\nContent-Length: 999\r\n\r\n{"em',
    'GET /api/%E0%A4%A HTTP/1.1\r\nHost: x\r\n\r\n',
    'hello\r\n\r\n',
  ]) {
    await new Promise<void>(resolve => {
      const socket = connect(server.port, '127.0.0.1', () => {
        socket.write(words, () => setTimeout(() => socket.destroy(), 20));
      });
      socket.on('error', () => {}).on('close', () => resolve());
    });
  }
  expect((await login('student@brookvane.test')).status).toBe(200);
});

test('a held answer is worked out at once and arrives when released', async () => {
  const fault = addFault(server.state, {path: '/auth/login', isHeld: true});
  let isAnswered = false;
  const answer = login('student@brookvane.test').finally(() => {
    isAnswered = true;
  });
  await expect.poll(() => server.state.accounts.sessions.size).toBe(1);
  expect(isAnswered).toBe(false);
  fault.release();
  expect((await answer).status).toBe(200);
});

test('a fault with a count ends by itself; a cut connection gives no answer', async () => {
  addFault(server.state, {path: '/auth/*', status: 503, body: '{}', times: 1});
  expect((await login('student@brookvane.test')).status).toBe(503);
  expect((await login('student@brookvane.test')).status).toBe(200);
  addFault(server.state, {path: '/auth/login', isCutOff: true});
  await expect(login('student@brookvane.test')).rejects.toThrow();
  expect(server.state.requests).toHaveLength(3);
});

test('test controls answer only where they are switched on', async () => {
  const closed = await startServer();
  const path = '/test/requests';
  expect((await send(path)).status).toBe(200);
  expect((await fetch(`http://127.0.0.1:${closed.port}${path}`)).status).toBe(404);
  await closed.close();
});
