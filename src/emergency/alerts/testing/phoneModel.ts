import {vi} from 'vitest';
import type {ModelRequest} from './backendModel';

const appModules = () =>
  Promise.all([
    import('../alertQueue'),
    import('../checkIns'),
    import('../alertStatus'),
    import('../alertHistory'),
    import('../alertTexts'),
    import('../queuedAlerts'),
    import('../emergencyStorage'),
    import('../emergencyRequest'),
    import('../../../account/accountSession'),
    import('../../../account/savedAccount'),
    import('../../../base/session'),
  ]);

type Merged<T> = T extends [infer First, ...infer Rest] ? First & Merged<Rest> : unknown;
type App = Merged<Awaited<ReturnType<typeof appModules>>>;

/**
 * The world around the real alert code: stores that outlive the app, and a network that delivers
 * when the test says so.
 */
export const phone = {
  app: {} as App,
  stored: new Map<string, unknown>(),
  /** Where the session token lies. */
  vault: new Map<string, unknown>(),
  requests: [] as ModelRequest[],
  /** The app dies after so many more writes; nothing that it does later counts. */
  writesLeft: Number.POSITIVE_INFINITY,
  /** A phone that runs out of space refuses longer texts. */
  longestText: Number.POSITIVE_INFINITY,
  /** Where it did so since the app was started. */
  refusedKeys: new Set<string>(),
};

const read = (key: string) => phone.stored.get(key);

export const phoneStorage = {
  getString: read,
  getBoolean: read,
  set(key: string, value: string | boolean) {
    if (String(value).length > phone.longestText) {
      phone.refusedKeys.add(key);
      throw new Error('no space');
    }
    write(() => phone.stored.set(key, value));
  },
  remove: (key: string) => write(() => phone.stored.delete(key)),
};

export const phoneCredentials = {
  async read(service: string) {
    await nextTurn();
    return phone.vault.get(service) ?? null;
  },
  async write(service: string, credential: unknown) {
    await nextTurn();
    write(() => phone.vault.set(service, credential));
  },
  async remove(service: string) {
    await nextTurn();
    write(() => phone.vault.delete(service));
  },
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
  phone.app = Object.assign({}, ...(await appModules()));
  phone.requests = [];
  phone.writesLeft = Number.POSITIVE_INFINITY;
  phone.refusedKeys.clear();
  // As the app does when it starts online.
  phone.app.sendWhatWaits();
  await everythingSettled();
}

const nextTurn = () => new Promise<void>(resolve => setImmediate(resolve));

export async function everythingSettled() {
  for (let turns = 0; turns < 4; turns++) await nextTurn();
}

export function phoneFetch(address: string, init: RequestInit): Promise<Response> {
  return new Promise((resolve, reject) => {
    const fail = () => reject(new TypeError('Network request failed'));
    if (isDead()) return;
    if (!address.includes('/alerts')) return fail();
    phone.requests.push({
      path: address.slice(address.indexOf('/alerts')),
      body: JSON.parse(String(init.body)),
      token: new Headers(init.headers).get('Authorization')?.replace('Bearer ', '') ?? null,
      answer: (status, body = {}, redirected = false) =>
        resolve(
          Object.defineProperty(Response.json(body, {status}), 'redirected', {value: redirected}),
        ),
      fail,
    });
  });
}
