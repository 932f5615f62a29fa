import {vi} from 'vitest';
import type {ModelRequest} from './backendModel';

type App = typeof import('../alertQueue') &
  typeof import('../checkIns') &
  typeof import('../alertStatus');

/**
 * The world around the real alert code: a store that outlives the app, a network that delivers
 * when the test says so, and a person who signs in and out.
 */
export const phone = {
  app: {} as App,
  stored: new Map<string, string>(),
  requests: [] as ModelRequest[],
  accountId: null as string | null,
  hasToken: false,
  /** The app dies after so many more writes; nothing that it does later counts. */
  writesLeft: Number.POSITIVE_INFINITY,
};

export const phoneStorage = {
  getString: (key: string) => phone.stored.get(key),
  set: (key: string, text: string) => write(() => phone.stored.set(key, text)),
  remove: (key: string) => write(() => phone.stored.delete(key)),
};

export const phoneSession = {
  currentAccountId: () => phone.accountId,
  currentSessionToken: () => null,
  loadSessionToken: async () => (phone.hasToken ? `session of ${phone.accountId}` : null),
};

function write(change: () => void) {
  if (phone.writesLeft > 0) change();
  phone.writesLeft -= 1;
}

export const isDead = () => phone.writesLeft < 0;

/** Kills the app wherever it is and starts it anew. */
export async function restartApp() {
  phone.writesLeft = -1;
  await everythingSettled();
  vi.clearAllTimers();
  vi.resetModules();
  const modules = [import('../alertQueue'), import('../checkIns'), import('../alertStatus')];
  phone.app = Object.assign({}, ...(await Promise.all<object>(modules)));
  phone.requests = [];
  phone.writesLeft = Number.POSITIVE_INFINITY;
  // As the app does when it starts online.
  phone.app.sendWhatWaits();
  await everythingSettled();
}

export const everythingSettled = () => new Promise<void>(resolve => setImmediate(resolve));

export function phoneFetch(address: string, init: RequestInit): Promise<Response> {
  return new Promise((resolve, reject) => {
    if (isDead()) return;
    phone.requests.push({
      path: address.slice(address.indexOf('/alerts')),
      body: JSON.parse(String(init.body)),
      token: new Headers(init.headers).get('Authorization')?.replace('Bearer ', '') ?? null,
      answer: (status, body = {}) => resolve({status, json: async () => body} as Response),
      fail: () => reject(new TypeError('Network request failed')),
    });
  });
}
