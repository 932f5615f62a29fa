import {simulatedPhone} from '../sensors/simulatedPhone';
import {browserStorage} from '../storage/browserStorage';
import {permissions} from '../system/permissions';
import type {Push, PushMessage} from './push.types';
import {showNotification} from './simulatedNotification';

const DEVICE_TOKEN = 'deviceToken';
const LAUNCH_MESSAGE = 'launchMessage';

const kept = browserStorage('push');
const openedListeners = new Set<(message: PushMessage) => void>();
const foregroundListeners = new Set<(message: PushMessage) => void>();

simulatedPhone.receivePush = message => {
  if (globalThis.document?.visibilityState === 'hidden') {
    showNotification(message.title ?? 'Brookvane', () => simulatedPhone.openPush(message));
    return;
  }
  for (const listener of foregroundListeners) listener(message);
};
simulatedPhone.openPush = message => {
  if (openedListeners.size === 0) kept.write(LAUNCH_MESSAGE, JSON.stringify(message));
  for (const listener of openedListeners) listener(message);
};

// The local backend stands in for the push service too. Like a phone, the page hears it whoever is
// signed in, once the app has asked for a token.
let connection: EventSource | undefined;

function connect(deviceToken: string | null) {
  connection?.close();
  connection = undefined;
  if (deviceToken === null || !('EventSource' in globalThis)) return;
  connection = new EventSource(`/push/${deviceToken}`);
  connection.onmessage = ({data}) => simulatedPhone.receivePush(JSON.parse(data));
}

connect(kept.read(DEVICE_TOKEN));

export const push: Push = {
  isAllowed: () => permissions.isGranted('notifications'),
  async deviceToken() {
    const known = kept.read(DEVICE_TOKEN);
    if (known !== null) return known;
    const token = `browser-${Math.random().toString(36).slice(2)}`;
    kept.write(DEVICE_TOKEN, token);
    connect(token);
    return token;
  },
  async giveUpRegistration() {
    kept.remove(DEVICE_TOKEN);
    connect(null);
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
