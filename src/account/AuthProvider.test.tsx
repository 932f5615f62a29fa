// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {clearSessionToken, currentSessionToken, loadSessionToken} from '../base/session';
import {authStorage, storage} from '../base/stores';
import {push} from '../platform/network/push';
import type {Credential} from '../platform/storage/credentials.types';
import {AuthProvider, useAuth} from './AuthProvider';
import {sendPushToken} from './pushRegistration';

/**
 * Hoisted because vi.mock is lifted above the imports, and its factory closes over this object.
 * The tests steer the mocked vault by setting these fields.
 */
const vault = vi.hoisted(() => ({
  entry: null as Credential | null,
  isBroken: false,
  writeMilliseconds: 0,
}));

vi.mock('../platform/storage/credentials', () => ({
  credentials: {
    read: async () => vault.entry,
    // The delay comes before the broken check, so a slow write can still fail, and a failed write
    // leaves the earlier entry in place.
    async write(_: string, credential: Credential) {
      if (vault.writeMilliseconds > 0) {
        await new Promise(resolve => setTimeout(resolve, vault.writeMilliseconds));
      }
      if (vault.isBroken) throw new Error('The vault is broken');
      vault.entry = credential;
    },
    async remove() {
      vault.entry = null;
    },
  },
}));

const ANA = {id: 'ana', displayName: 'Ana', email: 'ana@x.org', role: 'student'} as const;
const BEN = {id: 'ben', displayName: 'Ben', email: 'ben@x.org', role: 'dispatcher'} as const;

type Answer = (status: number, body?: unknown) => Promise<void>;

/** Every request waits here until the test answers it. */
let waiting: {call: string; token: string | undefined; body: unknown; answer: Answer}[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  // Nothing is answered by itself: the promise stays open until a test calls `answer`. The call is
  // noted as method and path without "/api", for example "GET /auth/me", and the token is
  // undefined when no Authorization header was sent.
  vi.stubGlobal('fetch', (address: string, request: RequestInit) => {
    return new Promise<Response>(resolve => {
      waiting.push({
        call: `${request.method} ${new URL(address).pathname.replace('/api', '')}`,
        token: (request.headers as Record<string, string>).Authorization?.replace('Bearer ', ''),
        body: request.body ? JSON.parse(String(request.body)) : undefined,
        // Settles after resolving, so the code behind the request has run on and React has
        // rendered by the time the test goes on.
        answer: async (status, body = {}) => {
          resolve(Response.json(body, {status}));
          await settle();
        },
      });
    });
  });
});

// The spies are restored before the stores are emptied, because some tests make `set` throw. Fake
// timers end before the awaited clean-up.
afterEach(async () => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // Changes the fields in place, as the mock keeps hold of this very object.
  Object.assign(vault, {entry: null, isBroken: false, writeMilliseconds: 0});
  await clearSessionToken();
  for (const store of [authStorage, storage]) store.getAllKeys().forEach(store.remove);
  waiting = [];
});

/**
 * Advancing by 0 ms runs what is due now and lets promise callbacks follow, without moving the
 * clock. `act` makes React apply the resulting state.
 */
const settle = () => act(() => vi.advanceTimersByTimeAsync(0));

/**
 * Answered requests stay in the list until the test ends, so for a repeated call this gives the
 * earliest one.
 */
function request(call: string) {
  const found = waiting.find(sent => sent.call === call);
  if (!found) throw new Error(`No ${call} among ${waiting.map(sent => sent.call).join(', ')}`);
  return found;
}

/**
 * `firstRole` is read before anything asynchronous has run, so it shows what the saved account
 * alone gives. `auth` is a function because `result.current` changes with each render.
 */
async function startApp() {
  const {result} = renderHook(useAuth, {wrapper: AuthProvider});
  const firstRole = result.current.role;
  await settle();
  return {auth: () => result.current, firstRole};
}

/**
 * The token follows from the id, "token-ana" or "token-ben", which later checks rely on.
 */
async function signedIn(account: typeof ANA | typeof BEN) {
  const app = await startApp();
  await act(() => app.auth().startSession(`token-${account.id}`, account));
  return app;
}

/** What the next start makes of what is stored. */
async function roleAfterRestart() {
  cleanup();
  await loadSessionToken();
  return (await startApp()).firstRole;
}

// The dispatcher shows as 'admin' before the backend has answered. The answer then brings the role
// student and a new name, and both replace what was saved.
test('a sign-in lasts over a restart and shows at once', async () => {
  await signedIn(BEN);
  cleanup();
  const {auth, firstRole} = await startApp();
  expect(firstRole).toBe('admin');
  await request('GET /auth/me').answer(200, {
    user: {...BEN, displayName: 'Benno', role: 'student'},
  });
  expect(auth()).toMatchObject({role: 'user', username: 'Benno', accountId: 'ben'});
});

