// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import type {
  OfflinePacks,
  PackListeners,
  PackStatus,
} from '../../platform/storage/offlinePacks.types';
import {downloadCampusPack, hasCampusPack, resumeCampusPack} from './campusPack';
import {useCampusPack} from './useCampusPack';

/**
 * Sizes are reported in bytes but expected in megabytes, so the tests need the same factor as the
 * code.
 */
const MEGABYTE = 2 ** 20;

/** A phone that refuses what it is told to, and reports what the test says. */
const phone = vi.hoisted(() => ({
  pack: null as PackStatus | null,
  refusal: null as string | null,
  created: 0,
  // Does nothing until a download begins and `load` puts its listeners here, so `fail` can be
  // called before the first test.
  report: (_status: PackStatus) => {},
  fail: (_message: string) => {},
}));

// Vitest lifts this above the imports; the factory can use `phone` because `vi.hoisted` has made
// it by then.
vi.mock('../../platform/storage/offlinePacks', () => {
  const obey = () => {
    if (phone.refusal !== null) throw new Error(phone.refusal);
  };
  // Stands for a download that has begun: from here on the test decides when it reports or fails.
  const load = ({onProgress, onError}: PackListeners) => {
    // The pack is stored before the listener hears of it, because the last report makes the hook
    // read the status again.
    phone.report = status => {
      phone.pack = status;
      onProgress(status);
    };
    phone.fail = onError;
  };
  const offlinePacks: OfflinePacks = {
    status: async () => phone.pack,
    async create(_, listeners) {
      obey();
      // Creating over a stored part fails, which forces the code to resume it instead.
      if (phone.pack) throw new Error('already exists');
      phone.created += 1;
      phone.pack = {percentage: 0, completedBytes: 0};
      load(listeners);
    },
    async resume(_, listeners) {
      obey();
      if (!phone.pack) throw new Error('no such pack');
      load(listeners);
    },
    async remove() {
      obey();
      phone.pack = null;
    },
  };
  return {offlinePacks};
});

/**
 * Ten percent are one megabyte: `part(60)` holds 6.
 */
const part = (percentage: number): PackStatus => ({
  percentage,
  completedBytes: (percentage / 10) * MEGABYTE,
});

async function openScreen() {
  const screen = renderHook(useCampusPack).result;
  // Lets the first reading of the status finish, since a download starts its progress from it.
  await act(async () => {});
  return screen;
}

beforeEach(async () => {
  // Ends whatever download the test before left running.
  phone.fail('');
  // Comes after the failure above, which frees the module's listeners; otherwise the next download
  // would only take over the old one.
  Object.assign(phone, {pack: null, refusal: null, created: 0});
});

test('a start without network keeps the part that is there, and the next one goes on', async () => {
  phone.pack = part(60);
  expect(await hasCampusPack()).toBe(true);
  await resumeCampusPack();
  // Ends the first download, so that the second call really resumes instead of finding one under
  // way.
  phone.fail('No connection');
  expect(phone.pack).toEqual(part(60));

  await resumeCampusPack();
  phone.report(part(100));
  // Both starts went through `resume`.
  expect(phone.created).toBe(0);
  expect(phone.pack).toEqual(part(100));
});

test('a failed download leaves a part, and the next one goes on from there', async () => {
  const screen = await openScreen();
  await act(async () => screen.current.download());
  // A plain `act` is enough for a partial report, which only sets state; the end of a download
  // also reads the status and needs an awaited one.
  act(() => phone.report(part(60)));
  expect(screen.current.progress).toEqual({percentage: 60, megabytes: 6});
  await act(async () => phone.fail('No connection'));
  expect(screen.current).toMatchObject({
    progress: null,
    status: {percentage: 60},
    failure: {action: 'download', message: 'No connection'},
  });

  await act(async () => screen.current.download());
  // Nothing has been reported since the restart: the 60 percent come from the status read after
  // the failure.
  expect(screen.current.progress).toEqual({percentage: 60, megabytes: 6});
  await act(async () => phone.report(part(100)));
  expect(phone.created).toBe(1);
  expect(screen.current).toMatchObject({
    progress: null,
    status: {percentage: 100},
    failure: null,
  });
});

test('a phone that refuses says why, and the same can be tried again', async () => {
  const screen = await openScreen();
  phone.refusal = 'Storage is full';
  await act(async () => screen.current.download());
  expect(screen.current).toMatchObject({
    progress: null,
    failure: {action: 'download', message: 'Storage is full'},
  });
  // The refusal left no download behind, so the same call can begin anew.
  phone.refusal = null;
  await act(async () => screen.current.download());
  await act(async () => phone.report(part(100)));

  // A refused deletion leaves the pack, and the status stays at 100.
  phone.refusal = 'The pack is in use';
  await act(() => screen.current.remove());
  expect(screen.current).toMatchObject({
    isDeleting: false,
    status: {percentage: 100},
    failure: {action: 'delete', message: 'The pack is in use'},
  });
  phone.refusal = null;
  await act(() => screen.current.remove());
  expect(screen.current).toMatchObject({status: null, failure: null});
});

test('a screen takes over the download that another one began', async () => {
  const isDoneElsewhere = vi.fn();
  await downloadCampusPack({onDone: isDoneElsewhere});
  const screen = await openScreen();
  // The download is already running, so this changes only who hears of it: `created` stays at 1
  // and the first listener gets no last word.
  await act(async () => screen.current.download());
  await act(async () => phone.report(part(100)));
  expect(phone.created).toBe(1);
  expect(screen.current.status?.percentage).toBe(100);
  expect(isDoneElsewhere).not.toHaveBeenCalled();
});
