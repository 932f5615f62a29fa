import {expect, test} from 'vitest';
import {type AccountRole, navigatorRoleFor, openedAppFor} from './roles';

test.each([
  ['student', 'user'],
  ['responder', 'admin'],
  ['super_admin', 'admin'],
  // A role of a later backend must not open the console.
  ['visitor', 'user'],
  ['', 'user'],
  // The test sign-in has no role at all.
  [undefined, 'admin'],
  [null, 'admin'],
])('role %o opens %s', (role, app) => {
  expect(navigatorRoleFor(role as AccountRole)).toBe(app);
});

test('only staff have a student view to leave', () => {
  expect(openedAppFor('admin', true)).toBe('user');
  expect(openedAppFor('admin', false)).toBe('admin');
  expect(openedAppFor('user', true)).toBe('user');
});
