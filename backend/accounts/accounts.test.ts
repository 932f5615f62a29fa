import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest';
import {DAY, MINUTE} from '../clock';
import {type RunningServer, startServer} from '../server';
import {resetState} from '../state';
import {testIdToken} from './googleIdentity';
import {SAMPLE_ACCOUNTS, SAMPLE_PASSWORD} from './sampleAccounts';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
beforeEach(() => resetState(server.state));
afterAll(() => server.close());

type Reply = {status: number; body: {token: string; error?: string; user: Record<string, unknown>}};

async function call(route: string, body?: unknown, token?: string): Promise<Reply> {
  const [method, path] = route.split(' ');
  const response = await fetch(`http://127.0.0.1:${server.port}/api${path}`, {
    method,
    headers: token ? {Authorization: `Bearer ${token}`} : {},
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return {status: response.status, body: (await response.json()) as Reply['body']};
}

const email = 'ana@x.org';
const ana = {email, password: 'first2pass', displayName: 'Ana Maria Cruz'};
const lastCode = (of = email) => server.state.mailbox.lastCodeFor(of) ?? 'none';
const otherCode = (code: string) => (code === '000000' ? '000001' : '000000');
const refusal = (status: number, error: string) => ({status, body: {error}});

async function registered() {
  await call('POST /auth/register', ana);
  return call('POST /auth/verify-email', {email, code: lastCode()});
}

test('registering, confirming the address and signing in', async () => {
  expect((await call('POST /auth/register', {...ana, email: ' Ana@X.org '})).status).toBe(202);
  expect(await call('POST /auth/login', ana)).toMatchObject(refusal(403, 'email-not-verified'));
  const signedIn = await call('POST /auth/verify-email', {email, code: lastCode()});
  const user = {displayName: 'Ana Maria Cruz', email, role: 'student', hasPassword: true};
  expect(signedIn).toMatchObject({status: 200, body: {user}});
  expect(await call('GET /auth/me', undefined, signedIn.body.token)).toMatchObject({body: {user}});
  expect(await call('POST /auth/register', ana)).toMatchObject(refusal(409, 'account-exists'));
  expect((await call('POST /auth/login', ana)).status).toBe(200);
});

test.each(SAMPLE_ACCOUNTS)('the sample $role signs in', async ({email, role}) => {
  const reply = await call('POST /auth/login', {email, password: SAMPLE_PASSWORD});
  expect(reply).toMatchObject({status: 200, body: {user: {role}}});
});

test('a code works once, not after 15 minutes, and not after five wrong ones', async () => {
  await call('POST /auth/register', ana);
  const spent = lastCode();
  const verify = () => call('POST /auth/verify-email', {email, code: spent});
  // The second time, a browser that got no answer sent it again.
  for (let i = 0; i < 2; i++) expect((await verify()).status).toBe(200);
  server.state.clock.skip(MINUTE);
  expect(await verify()).toMatchObject(refusal(400, 'wrong-code'));

  const check = (code: string) => call('POST /auth/check-reset-code', {email, code});
  await call('POST /auth/forgot', {email});
  expect((await check(lastCode())).status).toBe(200);
  server.state.clock.skip(15 * MINUTE);
  expect(await check(lastCode())).toMatchObject(refusal(400, 'wrong-code'));

  await call('POST /auth/forgot', {email});
  for (let i = 0; i < 4; i++) await check(otherCode(lastCode()));
  expect(await check(lastCode())).toMatchObject(refusal(429, 'too-many-tries'));
  expect(await call('POST /auth/forgot', {email})).toMatchObject(refusal(429, 'too-many-tries'));
  server.state.clock.skip(15 * MINUTE);
  expect((await call('POST /auth/forgot', {email})).status).toBe(202);
  expect((await check(lastCode())).status).toBe(200);
});

test('a new code replaces the old one, but not at once', async () => {
  await call('POST /auth/register', ana);
  await call('POST /auth/resend-code', {email});
  expect(server.state.mailbox.mails).toHaveLength(1);
  server.state.clock.skip(MINUTE);
  await call('POST /auth/resend-code', {email});
  const [first, second] = server.state.mailbox.mails;
  if (first.code !== second.code) {
    const old = await call('POST /auth/verify-email', {email, code: first.code});
    expect(old).toMatchObject(refusal(400, 'wrong-code'));
  }
  expect((await call('POST /auth/verify-email', {email, code: second.code})).status).toBe(200);
});

test('resetting the password signs in here and out everywhere else', async () => {
  const {token} = (await registered()).body;
  await call('POST /auth/forgot', {email});
  const reset = {email, code: lastCode(), password: 'second2pass'};
  await call('POST /auth/reset', reset);
  // The second time, a browser that got no answer sent it again.
  const signedIn = await call('POST /auth/reset', reset);
  expect(signedIn.status).toBe(200);
  const other = await call('POST /auth/reset', {...reset, password: 'third3pass'});
  expect(other).toMatchObject(refusal(400, 'wrong-code'));
  const elsewhere = refusal(401, 'password-changed-elsewhere');
  expect(await call('GET /auth/me', undefined, token)).toMatchObject(elsewhere);
  expect((await call('GET /auth/me', undefined, signedIn.body.token)).status).toBe(200);
  expect((await call('POST /auth/login', ana)).status).toBe(401);
});

test('changing the password keeps this device signed in and no other', async () => {
  const here = (await registered()).body.token;
  const there = (await call('POST /auth/login', ana)).body.token;
  await call('POST /auth/password-code', {}, here);
  const change = {code: lastCode(), newPassword: 'second2pass'};
  const wrong = {...change, code: otherCode(change.code)};
  expect(await call('POST /auth/change-password', wrong, here)).toMatchObject(
    refusal(400, 'wrong-code'),
  );
  expect((await call('POST /auth/check-password-code', change, here)).status).toBe(200);
  for (const _ of ['sent', 'sent again'])
    expect((await call('POST /auth/change-password', change, here)).status).toBe(200);
  const other = {...change, newPassword: 'third3pass'};
  expect(await call('POST /auth/change-password', other, here)).toMatchObject(
    refusal(400, 'wrong-code'),
  );
  expect((await call('GET /auth/me', undefined, here)).status).toBe(200);
  expect((await call('GET /auth/me', undefined, there)).status).toBe(401);
});

test('sessions end by signing out and by age', async () => {
  const {token} = (await registered()).body;
  const other = (await call('POST /auth/login', ana)).body.token;
  await call('POST /auth/logout', undefined, other);
  expect((await call('GET /auth/me', undefined, other)).status).toBe(401);
  expect((await call('GET /auth/me', undefined, token)).status).toBe(200);
  server.state.clock.skip(30 * DAY);
  expect((await call('GET /auth/me', undefined, token)).status).toBe(401);
});

test('ten wrong passwords lock the address for 15 minutes', async () => {
  await registered();
  for (let i = 0; i < 10; i++) await call('POST /auth/login', {email, password: 'wrong'});
  expect(await call('POST /auth/login', ana)).toMatchObject(refusal(429, 'too-many-tries'));
  server.state.clock.skip(15 * MINUTE);
  expect((await call('POST /auth/login', ana)).status).toBe(200);
});

test('Google opens the account of its address, and only for the owner', async () => {
  const google = (identity: Parameters<typeof testIdToken>[0]) =>
    call('POST /auth/google', {idToken: testIdToken(identity)});

  // Somebody registered Ana's address without being able to confirm it.
  await call('POST /auth/register', ana);
  const signedIn = await google({sub: 'g1', email, name: 'Ana'});
  expect(signedIn).toMatchObject({status: 200, body: {user: {email, hasPassword: false}}});
  expect((await call('POST /auth/login', ana)).status).toBe(401);

  expect(await google({sub: 'g2', email})).toMatchObject(refusal(409, 'email-taken'));
  const unproven = {sub: 'g3', email: 'new@x.org', email_verified: false};
  expect(await google(unproven)).toMatchObject(refusal(403, 'email-not-verified'));
  const code = lastCode('new@x.org');
  expect((await call('POST /auth/verify-email', {email: 'new@x.org', code})).status).toBe(200);
  expect(await call('POST /auth/google', {idToken: 'nonsense'})).toMatchObject(
    refusal(401, 'google-sign-in-failed'),
  );
});

test('a push token belongs to the last session that sent it, and leaves with it', async () => {
  const first = (await registered()).body.token;
  const second = (await call('POST /auth/login', ana)).body.token;
  const holders = () =>
    [...server.state.accounts.sessions.values()].filter(s => s.pushTokens.has('phone-1'));
  await call('POST /users/me/push-token', {token: 'phone-1'}, first);
  await call('POST /users/me/push-token', {token: 'phone-1'}, second);
  expect(holders().map(session => session.token)).toEqual([second]);
  await call('DELETE /users/me/push-token', {token: 'phone-1'}, second);
  expect(holders()).toEqual([]);
});
