import {browserStorage} from './browserStorage';
import type {Credentials} from './credentials.types';

// A browser has no vault for a page's secrets. Its storage is good enough for the sample accounts
// of a local backend, which is all that the browser build signs in to.
const entries = browserStorage('credentials');

export const credentials: Credentials = {
  async read(service) {
    const text = entries.read(service);
    return text === null ? null : JSON.parse(text);
  },
  async write(service, credential) {
    entries.write(service, JSON.stringify(credential));
  },
  async remove(service) {
    entries.remove(service);
  },
};
