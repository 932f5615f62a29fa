import {afterEach, expect} from '@jest/globals';

/** What would have closed the app on a phone, and what React finds wrong with it. */
const crashes: unknown[] = [];

globalThis.reportError = error => crashes.push(error);
console.error = (...words) => {
  // The backend and the simulated world answer whenever they like.
  if (!String(words[0]).includes('wrapped in act')) crashes.push(words);
};

afterEach(() => expect(crashes.splice(0)).toEqual([]));
