/*
 * Checks how answers of the backend turn into results for the screens. Each test replaces `fetch`
 * with one fixed answer, so a call runs through the real request code, the schema and the choice
 * of error text. The stub is removed after each test.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {changePassword, fetchPasswordStatus, register, signInWithEmail} from './accountApi';

const USER = {id: '1', displayName: 'Ana', email: 'ana@x.org', role: 'student'};
const WRONG_TEXT = 'Something went wrong. Try again.';

const answerWith = (status: number, body: unknown) =>
  vi.stubGlobal('fetch', async () => Response.json(body, {status}));

afterEach(() => vi.unstubAllGlobals());

// A right body with the wrong status fails, and so does the right status without a token. The code
// 'email-not-verified' counts with 403 but not with 401.
test.each([
  [200, {token: 'T', user: USER}, {kind: 'signed-in', token: 'T', account: USER}],
  [200, {user: USER}, {kind: 'error', message: WRONG_TEXT}],
  [201, {token: 'T', user: USER}, {kind: 'error', message: WRONG_TEXT}],
  [200, null, {kind: 'error', message: WRONG_TEXT}],
  [403, {error: 'email-not-verified'}, {kind: 'needs-code'}],
  [401, {error: 'email-not-verified'}, {kind: 'error', message: WRONG_TEXT}],
])('signing in, answered %i %o', async (status, body, result) => {
  answerWith(status, body);
  expect(await signInWithEmail('ana@x.org', 'secret')).toEqual(result);
});

// Register expects 202, so even a 200 is a failure, while the still active 202 fails the password
// change, which expects 200.
test('only the agreed status counts as done', async () => {
  answerWith(200, {});
  expect(await register('ana@x.org', 'secret', 'Ana')).toBe(WRONG_TEXT);
  answerWith(202, {});
  expect(await register('ana@x.org', 'secret', 'Ana')).toBeNull();
  expect(await changePassword('T', '123456', 'secret')).toEqual({
    kind: 'failed',
    message: WRONG_TEXT,
  });
});

test.each([
  [200, {user: {...USER, hasPassword: true}}, 'has-password'],
  [200, {user: USER}, 'google-only'],
  [200, {}, 'failed'],
  [401, {}, 'failed'],
])('password status, answered %i %o', async (status, body, result) => {
  answerWith(status, body);
  expect(await fetchPasswordStatus('T')).toBe(result);
});
