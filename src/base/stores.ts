import {createStore} from '../platform/storage/keyValueStore';
import {createRecordStore} from '../platform/storage/recordStore';

/** Everything that the app keeps between runs, except who is signed in. */
export const storage = createStore('brookvane');

/** The saved account, and nothing else. */
export const authStorage = createStore('brookvane-auth');

/** What surveyors recorded: far more than a browser allows the others. */
export const surveyRecords = createRecordStore('brookvane-survey');
