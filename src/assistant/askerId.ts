import {keyForAccount} from '../base/keyForAccount';
import {currentAccountId} from '../base/session';
import {storage} from '../base/stores';
import {installId} from '../emergency/alerts/ids';
import {randomUuid} from '../platform/system/randomUuid';

const made = new Map<string, string>();

/** Names who asks, without naming the account: each keeps one id of its own on this phone. */
export function askerId(): string {
  const accountId = currentAccountId();
  if (accountId === null) return installId();
  const key = keyForAccount('assistant.askerId', accountId);
  const known = storage.getString(key) ?? made.get(key);
  if (known) return known;
  const id = randomUuid();
  made.set(key, id);
  try {
    storage.set(key, id);
  } catch {
    // A full phone keeps it until the app is closed.
  }
  return id;
}
