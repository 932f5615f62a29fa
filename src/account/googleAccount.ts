import {GOOGLE_WEB_CLIENT_ID} from '../base/config';
import {googleSignIn} from '../platform/network/googleSignIn';
import {GOOGLE_SIGN_IN_FAILED_TEXT} from './accountRules';

export const NO_PLAY_SERVICES_TEXT = 'Google sign-in needs Google Play services on this phone.';

export type GoogleSignInResult =
  | {kind: 'token'; idToken: string; email: string}
  | {kind: 'cancelled'}
  | {kind: 'error'; message: string};

/** Lets the user choose a Google account. Never rejects. */
export async function getGoogleIdToken(): Promise<GoogleSignInResult> {
  const outcome = await googleSignIn.signIn(GOOGLE_WEB_CLIENT_ID);
  if (outcome.kind === 'token' || outcome.kind === 'cancelled') return outcome;
  const message =
    outcome.kind === 'no-play-services' ? NO_PLAY_SERVICES_TEXT : GOOGLE_SIGN_IN_FAILED_TEXT;
  return {kind: 'error', message};
}

/** The next sign-in asks again which account to use. Never rejects. */
export const signOutOfGoogle = () => googleSignIn.signOut(GOOGLE_WEB_CLIENT_ID);
