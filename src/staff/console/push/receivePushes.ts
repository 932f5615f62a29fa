import {sendPushToken} from '../../../account/pushRegistration';
import {findSessionToken} from '../../../base/findSessionToken';
import {push} from '../../../platform/network/push';
import type {PushMessage} from '../../../platform/network/push.types';
import {device} from '../../../platform/system/device';
import {permissions} from '../../../platform/system/permissions';
import {toast} from '../../../platform/system/toast';
import {
  foregroundAlertText,
  needsRuntimePermission,
  type PushAlertTarget,
  pushAlertTarget,
} from './pushAlertTarget';

const RETRY_MILLISECONDS = 30_000;

/** Lets new alerts reach this phone, and opens those that are tapped. Returns the way out. */
export function receivePushes(openAlert: (target: PushAlertTarget) => void): () => void {
  let isOver = false;
  let renewedToken: string | null = null;
  let newestTry = 0;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;

  const openMessage = (message: PushMessage | null) => {
    const target = pushAlertTarget(message?.data);
    if (target && !isOver) openAlert(target);
  };

  // An unregistered phone stays silent in an emergency, so this goes on until it has worked.
  const register = async () => {
    if (isOver) return;
    clearTimeout(retryTimer);
    newestTry += 1;
    const thisTry = newestTry;
    const isRegistered = await registerPhone(renewedToken);
    if (isRegistered || isOver || thisTry !== newestTry) return;
    retryTimer = setTimeout(register, RETRY_MILLISECONDS);
  };

  const stops = [
    push.onTokenRenewed(token => {
      renewedToken = token;
      register();
    }),
    push.onMessageOpened(openMessage),
    push.onForegroundMessage(({title, data}) => {
      if (pushAlertTarget(data)) toast.short(foregroundAlertText(title));
    }),
  ];
  push.launchMessage().then(openMessage, ignore);
  askForPermission().then(register);

  return () => {
    isOver = true;
    clearTimeout(retryTimer);
    for (const stop of stops) stop();
  };
}

const ignore = () => {};

/** The phone is registered whatever the answer is: permission may be given later. */
async function askForPermission(): Promise<void> {
  if (needsRuntimePermission(device.apiLevel)) {
    await permissions.request(['notifications']).catch(ignore);
  }
}

async function registerPhone(renewedToken: string | null): Promise<boolean> {
  try {
    const deviceToken = renewedToken ?? (await push.deviceToken());
    const sessionToken = await findSessionToken();
    return sessionToken !== null && (await sendPushToken(sessionToken, deviceToken));
  } catch {
    return false;
  }
}
