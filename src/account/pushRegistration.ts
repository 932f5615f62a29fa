import {apiStatus} from '../base/apiRequest';
import {sessionGeneration} from '../base/session';
import {storage} from '../base/stores';
import {push} from '../platform/network/push';

const PATH = '/users/me/push-token';

/** The push token that the backend last accepted. */
const SENT_TOKEN_KEY = 'push.sentToken';

/** Set from a sign-out until the phone has given its registration up. */
const IS_LEAVING_KEY = 'push.isLeaving';

/** Asks the backend to send this phone's alerts to `pushToken`; true when it will. */
export async function sendPushToken(sessionToken: string, pushToken: string): Promise<boolean> {
  const generation = sessionGeneration();
  const status = await apiStatus(PATH, {
    method: 'POST',
    token: sessionToken,
    body: {token: pushToken},
  });

  if (sessionGeneration() !== generation) {
    // The user left meanwhile, so nothing would ever take this registration back.
    const isInUseAgain = storage.getString(SENT_TOKEN_KEY) === pushToken;
    if (!isInUseAgain) await deleteOnServer(sessionToken, pushToken);
    return false;
  }
  if (status !== 200) return false;
  remember(SENT_TOKEN_KEY, pushToken);
  storage.remove(IS_LEAVING_KEY);
  return true;
}

export async function removeSentPushToken(sessionToken: string): Promise<void> {
  const sentToken = storage.getString(SENT_TOKEN_KEY);
  if (!sentToken) return;
  storage.remove(SENT_TOKEN_KEY);
  await deleteOnServer(sessionToken, sentToken);
}

/**
 * Makes alerts stop at the phone's end too, in case the backend never hears of the sign-out. That
 * also needs a network, so what fails now is done at the next start.
 */
export async function leavePushService(): Promise<void> {
  remember(IS_LEAVING_KEY, true);
  try {
    await push.giveUpRegistration();
    storage.remove(IS_LEAVING_KEY);
  } catch {
    // Still marked.
  }
}

export async function finishLeavingPushService(): Promise<void> {
  if (storage.getBoolean(IS_LEAVING_KEY)) await leavePushService();
}

/** What a full phone forgets costs a second try at most, and must not stop the first. */
function remember(key: string, value: string | boolean): void {
  try {
    storage.set(key, value);
  } catch {}
}

const deleteOnServer = (sessionToken: string, pushToken: string) =>
  apiStatus(PATH, {method: 'DELETE', token: sessionToken, body: {token: pushToken}});
