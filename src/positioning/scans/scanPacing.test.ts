import {beforeEach, expect, test} from 'vitest';
import {storage} from '../../base/stores';
import {isScanDue, newScanPacing, type ScanNeed, withNewList, withRefusal} from './scanPacing';

const CYCLE_SECONDS = 5;

beforeEach(() => storage.remove('positioning.areScansRationed'));

/** The seconds at which a phone gives new lists that allows so many in two minutes. */
function listsOf(ration: number, seconds: number, need: (second: number) => ScanNeed) {
  let pacing = newScanPacing();
  const lists: number[] = [];
  for (let second = 0; second < seconds; second += CYCLE_SECONDS) {
    if (!isScanDue(pacing, second * 1000, need(second))) continue;
    const isGiven = lists.filter(time => time > second - 120).length < ration;
    if (isGiven) lists.push(second);
    pacing = isGiven ? withNewList(pacing, second * 1000) : withRefusal(pacing);
  }
  return lists;
}

test('a phone that rations scans is asked evenly once it has refused one', () => {
  expect(listsOf(4, 300, () => 'usual')).toEqual([0, 5, 10, 15, 120, 150, 180, 210, 240, 270]);
  // It remembers: nobody who opens the app in an emergency waits through that gap again.
  expect(listsOf(4, 200, () => 'usual')).toEqual([0, 5, 35, 65, 120, 150, 180]);
});

test('a phone that once rationed scans is soon asked at every cycle when it no longer does', () => {
  storage.set('positioning.areScansRationed', true);
  const lists = listsOf(Number.POSITIVE_INFINITY, 120, () => 'usual');
  expect(lists).toEqual([0, 5, 35, 65, 95, 100, 105, 110, 115]);
});

test('what a ride in a lift saves is there when it ends', () => {
  storage.set('positioning.areScansRationed', true);
  const need = (second: number) => (second < 130 ? 'usual' : second < 190 ? 'none' : 'urgent');
  expect(listsOf(4, 210, need).filter(second => second >= 130)).toEqual([190, 195, 200]);
});
