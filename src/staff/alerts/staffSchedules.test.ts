import {afterAll, beforeAll, expect, test, vi} from 'vitest';
import {z} from 'zod';
import {createStaffPhone, type StaffPhone, staffFetch} from './testing/staffPhone';
import {playStaffSchedule} from './testing/staffSchedule';

// Hundreds of emergencies with several staff at work, each made up from its seed: teams, questions,
// closings and calls for help overlap, while answers are late, lost or out of order. Replay one with
//   SEED=123 npx vitest run src/staff/alerts/staffSchedules.test.ts
const {SEED} = process.env;
const seeds = SEED ? [Number(SEED)] : Array.from({length: 400}, (_, i) => i);

// Only there to end a hang.
const LIMIT_MILLISECONDS = 60_000;

const phones: StaffPhone[] = [];

beforeAll(async () => {
  z.config({jitless: true});
  vi.stubGlobal('fetch', staffFetch);
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date']});
  for (let count = 0; count < 4; count++) phones.push(await createStaffPhone());
}, LIMIT_MILLISECONDS);
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test(
  'whatever overlaps, nobody vanishes from a team and no screen ends on something untrue',
  async () => {
    for (const seed of seeds) {
      const {problems, steps} = await playStaffSchedule(seed, phones);
      expect(problems, `SEED=${seed}\n${steps.join('\n')}`).toEqual([]);
    }
  },
  LIMIT_MILLISECONDS,
);
