import {simulatedPhone} from '../sensors/simulatedPhone';
import {browserStorage} from '../storage/browserStorage';
import type {Permission, Permissions} from './permissions.types';

// The simulated phone needs none of the browser's permissions. It remembers its own answers, as a
// phone does.
const answers = browserStorage('permissions');

export const permissions: Permissions = {
  isGranted: async permission => answers.read(permission) === 'granted',
  async request(asked) {
    const given = asked.map(answer);
    // On a phone the system's question covers the app, which looks at its permissions again after.
    globalThis.document?.dispatchEvent(new Event('visibilitychange'));
    return given;
  },
};

function answer(permission: Permission) {
  const given = simulatedPhone.permissionAnswers[permission] ?? 'granted';
  answers.write(permission, given);
  return given;
}
