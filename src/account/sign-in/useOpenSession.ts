import {useAuth} from '../AuthProvider';
import type {SignInResult} from '../accountApi';

const SESSION_NOT_SAVED_TEXT = "This phone couldn't save your sign-in. Log in again.";

type SignedIn = Extract<SignInResult, {kind: 'signed-in'}>;

/**
 * Opens the account's app, which takes the place of all sign-in screens. Gives a sentence when
 * that failed, else null: the screen then stays busy until it goes.
 */
export function useOpenSession() {
  const {startSession} = useAuth();
  return async ({token, account}: SignedIn): Promise<string | null> => {
    try {
      await startSession(token, account);
      return null;
    } catch {
      return SESSION_NOT_SAVED_TEXT;
    }
  };
}
