import {expect, test} from 'vitest';
import type {BackendRole} from './accounts/accountState';
import {API} from './server';
import {testBackend} from './testing';

const backend = testBackend();

const ROLES = ['super_admin', 'admin', 'dispatcher', 'responder', 'student'] as const;

const DISPATCHERS = 'super_admin admin dispatcher';
const SUPER_ADMINS = 'super_admin';
const ADMINS = 'super_admin admin';
const STAFF = 'super_admin admin dispatcher responder';
const EVERYBODY = `${STAFF} student`;

/** Who may do what. A staff endpoint that isn't listed fails the test below. */
const WHO_MAY: Record<string, string> = {
  'GET /admin/alerts': STAFF,
  'GET /admin/alerts/history': STAFF,
  'GET /admin/responders': STAFF,
  'PUT /admin/responders/floors/:floorId': DISPATCHERS,
  'PUT /admin/alerts/:alertId/team': DISPATCHERS,
  'POST /admin/alerts/:alertId/close': DISPATCHERS,
  'POST /admin/alerts/:alertId/check-in': STAFF,
  'POST /admin/alerts/:alertId/on-way': STAFF,
  'POST /admin/alerts/:alertId/arrived': STAFF,
  'GET /admin/stats': STAFF,
  'GET /admin/floor-plans': STAFF,
  'POST /admin/floor-plans/:floorId/drafts': ADMINS,
  'POST /admin/floor-plans/:floorId/versions/:version/publish': ADMINS,
  'POST /admin/floor-plans/:floorId/versions/:version/restore': ADMINS,
  'GET /admin/users': SUPER_ADMINS,
  'PATCH /users/:id/role': SUPER_ADMINS,
  'GET /admin/invites': SUPER_ADMINS,
  'POST /admin/invites': SUPER_ADMINS,
  'DELETE /admin/invites/:id': SUPER_ADMINS,
  'GET /admin/invites/history': SUPER_ADMINS,
  'GET /admin/settings': SUPER_ADMINS,
  'PUT /admin/settings/auto-close': SUPER_ADMINS,
  'PUT /admin/radio-map/batches': STAFF,
  'GET /admin/radio-map/floors': STAFF,
  'GET /admin/radio-map/floors/:floorId/uploaded-points': STAFF,
  'GET /admin/radio-map/trash': STAFF,
  'POST /admin/radio-map/floors/:floorId/publish': STAFF,
  'POST /admin/radio-map/floors/:floorId/devices/:model/remove': STAFF,
  'POST /admin/radio-map/floors/:floorId/devices/:model/restore': STAFF,
  'DELETE /admin/radio-map/floors/:floorId/devices/:model': SUPER_ADMINS,
  'GET /admin/radio-map/floors/:floorId/versions': STAFF,
  'POST /admin/radio-map/floors/:floorId/versions/:version/restore': STAFF,
  'GET /invites/mine': EVERYBODY,
  'POST /invites/:id/accept': EVERYBODY,
  'POST /invites/:id/decline': EVERYBODY,
  'POST /invites/:id/resend': EVERYBODY,
};

test.each(Object.entries(WHO_MAY))('%s: %s', async (route, who) => {
  const call = (role: BackendRole | null) => backend.call(role, route.replace(/:\w+/g, 'x'));
  const allowed: string[] = [];
  for (const role of ROLES) if ((await call(role)).status !== 403) allowed.push(role);
  expect(allowed.join(' ')).toBe(who);
  expect((await call(null)).status).toBe(401);
});

test('the table names every staff endpoint', () => {
  const routes = API.filter(
    ({path, access}) => path.startsWith('/admin/') || Array.isArray(access),
  ).map(({method, path}) => `${method} ${path}`);
  expect(routes.filter(route => !(route in WHO_MAY))).toEqual([]);
});
