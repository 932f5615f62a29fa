import {credentials} from '../platform/storage/credentials';
import {authStorage} from './stores';

const SERVICE = 'brookvane-session';

export const AUTH_ACCOUNT_ID_KEY = 'brookvane.auth.accountId';

export const currentAccountId = () => authStorage.getString(AUTH_ACCOUNT_ID_KEY) ?? null;

let sessionToken: string | null = null;
let tokenChanges = 0;
let generation = 0;
let lastAccess: Promise<unknown> = Promise.resolve();

/**
 * Counts sign-ins and sign-outs. Whoever waits for an answer notes the number before, and drops
 * the answer when the number has changed: it belongs to a session that is over.
 */
export const sessionGeneration = () => generation;

export function beginSessionGeneration() {
  generation += 1;
  return generation;
}

/** The session token, once it has been read; callers that get null ask `loadSessionToken`. */
export const currentSessionToken = () => sessionToken;

export async function loadSessionToken(): Promise<string | null> {
  const changesBefore = tokenChanges;
  const saved = await inTurn(() => credentials.read(SERVICE)).catch(() => null);
  // A sign-in or sign-out meanwhile knows better than what was read.
  if (tokenChanges === changesBefore) sessionToken = saved?.password ?? null;
  return sessionToken;
}

/** Rejects when the phone can't store the token; the token is in use until then and after. */
export async function saveSessionToken(token: string) {
  setToken(token);
  await inTurn(() => credentials.write(SERVICE, {username: 'session', password: token}));
}

/** The token is out of use at once; its stored copy goes as soon as the phone lets it. */
export async function clearSessionToken() {
  setToken(null);
  await inTurn(() => credentials.remove(SERVICE)).catch(() => {});
}

function setToken(token: string | null) {
  sessionToken = token;
  tokenChanges += 1;
}

// A removal that overtook a slow write would bring a signed-out session back at the next start.
function inTurn<T>(access: () => Promise<T>): Promise<T> {
  const result = lastAccess.then(access, access);
  lastAccess = result;
  return result;
}