// Among these answers only 401 ends the session. The 200 has no user in its body, which says
// nothing about the session, so the saved account stays.
test.each([
  [401, {}, null],
  [403, {}, 'user'],
  [500, {}, 'user'],
  [200, {}, 'user'],
])('a start answered %i %o', async (status, body, role) => {
  await signedIn(ANA);
  cleanup();
  const {auth} = await startApp();
  await request('GET /auth/me').answer(status, body);
  expect(auth().role).toBe(role);
  // The token has to go exactly when the role does: both sides are true for 401 and false in the
  // other rows.
  expect(vault.entry === null).toBe(role === null);
});

test('a session that the backend ends takes the push registration along, in its own time', async () => {
  await signedIn(ANA);
  const giveUp = vi.spyOn(push, 'giveUpRegistration');
  // Does nothing until the provider asks for `untilSessionMayEnd`, which then puts the real
  // resolver here. That is why the 401 has to be answered before `letGo` is called.
  let letGo = () => {};
  const untilSessionMayEnd = () =>
    new Promise<void>(resolve => {
      letGo = resolve;
    });
  cleanup();
  // The callback is created outside the wrapper and so keeps its identity. The provider's effect
  // depends on it and would confirm the session again if it changed.
  const wrapper = ({children}: {children: ReactNode}) => (
    <AuthProvider untilSessionMayEnd={untilSessionMayEnd}>{children}</AuthProvider>
  );
  const {result} = renderHook(useAuth, {wrapper});
  await settle();
  await request('GET /auth/me').answer(401);
  // The 401 is in, but the promise is still open, so the account stays visible and push stays
  // registered.
  expect(result.current).toMatchObject({role: 'user', accountId: 'ana'});
  expect(giveUp).not.toHaveBeenCalled();
  letGo();
  await settle();
  expect(result.current).toMatchObject({role: null, accountId: null});
  expect(giveUp).toHaveBeenCalledOnce();
  expect(vault.entry).toBeNull();
});

// The request left before the name changed, so its answer carries the older "Ana", which must not
// replace "Anna".
test('a late confirmation leaves a name that was changed meanwhile', async () => {
  await signedIn(ANA);
  cleanup();
  const {auth} = await startApp();
  act(() => auth().updateAccount({...ANA, displayName: 'Anna'}));
  await request('GET /auth/me').answer(200, {user: ANA});
  expect(auth().username).toBe('Anna');
});

// The account and its token are stored apart. The first render still finds the account, and the
// empty vault then ends the session without any answer from the backend.
test('a saved account without its token has to sign in again', async () => {
  await signedIn(ANA);
  vault.entry = null;
  cleanup();
  const {auth, firstRole} = await startApp();
  expect(firstRole).toBe('user');
  expect(auth()).toMatchObject({role: null, accountId: null});
});

// The request is sent before the sign-out and answered after it. Looking at the store and at
// another start shows that the answer wrote nothing back.
test('a late confirmation neither undoes a sign-out nor touches the next session', async () => {
  await signedIn(ANA);
  cleanup();
  const {auth} = await startApp();
  const confirmation = request('GET /auth/me');

  act(() => auth().logout());
  await confirmation.answer(200, {user: ANA});
  expect(auth().role).toBeNull();
  expect(authStorage.getAllKeys()).toEqual([]);
  expect(await roleAfterRestart()).toBeNull();
});

// The 401 is about Ana's token, but by the time it arrives Ben is signed in. The vault keeps the
// token in the `password` field of its entry.
test('a late refusal leaves a new session alone', async () => {
  await signedIn(ANA);
  cleanup();
  const {auth} = await startApp();
  act(() => auth().logout());
  await act(() => auth().startSession('token-ben', BEN));
  await request('GET /auth/me').answer(401);
  expect(auth().accountId).toBe('ben');
  expect(currentSessionToken()).toBe('token-ben');
  expect(vault.entry?.password).toBe('token-ben');
});

test('a new name that comes after the sign-out is dropped', async () => {
  const {auth} = await signedIn(ANA);
  // Taken before the sign-out on purpose: this function remembers the generation of Ana's session.
  // Reading it from `auth()` afterwards would give one that belongs to the current generation, and
  // the check would not be exercised.
  const {updateAccount} = auth();
  act(() => auth().logout());
  act(() => updateAccount({...ANA, displayName: 'Anna'}));
  expect(auth().role).toBeNull();
  expect(authStorage.getAllKeys()).toEqual([]);
});

test('signing out while the token is still being stored leaves none behind', async () => {
  vault.writeMilliseconds = 500;
  const {auth} = await startApp();
  // Not awaited, so the sign-out at 100 ms falls into the 500 ms write. The next 1000 ms let that
  // write finish, and the entry it leaves must be gone at the end.
  const starting = auth().startSession('token-ana', ANA);
  await act(() => vi.advanceTimersByTimeAsync(100));
  act(() => auth().logout());
  await act(() => vi.advanceTimersByTimeAsync(1000));
  await act(() => starting);
  expect(auth().role).toBeNull();
  expect(vault.entry).toBeNull();
});

