import {createStore} from '../platform/storage/keyValueStore';

/** Everything that the app keeps between runs, except who is signed in. */
export const storage = createStore('brookvane');

/** The saved account, and nothing else. */
export const authStorage = createStore('brookvane-auth');
