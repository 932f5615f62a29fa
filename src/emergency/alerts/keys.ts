import {emergencyStorage} from './emergencyStorage';

/** The key under which an account keeps a value of its own; null: nobody is signed in. */
export const keyForAccount = (baseKey: string, accountId: string | null): string =>
  `${baseKey}.${accountId ?? 'guest'}`;

/** Earlier versions kept one value for the whole phone. It goes to one account, once. */
export function moveSharedValue(baseKey: string, accountId: string | null): void {
  const shared = emergencyStorage.getString(baseKey);
  if (shared === undefined) return;
  const key = keyForAccount(baseKey, accountId);
  if (emergencyStorage.getString(key) === undefined) emergencyStorage.set(key, shared);
  emergencyStorage.remove(baseKey);
}
