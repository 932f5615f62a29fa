/*
 * Sends the account requests to the backend and turns status and body into small results that a
 * screen can branch on. All but the logout read their body through one lenient schema, then
 * compare the status with the exact one agreed for that call. Sign-in calls share `signIn`, and
 * calls without a result of their own share `send`. Failure sentences come from
 * `authErrorMessage`.
 */
import {z} from 'zod';
import {apiRequest, apiStatus} from '../base/apiRequest';
import {authErrorMessage} from './accountRules';
import type {UserAccount} from './roles';

export type SignInResult =
  | {kind: 'signed-in'; token: string; account: UserAccount}
  /** The e-mail address isn't verified yet: the user has to enter the code sent there. */
  | {kind: 'needs-code'}
  | {kind: 'error'; message: string};

export type ChangePasswordResult =
  {kind: 'changed'} | {kind: 'wrong-code'; message: string} | {kind: 'failed'; message: string};

export type ChangeNameResult = {kind: 'changed'; account: UserAccount} | {kind: 'failed'};

// The backend may leave fields of an account out, and newer ones may bring roles that this app
// doesn't know. Both have a meaning here, so they must get through.
const accountSchema = z.custom<UserAccount>(account => typeof account === 'object' && !!account);
/**
 * Each field falls back to null by itself, so one of the wrong type doesn't spoil the others:
 * {error: 42, user: {…}} still yields the user.
 */
const answerSchema = z.object({
  token: z.string().nullish().catch(null),
  user: accountSchema.nullish().catch(null),
  error: z.string().nullish().catch(null),
});

type Answer = {status: number; body: z.infer<typeof answerSchema> | null};

export const signInWithEmail = (email: string, password: string) =>
  signIn('/auth/login', {email, password});

export const signInWithGoogleIdToken = (idToken: string) => signIn('/auth/google', {idToken});

export const verifyEmailCode = (email: string, code: string) =>
  signIn('/auth/verify-email', {email, code});

export const resetPassword = (email: string, code: string, password: string) =>
  signIn('/auth/reset', {email, code, password});

async function signIn(path: string, body: object): Promise<SignInResult> {
  const answer = await apiRequest(path, answerSchema, {method: 'POST', body});
  // The body can be null, which can't be destructured, hence the empty object.
  const {token, user, error} = answer.body ?? {};
  // All three are needed: a 201 with token and user, or a 200 with an empty token, ends as an
  // error.
  if (answer.status === 200 && token && user) return {kind: 'signed-in', token, account: user};
  if (answer.status === 403 && error === 'email-not-verified') return {kind: 'needs-code'};
  return {kind: 'error', message: failureText(answer)};
}

// The calls below give null when the backend did as asked, otherwise a sentence for the user.

export const register = (email: string, password: string, displayName: string) =>
  send(202, '/auth/register', {email, password, displayName});

export const sendResetCode = (email: string) => send(202, '/auth/forgot', {email});

export const resendVerifyCode = (email: string) => send(202, '/auth/resend-code', {email});

export const checkResetCode = (email: string, code: string) =>
  send(200, '/auth/check-reset-code', {email, code});

export const requestPasswordCode = (token: string) => send(202, '/auth/password-code', {}, token);

export const checkPasswordCode = (token: string, code: string) =>
  send(200, '/auth/check-password-code', {code}, token);

/**
 * The status must match exactly: a 200 where 202 is expected gives an error sentence, not null.
 */
async function send(expectedStatus: number, path: string, body: object, token?: string) {
  const answer = await apiRequest(path, answerSchema, {method: 'POST', body, token});
  return answer.status === expectedStatus ? null : failureText(answer);
}

export async function changePassword(
  token: string,
  code: string,
  newPassword: string,
): Promise<ChangePasswordResult> {
  const answer = await apiRequest('/auth/change-password', answerSchema, {
    method: 'POST',
    body: {code, newPassword},
    token,
  });
  if (answer.status === 200) return {kind: 'changed'};
  // The code in the body decides here, whatever the failing status, so a screen can tell a
  // mistyped code from other trouble.
  const kind = answer.body?.error === 'wrong-code' ? 'wrong-code' : 'failed';
  return {kind, message: failureText(answer)};
}

export async function fetchPasswordStatus(
  token: string,
): Promise<'has-password' | 'google-only' | 'failed'> {
  const account = await fetchCurrentAccount(token);
  // An account is always an object, as the schema requires, so a string means 'signed-out' or
  // 'unknown'.
  if (typeof account === 'string') return 'failed';
  // A missing `hasPassword` counts as having no password.
  return account.hasPassword === true ? 'has-password' : 'google-only';
}

export async function changeDisplayName(
  token: string,
  displayName: string,
): Promise<ChangeNameResult> {
  const answer = await apiRequest('/users/me', answerSchema, {
    method: 'PATCH',
    body: {displayName},
    token,
  });
  // Becomes false for another status and null or undefined for a missing user; all of these end as
  // 'failed'.
  const account = answer.status === 200 && answer.body?.user;
  return account ? {kind: 'changed', account} : {kind: 'failed'};
}

/** Only a clear "no" counts as signed out; a backend in trouble knows nothing about the session. */
export async function fetchCurrentAccount(
  token: string,
): Promise<UserAccount | 'signed-out' | 'unknown'> {
  const answer = await apiRequest('/auth/me', answerSchema, {token});
  if (answer.status === 401) return 'signed-out';
  // A 200 without a usable user is 'unknown' too, so it can't be mistaken for a sign-out.
  return (answer.status === 200 && answer.body?.user) || 'unknown';
}

/**
 * Drops the status, so the caller can't tell a refusal from a success.
 */
export async function signOutOnServer(token: string): Promise<void> {
  await apiStatus('/auth/logout', {method: 'POST', token});
}

const failureText = ({status, body}: Answer) => authErrorMessage(status, body?.error);
