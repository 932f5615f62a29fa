import {expect, test} from 'vitest';
import {MINUTE} from '../clock';
import {testBackend} from '../testing';

const backend = testBackend();
const student = 'student@brookvane.test';
const code = () => backend.state.mailbox.lastCodeFor(student)!;
const wrongCode = () => (code() === '000000' ? '000001' : '000000');

const invite = (email = student, role = 'responder') =>
  backend.call('super_admin', 'POST /admin/invites', {email, role});
const mine = async () => (await backend.call('student', 'GET /invites/mine')).body.invite;
const answer = async (how: string, body?: unknown, id?: string) =>
  backend.call('student', `POST /invites/${id ?? (await mine()).id}/${how}`, body);
const history = async () => {
  const {events} = (await backend.call('super_admin', 'GET /admin/invites/history')).body;
  return events.map(({kind}: {kind: string}) => kind);
};

test('an invited student becomes staff with the code, and only once', async () => {
  expect((await invite(' Student@Brookvane.TEST ')).status).toBe(201);
  expect(await mine()).toMatchObject({role: 'responder', invitedByName: 'Ines Moreau'});
  const {id} = await mine();
  expect(await answer('accept', {code: wrongCode()})).toMatchObject({
    status: 400,
    body: {error: 'wrong-code', triesLeft: 4},
  });
  expect(await answer('accept', {code: code()})).toMatchObject({body: {role: 'responder'}});
  expect(await backend.call('student', 'GET /auth/me')).toMatchObject({
    body: {user: {role: 'responder'}},
  });
  expect((await answer('accept', {code: code()}, id)).status).toBe(404);
  expect((await backend.call('super_admin', `DELETE /admin/invites/${id}`)).status).toBe(404);
  expect(await history()).toEqual(['invite-accepted', 'invite-sent']);
});

test('five wrong codes cancel the invite, however many codes were sent', async () => {
  await invite();
  const {id} = await mine();
  for (let i = 0; i < 3; i++) await answer('accept', {code: wrongCode()});
  backend.state.clock.skip(MINUTE);
  expect((await answer('resend')).status).toBe(200);
  expect((await answer('accept', {code: wrongCode()})).body.triesLeft).toBe(1);
  expect((await answer('accept', {code: wrongCode()})).status).toBe(410);
  expect((await answer('accept', {code: code()}, id)).status).toBe(410);
  expect(await mine()).toBeNull();
  expect(await history()).toEqual(['invite-cancelled', 'invite-sent']);
});

test('codes are sent again after a minute, and five times at most', async () => {
  await invite();
  expect(await answer('resend')).toMatchObject({status: 429, body: {error: 'too-fast'}});
  for (let sent = 1; sent < 5; sent++) {
    backend.state.clock.skip(MINUTE);
    expect((await answer('resend')).status).toBe(200);
  }
  backend.state.clock.skip(MINUTE);
  expect(await answer('resend')).toMatchObject({status: 429, body: {error: 'too-many'}});
});

test('an address has one invite at a time, and a team member none', async () => {
  // The second time, a browser that got no answer sent it again.
  for (let i = 0; i < 2; i++) expect((await invite()).status).toBe(201);
  expect(backend.state.mailbox.mails).toHaveLength(1);
  const refused = {status: 409, body: {error: 'already-invited'}};
  expect(await invite(student, 'dispatcher')).toMatchObject(refused);
  backend.state.clock.skip(MINUTE);
  expect(await invite()).toMatchObject(refused);
  expect(await invite('admin@brookvane.test')).toMatchObject({
    status: 409,
    body: {error: 'already-on-team'},
  });
  const {invites} = (await backend.call('super_admin', 'GET /admin/invites')).body;
  const revoke = `DELETE /admin/invites/${invites[0].id}`;
  for (const _ of ['sent', 'sent again'])
    expect((await backend.call('super_admin', revoke)).status).toBe(200);
  expect((await answer('accept', {code: code()}, invites[0].id)).status).toBe(404);

  await invite();
  backend.state.clock.skip(48 * 60 * MINUTE);
  expect(await mine()).toBeNull();
  expect((await invite()).status).toBe(201);
  const kinds = ['invite-sent', 'invite-expired', 'invite-sent', 'invite-revoked', 'invite-sent'];
  expect(await history()).toEqual(kinds);
});

test('ten invites an hour are enough', async () => {
  for (let i = 0; i < 10; i++) expect((await invite(`p${i}@x.org`)).status).toBe(201);
  expect((await invite()).status).toBe(429);
  backend.state.clock.skip(60 * MINUTE);
  expect((await invite()).status).toBe(201);
});

test("others can't answer an invite", async () => {
  await invite();
  const {id} = await mine();
  const reply = await backend.call('responder', `POST /invites/${id}/accept`, {code: code()});
  expect(reply.status).toBe(404);
});

test('roles change, but not the own one; a search also finds students', async () => {
  const people = async (search: string) => {
    const {users} = (await backend.call('super_admin', `GET /admin/users${search}`)).body;
    return users.map(({name}: {name: string}) => name);
  };
  expect(await people('')).toEqual([
    'Hana Duarte',
    'Ines Moreau',
    'Joel Santos',
    'Mira Lindqvist',
    'Tomas Reyes',
  ]);
  expect(await people('?search=OKA')).toEqual(['Lena Okafor']);
  const setRole = (id: string, role: string) =>
    backend.call('super_admin', `PATCH /users/${id}/role`, {role});
  expect((await setRole('sample-responder', 'student')).status).toBe(200);
  expect(await people('')).not.toContain('Tomas Reyes');
  expect((await setRole('sample-super-admin', 'student')).status).toBe(409);
  expect((await setRole('sample-admin', 'owner')).status).toBe(400);
  expect(await history()).toEqual(['role-changed']);
});
