import {currentSessionToken, loadSessionToken} from './session';

/** Right after a cold start the token may still have to be read. Null: nobody is signed in. */
export const findSessionToken = async () => currentSessionToken() ?? (await loadSessionToken());
