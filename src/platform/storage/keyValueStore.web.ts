import {browserStorage} from './browserStorage';
import type {KeyValueStore, StoredValue} from './keyValueStore.types';
import {reactiveStore} from './reactiveStore';

export function createStore(id: string): KeyValueStore {
  const kept = browserStorage(id);

  function read<T extends StoredValue>(key: string, type: string) {
    const text = kept.read(key);
    if (text === null) return undefined;
    const value = parsed(text);
    return typeof value === type ? (value as T) : undefined;
  }

  return reactiveStore({
    getString: key => read<string>(key, 'string'),
    getNumber: key => read<number>(key, 'number'),
    getBoolean: key => read<boolean>(key, 'boolean'),
    set: (key, value) => kept.write(key, JSON.stringify(value)),
    remove: key => kept.remove(key),
    contains: key => kept.read(key) !== null,
    getAllKeys: () => kept.names(),
  });
}

// Anybody can edit a browser's storage by hand; what can't be read counts as not set.
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
