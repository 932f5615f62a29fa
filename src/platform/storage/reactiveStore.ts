import {useCallback, useSyncExternalStore} from 'react';
import type {KeyValueStore, StoredState, StoredValue, StoredValues} from './keyValueStore.types';
import {createListeners} from './listeners';

type ObservedValues = StoredValues & {subscribe(listener: () => void): () => void};

/** Adds the readers that redraw on change to a plain store. */
export function reactiveStore(values: StoredValues): KeyValueStore {
  const observed = observedValues(values);
  return {
    ...observed,
    useString: key => useStored(observed, key, observed.getString),
    useNumber: key => useStored(observed, key, observed.getNumber),
    useBoolean: key => useStored(observed, key, observed.getBoolean),
  };
}

function observedValues(values: StoredValues): ObservedValues {
  const {subscribe, call: changed} = createListeners();
  return {
    ...values,
    set(key, value) {
      values.set(key, value);
      changed();
    },
    remove(key) {
      values.remove(key);
      changed();
    },
    subscribe,
  };
}

function useStored<T extends StoredValue>(
  {subscribe, set, remove}: ObservedValues,
  key: string,
  read: (key: string) => T | undefined,
): StoredState<T> {
  const readNow = () => read(key);
  const value = useSyncExternalStore(subscribe, readNow, readNow);
  const setValue = useCallback(
    (next: T | undefined) => (next === undefined ? remove(key) : set(key, next)),
    [key, set, remove],
  );
  return [value, setValue];
}
