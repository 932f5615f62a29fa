import {beforeEach, expect, test} from 'vitest';
import {storage} from '../../base/stores';
import {isScanDue, newScanPacing, type ScanNeed, withNewList, withRefusal} from './scanPacing';

const CYCLE_SECONDS = 5;
const SCAN_SECONDS = 3;

beforeEach(() => storage.remove('positioning.areScansRationed'));

/** The seconds at which a phone gives new lists that allows so many in two minutes. */
function listsOf(
  ration: number,
  seconds: number,
  need: (second: number) => ScanNeed,
  clockAt = (second: number) => 1000 * second,
) {
  let pacing = newScanPacing();
  const lists: number[] = [];
  for (let second = 0; second < seconds; second += CYCLE_SECONDS) {
    if (!isScanDue(pacing, clockAt(second), need(second))) continue;
    const isGiven = lists.filter(time => time > second - 120).length < ration;
    if (isGiven) lists.push(second);
    if (isGiven) second += SCAN_SECONDS;
    pacing = isGiven ? withNewList(pacing, clockAt(second)) : withRefusal(pacing);
  }
  return lists;
}

test('a phone that rations scans is asked evenly from its first start on', () => {
  expect(listsOf(4, 200, () => 'usual')).toEqual([0, 8, 41, 74, 122, 155, 188]);
});

test('a phone that rations nothing is soon asked at every cycle, and from then on at once', () => {
  const allLists = (seconds: number) => listsOf(Number.POSITIVE_INFINITY, seconds, () => 'usual');
  expect(allLists(130)).toEqual([0, 8, 41, 74, 107, 115, 123]);
  expect(allLists(30)).toEqual([0, 8, 16, 24]);
  // Until it refuses one.
  expect(listsOf(4, 160, () => 'usual')).toEqual([0, 8, 16, 24, 122, 155]);
  expect(listsOf(4, 80, () => 'usual')).toEqual([0, 8, 41, 74]);
});

test('what a ride in a lift saves is there when it ends', () => {
  const need = (second: number) => (second < 130 ? 'usual' : second < 190 ? 'none' : 'urgent');
  expect(listsOf(4, 210, need).filter(second => second >= 130)).toEqual([190, 198, 206]);
});

test.each([-3600, 3600])('a phone clock set by %s seconds delays no scan', change => {
  const clockAt = (second: number) => 1000 * (second < 90 ? second : second + change);
  expect(listsOf(4, 200, () => 'usual', clockAt)).toEqual([0, 8, 41, 74, 122, 155, 188]);
});
