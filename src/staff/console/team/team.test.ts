// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {useEffect} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {signedInProfile} from '../../../account/roleLabels';
import {latestUser, roleConfirmTitle, teamSections, withRoleChanged} from './teamApi';
import {historyRowFor} from './teamHistory';
import {canSendInvite, pendingInviteDetail, sendInviteResultFor} from './teamInvitesApi';
import {useTeamInvites} from './useTeamInvites';
import {useTeamList} from './useTeamList';

vi.mock('../../../base/findSessionToken', () => ({findSessionToken: async () => 'token'}));
vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => void) => useEffect(effect, [effect]),
}));

const person = (name: string, role: string) => ({id: name, name, email: `${name}@x.org`, role});
const ana = {...person('Ana', 'responder'), initials: 'A'};

test.each([
  ['responder', 'Make Ana a Responder?'],
  ['admin', 'Make Ana an Admin?'],
  ['super_admin', 'Make Ana a Super Admin?'],
  ['student', 'Remove Ana from the team?'],
] as const)('%s: %s', (role, title) => expect(roleConfirmTitle('Ana', role)).toBe(title));

test('who becomes a student leaves the team, but stays in a search', () => {
  expect(withRoleChanged([ana], 'Ana', 'student', false)).toEqual([]);
  const found = withRoleChanged([ana], 'Ana', 'student', true);
  expect(teamSections(found)).toEqual([{title: 'Students', users: found}]);
});

test.each([
  ['the team with them', [{...ana, role: 'admin'}], false, 'admin'],
  ['the team without them', [], false, 'student'],
  ['a search without them', [], true, 'responder'],
])('%s tells the role of whoever is open', (_, users, isSearching, role) =>
  expect(latestUser(ana, users, isSearching)).toEqual({...ana, role}),
);

test('an account without name and role is a test sign-in', () =>
  expect(signedInProfile(' ', null)).toEqual({
    name: 'Signed in',
    initials: 'SI',
    roleLabel: 'Test sign-in',
  }));

test.each([
  [' ana@x.org ', true],
  ['a.b@mail.x.org', true],
  ['ana', false],
  ['@x.org', false],
  ['a@b@x.org', false],
  ['an a@x.org', false],
  ['ana@xorg', false],
  ['ana@.org', false],
  ['ana@x.', false],
])('an invite to %o can be sent: %o', (email, isSendable) => {
  expect(canSendInvite(email, false)).toBe(isSendable);
  expect(canSendInvite(email, true)).toBe(false);
});

test.each([
  [0, 'Responder, expired'],
  [59, 'Responder, expires in under an hour'],
  [60, 'Responder, expires in 1 hour'],
  [179, 'Responder, expires in 2 hours'],
])('with %i minutes left: %s', (minutes, text) => {
  const expiresAt = new Date(minutes * 60_000).toISOString();
  expect(pendingInviteDetail({id: '', email: '', role: 'responder', expiresAt}, 0)).toBe(text);
});

test.each([
  [201, undefined, 'sent'],
  [200, undefined, 'failed'],
  [409, 'already-invited', 'already-invited'],
  [409, 'busy', 'failed'],
  [429, 'anything', 'too-many'],
  [0, undefined, 'failed'],
])('an invite answered %i %s is %s', (status, error, result) =>
  expect(sendInviteResultFor(status, error)).toBe(result),
);

test.each([
  [
    {kind: 'invite-sent', email: 'a@x', role: 'admin', actorName: 'Ines'},
    'Invited a@x | Admin, by Ines',
  ],
  [{kind: 'invite-sent', email: 'a@x', actorName: 'Ines'}, 'Invited a@x | By Ines'],
  [{kind: 'invite-accepted', email: 'a@x', role: 'owner'}, 'a@x joined | owner'],
  [
    {kind: 'invite-cancelled', email: 'a@x', role: 'admin'},
    'Invite to a@x cancelled | 5 wrong codes',
  ],
  [
    {kind: 'new', fromRole: 'admin', toRole: 'super_admin', actorName: null},
    'Someone: Admin → Super Admin | ',
  ],
])('%o reads %s', (event, text) => {
  const {title, detail} = historyRowFor({at: '2025-03-05T01:07:00Z', ...event}, 0);
  expect(`${title} | ${detail}`).toBe(text);
});

type Call = {
  route: string;
  answer: (body: unknown, status?: number) => Promise<void>;
  fail: () => Promise<void>;
};
let calls: Call[];

