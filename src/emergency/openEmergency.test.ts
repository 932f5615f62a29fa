import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {saveAccount, saveViewAsStudent} from '../account/savedAccount';
import {authStorage, storage} from '../base/stores';
import {endEmergency, saveEmergencyRoute} from './emergencyRoute';
import {untilEmergencyIsOver} from './openEmergency';

beforeEach(() => {
  vi.useFakeTimers();
  for (const store of [authStorage, storage]) store.getAllKeys().forEach(store.remove);
});
afterEach(() => void vi.useRealTimers());

const signIn = (role: 'student' | 'dispatcher') =>
  saveAccount({id: 'ana', displayName: 'Ana', email: 'ana@x.org', role});

/** Tells whether the emergency counts as over. */
function waitForEnd() {
  const end = vi.fn();
  untilEmergencyIsOver().then(end);
  return async () => {
    await vi.advanceTimersByTimeAsync(2000);
    return end.mock.calls.length > 0;
  };
}

test.each(['student', 'dispatcher'] as const)('the student app of a %s waits', async role => {
  signIn(role);
  saveViewAsStudent(role === 'dispatcher');
  saveEmergencyRoute({roomName: '17F Fire Exit Stairs 1', level: 17});
  const isOver = waitForEnd();
  expect(await isOver()).toBe(false);
  endEmergency();
  expect(await isOver()).toBe(true);
});

test('the staff console waits for no emergency, also of somebody who comes back to it', async () => {
  signIn('dispatcher');
  saveViewAsStudent(true);
  saveEmergencyRoute({roomName: '17F Fire Exit Stairs 1', level: 17});
  const isOver = waitForEnd();
  expect(await isOver()).toBe(false);
  saveViewAsStudent(false);
  expect(await isOver()).toBe(true);
  expect(await waitForEnd()()).toBe(true);
});
