import {useCallback, useSyncExternalStore} from 'react';
import type {KeyValueStore, StoredState, StoredValue, StoredValues} from './keyValueStore.types';
import {createListeners} from './listeners';

/** Adds the readers that redraw on change to a plain store, and values that don't need its space. */
export function reactiveStore(values: StoredValues): KeyValueStore {
  const {subscribe, call: changed} = createListeners();
  const unsaved = new Map<string, StoredValue>();

  const reader =
    <T extends StoredValue>(type: string, readSaved: (key: string) => T | undefined) =>
    (key: string) => {
      const value = unsaved.get(key);
      if (value === undefined) return readSaved(key);
      return typeof value === type ? (value as T) : undefined;
    };

  const store: KeyValueStore = {
    getString: reader('string', values.getString),
    getNumber: reader('number', values.getNumber),
    getBoolean: reader('boolean', values.getBoolean),
    set(key, value) {
      values.set(key, value);
      unsaved.delete(key);
      changed();
    },
    keep(key, value) {
      try {
        store.set(key, value);
      } catch {
        unsaved.set(key, value);
        changed();
      }
    },
    remove(key) {
      unsaved.delete(key);
      values.remove(key);
      changed();
    },
    contains: key => unsaved.has(key) || values.contains(key),
    getAllKeys: () => [...new Set([...values.getAllKeys(), ...unsaved.keys()])],
    useString: key => useStored(store, subscribe, key, store.getString),
    useNumber: key => useStored(store, subscribe, key, store.getNumber),
    useBoolean: key => useStored(store, subscribe, key, store.getBoolean),
  };
  return store;
}

function useStored<T extends StoredValue>(
  {keep, remove}: KeyValueStore,
  subscribe: (listener: () => void) => () => void,
  key: string,
  read: (key: string) => T | undefined,
): StoredState<T> {
  const readNow = () => read(key);
  const value = useSyncExternalStore(subscribe, readNow, readNow);
  const setValue = useCallback(
    (next: T | undefined) => (next === undefined ? remove(key) : keep(key, next)),
    [key, keep, remove],
  );
  return [value, setValue];
}
