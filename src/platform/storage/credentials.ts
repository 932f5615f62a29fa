import {deleteItemAsync, getItemAsync, setItemAsync} from 'expo-secure-store';
import type {Credentials} from './credentials.types';

export const credentials: Credentials = {
  async read(service) {
    const text = await getItemAsync(service);
    return text === null ? null : JSON.parse(text);
  },
  write: (service, credential) => setItemAsync(service, JSON.stringify(credential)),
  remove: service => deleteItemAsync(service),
};
