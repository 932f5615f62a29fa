import {createMMKV} from 'react-native-mmkv';
import type {KeyValueStore} from './keyValueStore.types';
import {reactiveStore} from './reactiveStore';

export function createStore(id: string): KeyValueStore {
  const file = createMMKV({id});
  return reactiveStore({
    getString: key => file.getString(key),
    getNumber: key => file.getNumber(key),
    getBoolean: key => file.getBoolean(key),
    set: (key, value) => file.set(key, value),
    remove: key => {
      file.remove(key);
    },
    contains: key => file.contains(key),
    getAllKeys: () => file.getAllKeys(),
  });
}
