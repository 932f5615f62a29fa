import {expect, test} from 'vitest';
import type {LoggedBatch} from '../scanning/scanLog';
import {
  batchesToShare,
  deleteTitle,
  isActionDisabled,
  isEveryBatchTicked,
  keptTicks,
  withToggledTick,
} from './scanLogSelection';

const LOG = ['a', 'b', 'c'].map(id => ({id}) as LoggedBatch);

test('ticked batches are shared in the order of the log, as far as they are still in it', () => {
  const ticked = ['c', 'x', 'a'].reduce(withToggledTick, []);
  expect(keptTicks(LOG, ticked)).toEqual(['c', 'a']);
  expect(batchesToShare(LOG, ticked, true)).toEqual([LOG[0], LOG[2]]);
  expect(batchesToShare(LOG, [], false)).toEqual(LOG);
  expect(isEveryBatchTicked(LOG, withToggledTick(ticked, 'b'))).toBe(true);
  expect(isEveryBatchTicked([], [])).toBe(false);
  expect([1, 3].map(deleteTitle)).toEqual(['Delete 1 batch?', 'Delete 3 batches?']);
});

test.each([
  ['an empty log', 0, false, 0, false, true],
  ['a share under way', 3, true, 2, true, true],
  ['nothing ticked', 3, true, 0, false, true],
  ['something ticked', 3, true, 1, false, false],
  ['no selection', 3, false, 0, false, false],
])('with %s, sharing and deleting are off: %#', (_, count, isSelecting, ticked, isBusy, isOff) =>
  expect(isActionDisabled(count, isSelecting, ticked, isBusy)).toBe(isOff),
);
