import {createMMKV} from 'react-native-mmkv';
import {createListeners} from './listeners';
import type {RecordStore} from './recordStore.types';

export function createRecordStore(id: string): RecordStore {
  const file = createMMKV({id});
  const listeners = createListeners();
  return {
    open: async () => {},
    read: name => file.getString(name),
    names: () => file.getAllKeys(),
    async write(name, text) {
      file.set(name, text);
      listeners.call();
    },
    async remove(...names) {
      for (const name of names) file.remove(name);
      listeners.call();
    },
    subscribe: listeners.subscribe,
  };
}
