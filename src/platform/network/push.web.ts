import {simulatedPhone} from '../sensors/simulatedPhone';
import {browserStorage} from '../storage/browserStorage';
import {permissions} from '../system/permissions';
import type {Push, PushMessage} from './push.types';

const DEVICE_TOKEN = 'deviceToken';
const LAUNCH_MESSAGE = 'launchMessage';

const kept = browserStorage('push');
const openedListeners = new Set<(message: PushMessage) => void>();
const foregroundListeners = new Set<(message: PushMessage) => void>();

// No push service reaches this page. Messages come from whoever drives the simulated phone.
simulatedPhone.receivePush = message => {
  for (const listener of foregroundListeners) listener(message);
};
simulatedPhone.openPush = message => {
  if (openedListeners.size === 0) kept.write(LAUNCH_MESSAGE, JSON.stringify(message));
  for (const listener of openedListeners) listener(message);
};

export const push: Push = {
  isAllowed: () => permissions.isGranted('notifications'),
  async deviceToken() {
    const token = kept.read(DEVICE_TOKEN) ?? `browser-${Math.random().toString(36).slice(2)}`;
    kept.write(DEVICE_TOKEN, token);
    return token;
  },
  async giveUpRegistration() {
    kept.remove(DEVICE_TOKEN);
  },
  async launchMessage() {
    const message = kept.read(LAUNCH_MESSAGE);
    kept.remove(LAUNCH_MESSAGE);
    return message === null ? null : JSON.parse(message);
  },
  // This token stays until it is given up.
  onTokenRenewed: () => () => {},
  onMessageOpened: listener => listen(openedListeners, listener),
  onForegroundMessage: listener => listen(foregroundListeners, listener),
};

function listen<T>(listeners: Set<T>, listener: T) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
