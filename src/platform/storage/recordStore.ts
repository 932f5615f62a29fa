import {createMMKV} from 'react-native-mmkv';
import type {RecordStore} from './recordStore.types';

export function createRecordStore(id: string): RecordStore {
  const file = createMMKV({id});
  return {
    open: async () => {},
    read: name => file.getString(name),
    names: () => file.getAllKeys(),
    write: async (name, text) => file.set(name, text),
    async remove(name) {
      file.remove(name);
    },
  };
}
