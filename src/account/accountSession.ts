import {
  beginSessionGeneration,
  clearSessionToken,
  currentSessionToken,
  loadSessionToken,
  saveSessionToken,
  sessionGeneration,
} from '../base/session';
import {fetchCurrentAccount, signOutOnServer} from './accountApi';
import {signOutOfGoogle} from './googleAccount';
import {finishLeavingPushService, leavePushService, removeSentPushToken} from './pushRegistration';
import {isSignInWithoutSession, type UserAccount} from './roles';
import {clearSavedAccount, readPersistedRole, readSavedAccount, saveAccount} from './savedAccount';

/**
 * Checks the saved sign-in with the backend and corrects the saved account. Without a clear answer
 * the account stays as it is, so that the app also opens in a stairwell. A session that is over
 * ends when `untilItMayEnd` resolves.
 */
export async function confirmSession(
  isStillWanted: () => boolean,
  untilItMayEnd: () => Promise<void>,
): Promise<void> {
  const generation = sessionGeneration();
  const isOver = () => generation !== sessionGeneration() || !isStillWanted();
  finishLeavingPushService();

  const token = await loadSessionToken();
  if (isOver()) return;
  if (token !== null) {
    const nameBefore = readSavedAccount().username;
    const account = await fetchCurrentAccount(token);
    if (isOver() || account === 'unknown') return;
    if (account !== 'signed-out') {
      // A name that was changed meanwhile is newer than this answer.
      if (readSavedAccount().username === nameBefore) saveAccount(account);
      return;
    }
  } else if (!isSignInWithoutSession(readPersistedRole(), token)) return;

  await untilItMayEnd();
  if (!isOver()) endSession();
}

/** Rejects when the phone can't store the token; then everything is as it was before. */
export async function startSession(token: string, account: UserAccount): Promise<void> {
  const generation = beginSessionGeneration();
  const tokenBefore = currentSessionToken();
  try {
    await saveSessionToken(token);
  } catch (error) {
    if (generation === sessionGeneration()) await returnToSession(tokenBefore);
    throw error;
  }
  if (generation === sessionGeneration()) saveAccount(account);
}

// Somebody signed in can start a session too, by taking on a staff role.
async function returnToSession(token: string | null) {
  if (token === null || readPersistedRole() === null) await clearSessionToken();
  else await saveSessionToken(token).catch(() => {});
}

/** Signs out at once; what the backend and the phone's services have to know follows by itself. */
export function endSession(): void {
  const token = currentSessionToken();
  beginSessionGeneration();
  // First, as the app may be closed at any moment: the next session must not meet this account.
  clearSavedAccount();
  if (token !== null) removeSentPushToken(token).then(() => signOutOnServer(token));
  clearSessionToken();
  signOutOfGoogle();
  leavePushService();
}
