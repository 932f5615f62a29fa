// Stands in for expo-notifications.

type Tap = {notification: {request: {identifier: string; content: object}}};

let lastTap: Tap | null = null;
const tapListeners = new Set<(tap: Tap) => void>();

/** The system opens the app with a notification, or brings it back with the one that once did. */
export function openWith(identifier: string) {
  const content = {title: null, data: {alertId: identifier}};
  lastTap = {notification: {request: {identifier, content}}};
  for (const listener of tapListeners) listener(lastTap);
}

export const AndroidImportance = {MAX: 7};
export const getPermissionsAsync = async () => ({granted: false});
export const getLastNotificationResponse = () => lastTap;
export const clearLastNotificationResponse = () => {
  lastTap = null;
};
export const addNotificationResponseReceivedListener = (listener: (tap: Tap) => void) => {
  tapListeners.add(listener);
  return {remove: () => tapListeners.delete(listener)};
};

const channels = new Map<string, {enableVibrate?: boolean}>();

export const setNotificationChannelAsync = async (id: string, channel: object) => {
  channels.set(id, channel);
};
/** Android's channels only ring, unless they are told more. */
export const isVibrating = (channelId: string) => channels.get(channelId)?.enableVibrate ?? false;

const nothingToHear = () => ({remove() {}});
export const addNotificationReceivedListener = nothingToHear;
export const addPushTokenListener = nothingToHear;
export const getDevicePushTokenAsync = async () => ({type: 'android', data: 'token'});
export const unregisterForNotificationsAsync = async () => {};
