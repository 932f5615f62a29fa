// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {ACCEPT_FAILED_TEXT, acceptResultFor, resendResultFor} from './myInviteApi';
import {useMyInvite} from './useMyInvite';

const startSession = vi.fn(async () => {});

vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => 'token'}));
vi.mock('../../../account/AuthProvider', () => ({
  useAuth: () => ({accountId: 'me', email: 'me@x.org', startSession}),
}));

test.each([
  [200, {role: 'admin'}, {kind: 'accepted', role: 'admin'}],
  [200, {}, {kind: 'failed'}],
  [400, {error: 'wrong-code', triesLeft: 1}, {kind: 'wrong-code', triesLeft: 1}],
  [400, {error: 'wrong-code'}, {kind: 'failed'}],
  [410, null, {kind: 'cancelled'}],
  [404, null, {kind: 'ended'}],
  [0, null, {kind: 'failed'}],
] as const)('accepting, answered %i %o', (status, body, result) =>
  expect(acceptResultFor(status, body)).toEqual(result),
);

test.each([
  [200, undefined, 'sent'],
  [429, 'too-fast', 'too-fast'],
  [429, undefined, 'too-many'],
  [404, undefined, 'ended'],
  [500, undefined, 'failed'],
])('another code, answered %i %s, is %s', (status, error, result) =>
  expect(resendResultFor(status, error)).toBe(result),
);

const INVITE = {id: '7', role: 'responder', invitedByName: null};
const me = (role: string) => ({user: {id: 'me', displayName: 'Me', email: 'me@x.org', role}});

/** What the backend says, by path; undefined: no answer. */
let answers: Record<string, () => Response | undefined>;
let asked: string[];

beforeEach(() => {
  asked = [];
  answers = {'/invites/mine': () => Response.json({invite: INVITE})};
  vi.stubGlobal('fetch', async (address: string) => {
    const path = address.replace(/^.*\/api/, '');
    asked.push(path);
    const response = answers[path]?.();
    if (!response) throw new Error('No network');
    return response;
  });
});
afterEach(() => vi.unstubAllGlobals());

async function openInvite() {
  const {result} = renderHook(() => useMyInvite());
  await vi.waitFor(() => expect(result.current.invite).not.toBeNull());
  await act(async () => result.current.setCode([...'123456']));
  return result;
}

test('an acceptance without an answer is no reason to call the invite ended', async () => {
  const my = await openInvite();
  await act(() => my.current.accept());
  expect(my.current).toMatchObject({stage: 'code', errorText: ACCEPT_FAILED_TEXT});
  expect(my.current.code.join('')).toBe('123456');
  answers['/auth/me'] = () => Response.json(me('responder'));
  answers['/invites/7/accept'] = () => Response.json({error: 'ended'}, {status: 404});
  await act(() => my.current.accept());
  expect(my.current).toMatchObject({stage: 'accepted', acceptedRole: 'responder'});
});

test('a second try goes out when the first never arrived', async () => {
  const my = await openInvite();
  await act(() => my.current.accept());
  answers['/auth/me'] = () => Response.json(me('student'));
  answers['/invites/7/accept'] = () => Response.json({role: 'responder'});
  await act(() => my.current.accept());
  expect(my.current.stage).toBe('accepted');
});

test('while a code is being sent again, nothing else happens to the invite', async () => {
  const my = await openInvite();
  let answer = (_: Response) => {};
  answers['/invites/7/resend'] = () => undefined;
  const held = new Promise<Response>(resolve => {
    answer = resolve;
  });
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(address.replace(/^.*\/api/, ''));
    return held;
  });
  let resent: Promise<void> | undefined;
  act(() => {
    resent = my.current.resend();
  });
  await act(() => my.current.accept());
  await act(() => my.current.decline());
  expect(asked).toEqual(['/invites/mine', '/invites/7/resend']);
  await act(async () => {
    answer(Response.json({}, {status: 404}));
    await resent;
  });
  expect(my.current).toMatchObject({stage: 'ended', running: null});
});

test('a console that does not open leaves the last step where it is', async () => {
  const my = await openInvite();
  answers['/invites/7/accept'] = () => Response.json({role: 'responder'});
  await act(() => my.current.accept());
  expect(my.current.canLeave).toBe(false);
  answers['/auth/me'] = () => Response.json({}, {status: 401});
  await act(() => my.current.openConsole());
  expect(my.current).toMatchObject({stage: 'accepted', running: null, canLeave: true});
  expect(my.current.errorText).not.toBe('');
  expect(startSession).not.toHaveBeenCalled();
  answers['/auth/me'] = () => Response.json(me('responder'));
  await act(() => my.current.openConsole());
  expect(startSession).toHaveBeenCalledOnce();
  expect(my.current.invite).toBeNull();
});
