import {afterAll, beforeAll, expect, test, vi} from 'vitest';
import {z} from 'zod';
import type {StoredValues} from '../../platform/storage/keyValueStore.types';
import {playSchedule} from './testing/alertSchedule';
import {phoneCredentials, phoneFetch, phoneStorage, restartApp} from './testing/phoneModel';

// Thousands of emergencies on bad networks, each made up from its seed: alerts, answers, changes of
// account, lost, late and redirected requests, refusals, full phones and restarts in any order. Replay
// one with
//   SEED=123 npx vitest run src/emergency/alerts/alertSchedules.test.ts
const {SEED} = process.env;
const seeds = SEED ? [Number(SEED)] : Array.from({length: 2000}, (_, i) => i);

// Only there to end a hang. On a busy machine even loading the app's modules takes many seconds.
const LIMIT_MILLISECONDS = 300_000;

const mocks = vi.hoisted(() => ({storage: {} as StoredValues, credentials: {}}));
vi.mock('../../platform/storage/keyValueStore', async () => {
  const {reactiveStore} = await import('../../platform/storage/reactiveStore');
  return {createStore: () => reactiveStore(mocks.storage)};
});
vi.mock('../../platform/storage/credentials', () => ({credentials: mocks.credentials}));
vi.mock('../../platform/network/push', () => ({push: {giveUpRegistration: async () => {}}}));
vi.mock('../../platform/system/toast', () => ({toast: {long: () => {}}}));
vi.mock('../../account/googleAccount', () => ({signOutOfGoogle: async () => {}}));
vi.mock('../../positioning/lastKnownPosition', () => ({lastKnownPosition: () => null}));
vi.mock('../../building/destinations', () => ({DEFAULT_USER_POSITION: [1, 2], userLevel: 1}));

beforeAll(async () => {
  // Each restart builds the schemas anew, which isn't worth compiling them.
  z.config({jitless: true});
  Object.assign(mocks.storage, phoneStorage);
  Object.assign(mocks.credentials, phoneCredentials);
  vi.stubGlobal('fetch', phoneFetch);
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date']});
  await restartApp();
}, LIMIT_MILLISECONDS);
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test(
  'no schedule loses, changes, reorders or misreports an alert',
  async () => {
    for (const seed of seeds) {
      const {problems, steps} = await playSchedule(seed);
      const story = `SEED=${seed}\n${steps.join('\n')}`;
      expect(problems, story).toEqual([]);
    }
  },
  LIMIT_MILLISECONDS,
);
