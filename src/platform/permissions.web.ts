import {browserStorage} from './browserStorage';
import type {Permission, Permissions} from './permissions.types';
import {simulatedPhone} from './simulatedPhone';

// The simulated phone needs none of the browser's permissions. It remembers its own answers, as a
// phone does.
const answers = browserStorage('permissions');

export const permissions: Permissions = {
  isGranted: async permission => answers.read(permission) === 'granted',
  request: async asked => asked.map(answer),
};

function answer(permission: Permission) {
  const given = simulatedPhone.permissionAnswers[permission] ?? 'granted';
  answers.write(permission, given);
  return given;
}
