import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  type Notification,
  setNotificationChannelAsync,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import {createStore} from '../storage/keyValueStore';
import type {Push, PushMessage} from './push.types';

/** Named in the app's configuration as the channel of every message that names none. */
const CHANNEL_ID = 'alerts';

const kept = createStore('brookvane-push');
const OPENED_KEY = 'openedNotifications';
const KEPT_NOTIFICATIONS = 50;

let givingUp: Promise<unknown> = Promise.resolve();

export const push: Push = {
  isAllowed: async () => (await getPermissionsAsync()).granted,
  async deviceToken() {
    // Whoever signs in right after a sign-out must not get the token that is being given up.
    await givingUp;
    await setNotificationChannelAsync(CHANNEL_ID, {
      name: 'Alerts',
      importance: AndroidImportance.MAX,
      // Otherwise Android only rings.
      enableVibrate: true,
    });
    return (await getDevicePushTokenAsync()).data;
  },
  giveUpRegistration() {
    const done = unregisterForNotificationsAsync();
    givingUp = done.catch(() => {});
    return done;
  },
  async launchMessage() {
    const response = getLastNotificationResponse();
    return response && newlyOpened(response.notification);
  },
  onTokenRenewed: listener => stopOf(addPushTokenListener(({data}) => listener(data))),
  onMessageOpened: listener =>
    stopOf(
      addNotificationResponseReceivedListener(({notification}) => {
        const message = newlyOpened(notification);
        if (message) listener(message);
      }),
    ),
  onForegroundMessage: listener =>
    stopOf(addNotificationReceivedListener(notification => listener(messageOf(notification)))),
};

const stopOf = (subscription: {remove(): void}) => () => subscription.remove();

/**
 * The message of a tapped notification, once. The library hands the last tap over again whenever the
 * console opens; Android the one that once started the app, whenever it brings it back from the recent
 * apps. Days later, that alert isn't what the user wants to see.
 */
function newlyOpened(notification: Notification): PushMessage | null {
  clearLastNotificationResponse();
  const {identifier} = notification.request;
  const opened = kept.getString(OPENED_KEY)?.split(' ') ?? [];
  if (opened.includes(identifier)) return null;
  kept.keep(OPENED_KEY, [...opened, identifier].slice(-KEPT_NOTIFICATIONS).join(' '));
  return messageOf(notification);
}

// Where the backend's own fields end up depends on whether the app or the system showed the
// notification.
function messageOf({request: {content, trigger}}: Notification): PushMessage {
  const sent = trigger && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;
  const payload = sent && 'payload' in sent ? sent.payload : undefined;
  const remoteMessage = sent && 'remoteMessage' in sent ? sent.remoteMessage : undefined;
  return {
    title: content.title ?? remoteMessage?.notification?.title ?? null,
    data: {...payload, ...remoteMessage?.data, ...content.data},
  };
}