beforeEach(() => {
  vi.useFakeTimers();
  calls = [];
  vi.stubGlobal(
    'fetch',
    (address: string, {method}: RequestInit) =>
      new Promise<Response>((resolve, reject) => {
        const settle = (finish: () => void) =>
          act(async () => {
            finish();
            await vi.advanceTimersByTimeAsync(0);
          });
        calls.push({
          route: `${method} ${address.replace(/^.*\/api/, '')}`,
          answer: (body, status = 200) => settle(() => resolve(Response.json(body, {status}))),
          fail: () => settle(() => reject(new Error('No network'))),
        });
      }),
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const wait = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
const routes = () => calls.map(({route}) => route);

async function openTeam() {
  const {result} = renderHook(() => useTeamList());
  await wait(0);
  await calls[0].answer({users: [person('Ana', 'responder'), person('Bo', 'admin')]});
  const names = () => result.current.users?.map(({name}) => name).join();
  const type = (text: string) => act(() => result.current.setSearch(text));
  return {result, names, type};
}

test('a search goes out for the last text, and clearing it brings the team back', async () => {
  const {result, names, type} = await openTeam();
  await type('bo&');
  await wait(300);
  await type(' bo& c ');
  await wait(400);
  expect(routes().slice(1)).toEqual(['GET /admin/users?search=bo%26%20c']);
  // Cleared before the answer has come.
  await type('');
  await wait(400);
  await calls[2].answer({users: [person('Ana', 'responder')]});
  await calls[1].answer({users: []});
  expect(names()).toBe('Ana');
  expect(result.current).toMatchObject({searchedText: '', isSearching: false, loadError: ''});
});

test('an answer without its list is a failure, and leaves the team', async () => {
  const {result, names} = await openTeam();
  act(() => result.current.reload());
  await wait(0);
  await calls[1].answer({});
  expect(names()).toBe('Ana,Bo');
  expect(result.current.loadError).not.toBe('');
});

test('a role whose change went without an answer is looked up', async () => {
  const {result} = await openTeam();
  let isSaved: Promise<boolean> | undefined;
  act(() => {
    isSaved = result.current.changeRole('Ana', 'dispatcher');
  });
  await wait(0);
  await calls[1].fail();
  expect(await isSaved).toBe(false);
  expect(result.current).toMatchObject({isSaving: false, isLoading: false});
  expect(result.current.saveError).not.toBe('');
  await calls[2].answer({users: [person('Ana', 'dispatcher')]});
  expect(result.current.saveError).toBe('');
  expect(result.current.users?.[0].role).toBe('dispatcher');
});

test('a list that was asked for before a change does not undo it', async () => {
  const {result, type} = await openTeam();
  await type('ana');
  await wait(400);
  act(() => void result.current.changeRole('Ana', 'dispatcher'));
  await wait(0);
  await calls[2].answer({});
  await calls[1].answer({users: [person('Ana', 'responder')]});
  expect(result.current.users?.[0].role).toBe('dispatcher');
});

const invite = {id: '7', email: 'a@x.org', role: 'admin', expiresAt: '2025-03-05T00:00:00Z'};

async function openInvites(...invites: object[]) {
  const {result} = renderHook(() => useTeamInvites());
  await wait(0);
  await calls[0].answer({invites});
  return result;
}

test.each([
  ['without an answer', () => calls[1].fail(), true],
  ['after it was accepted', () => calls[1].answer({error: 'not-found'}, 404), false],
])('an invite revoked %s goes from the list', async (_, end, isRevoked) => {
  const result = await openInvites(invite);
  let revoking: Promise<boolean> | undefined;
  act(() => {
    revoking = result.current.revoke('7');
  });
  await wait(0);
  expect(result.current.revokingId).toBe('7');
  await end();
  await calls[2].answer({invites: []});
  expect(await revoking).toBe(isRevoked);
  expect(result.current).toMatchObject({invites: [], revokingId: null});
});

test.each([
  ['was sent when the list has it', [invite], 'sent'],
  ['failed when the list has another', [{...invite, role: 'responder'}], 'failed'],
])('an invite without an answer %s', async (_, invites, outcome) => {
  const result = await openInvites();
  let sending: Promise<string> | undefined;
  act(() => {
    sending = result.current.send(' A@x.org', 'admin');
  });
  await wait(0);
  await calls[1].fail();
  expect(result.current.isSending).toBe(true);
  await calls[2].answer({invites});
  expect(await sending).toBe(outcome);
  expect(result.current).toMatchObject({invites, isSending: false});
});