test('a phone that stores no token leaves no half session', async () => {
  const {auth} = await startApp();
  vault.isBroken = true;
  await act(async () => {
    const starting = auth().startSession('token-ana', ANA);
    // The expectation is attached before time moves on, so the rejection already has a handler
    // when it happens.
    const refusal = expect(starting).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(0);
    await refusal;
  });
  expect(auth().role).toBeNull();
  expect(currentSessionToken()).toBeNull();
  expect(authStorage.getAllKeys()).toEqual([]);
});

test('signing out tells the backend with the old token, the push registration first', async () => {
  const {auth} = await signedIn(BEN);
  const giveUp = vi.spyOn(push, 'giveUpRegistration');
  // Registers a phone first, so that the sign-out has something to take back: "phone-1" comes up
  // again in the body of the DELETE.
  const registering = sendPushToken('token-ben', 'phone-1');
  await request('POST /users/me/push-token').answer(200);
  expect(await registering).toBe(true);

  act(() => auth().logout());
  // These checks run without settling in between: the session ends on the phone at once and
  // doesn't wait for the backend.
  expect(auth().role).toBeNull();
  expect(currentSessionToken()).toBeNull();
  expect(giveUp).toHaveBeenCalledOnce();
  const removal = request('DELETE /users/me/push-token');
  expect(removal).toMatchObject({token: 'token-ben', body: {token: 'phone-1'}});
  // The backend logout is held back while the removal is open, since the removal still needs the
  // old token to be valid.
  expect(waiting.some(sent => sent.call === 'POST /auth/logout')).toBe(false);

  // Even a failed removal lets the logout follow.
  await removal.answer(500);
  expect(request('POST /auth/logout').token).toBe('token-ben');
});

// The registration is still open at the sign-out and succeeds afterwards. It then has to be
// removed again, report false and leave no stored push token.
test('a push registration that ends after the sign-out is undone', async () => {
  const {auth} = await signedIn(BEN);
  const registering = sendPushToken('token-ben', 'phone-1');
  act(() => auth().logout());
  await request('POST /users/me/push-token').answer(200);
  await request('DELETE /users/me/push-token').answer(200);
  expect(await registering).toBe(false);
  expect(storage.contains('push.sentToken')).toBe(false);
});

test('an offline phone leaves the push service at the next start', async () => {
  const {auth} = await signedIn(BEN);
  const giveUp = vi.spyOn(push, 'giveUpRegistration').mockRejectedValueOnce(new Error('Offline'));
  act(() => auth().logout());
  await settle();
  giveUp.mockClear();

  // The count adds up over both starts. The first one makes up for the failed attempt, giving 1,
  // and the second must not try again, so it stays 1.
  for (const calls of [1, 1]) {
    cleanup();
    await startApp();
    expect(giveUp).toHaveBeenCalledTimes(calls);
  }
});

test('a full phone lets people sign in for as long as the app is open', async () => {
  let space = 1;
  // Kept from before the spy, as the mock would otherwise call itself.
  const set = authStorage.set;
  vi.spyOn(authStorage, 'set').mockImplementation((key, value) => {
    // With `space` at 1 the first write goes through and later ones throw, so the storage fills up
    // partway through saving.
    if (space-- <= 0) throw new Error('Full');
    set(key, value);
  });
  const {auth} = await signedIn(ANA);
  expect(auth()).toMatchObject({role: 'user', accountId: 'ana', email: 'ana@x.org'});
  act(() => auth().logout());
  expect(auth()).toMatchObject({role: null, accountId: null});
});

// Here the general `storage` refuses writes, so nothing can be noted for a later start, and push
// has to be given up right away.
test('a full phone leaves the push service too', async () => {
  const {auth} = await signedIn(BEN);
  const giveUp = vi.spyOn(push, 'giveUpRegistration');
  vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('Full');
  });
  act(() => auth().logout());
  await settle();
  expect(giveUp).toHaveBeenCalledOnce();
});

// The view changes within 100 ms while the overlay is up. The second wish comes at 650 ms, and at
// 750 ms the overlay must still be there, so the end of the first switch may not take it down. At
// 1350 ms it is gone.
test('the view changes under the overlay, and a later wish wins', async () => {
  const {auth} = await signedIn(BEN);
  const after = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));

  act(() => auth().switchView(true));
  expect(auth()).toMatchObject({isSwitchingView: true, viewAsStudent: false});
  await after(100);
  expect(auth()).toMatchObject({isSwitchingView: true, viewAsStudent: true});

  await after(550);
  act(() => auth().switchView(false));
  await after(100);
  expect(auth()).toMatchObject({isSwitchingView: true, viewAsStudent: false});
  await after(600);
  expect(auth().isSwitchingView).toBe(false);
});

test('signing out during a switch ends it', async () => {
  const {auth} = await signedIn(BEN);
  act(() => auth().switchView(true));
  act(() => auth().logout());
  expect(auth().isSwitchingView).toBe(false);
  // Gives a switch that wasn't cancelled time to go through; it would save the view and leave a
  // key in the emptied store.
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(auth().viewAsStudent).toBe(false);
  expect(authStorage.getAllKeys()).toEqual([]);
});
