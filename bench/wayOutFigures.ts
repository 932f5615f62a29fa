import {countFalseFloorChanges, measureFloorLag} from '../simulation/floorTracking';
import {
  type Conditions,
  followGuidance,
  GRACE_SECONDS,
  type GuidedSecond,
  type GuidedWay,
  type Stretch,
} from '../simulation/guidedWay';
import type {RouteState} from '../src/building/routes/routeState';
import type {Route} from '../src/building/routes/routes';
import {percentile} from './accuracyLine';

const SEEDS = Array.from({length: 16}, (_, i) => `world ${i + 1}`);
const SCAN_LIMITS = [
  {name: 'no scan limit', isScanningRationed: false},
  {name: '4 scans in 2 min', isScanningRationed: true},
];
const MINUTES_ON_ONE_FLOOR = 15;

const FLOOR_CHANGES = [
  ['floor 20 to 19', 'ORV-20-CORR-006', 'ORV-19-CORR-030'],
  ['floor 2 to 1', 'ORV-2-STAIR-1', 'ORV-1-CORR-036'],
] as const;

const byFootbridge = (route: RouteState) => route.previewEvacuation('footbridge');
const byGates = (route: RouteState) => route.previewEvacuation('gates');
const toRoom1807 = (route: RouteState) => route.preview('Data Science & Analytics Lab');
const WAYS: [string, string, (route: RouteState) => Route | null, Conditions?][] = [
  ['out from floor 21', 'ORV-21-CORR-006', byFootbridge],
  ['out from floor 18', 'ORV-18-CORR-006', byFootbridge],
  ['  asked for before any position', 'ORV-18-CORR-006', byFootbridge, {isPlaceUnknown: true}],
  ['  all storeys in the radio maps', 'ORV-18-CORR-006', byFootbridge, {areAllStoreysHeard: true}],
  ['  on other stairs than shown', 'ORV-18-CORR-010', byFootbridge, {firstTo: 'ORV-2-STAIR-1'}],
  ['out from floor 18, by the gates', 'ORV-18-CORR-006', byGates],
  ['out from floor 2, by the gates', 'ORV-2-CORR-006', byGates],
  ['by stairs from 17 to Room 1807', 'ORV-17-CORR-006', toRoom1807],
  ['by stairs from 18 to Room 1708', 'ORV-18-CORR-006', route => route.preview('Room 1708')],
  ['by lift from 1 to Room 1708', 'ORV-1-CORR-006', route => route.preview('Room 1708')],
];
const STRETCHES: Stretch[] = ['start floor', 'stairs', 'lift', 'later floors', 'outdoors'];
/** The field lies on the ground, and the footbridge leaves from floor 2. */
const RIGHT_ALERT_FLOORS = ['ORV-1', 'ORV-2'];

export async function printWayOut() {
  // The radio maps come with the worlds; nothing is to be downloaded.
  globalThis.fetch = () => Promise.reject(new Error('The benchmark has no network'));
  await printFalseFloorChanges('', 1);
  await printFalseFloorChanges(', slabs 30 % weaker', 0.7);
  for (const {name, ...troubles} of SCAN_LIMITS) {
    console.log(`\n${SEEDS.length} worlds, ${name}`);
    for (const [change, start, end] of FLOOR_CHANGES) {
      const lags = await inAllWorlds(seed => measureFloorLag(seed, start, end, troubles));
      const [median, worst] = [0.5, 1].map(part => percentile(lags, part));
      console.log(`  ${change.padEnd(32)} floor known after ${median} s, at worst ${worst} s`);
    }
    console.log(`  Wrong instructions, ${GRACE_SECONDS} s of grace at each turn:`);
    for (const [way, start, preview, conditions] of WAYS) {
      const follow = (seed: string) =>
        followGuidance(seed, start, preview, {...troubles, ...conditions});
      printWay(way, await inAllWorlds(follow));
    }
  }
}

async function printFalseFloorChanges(condition: string, slabLossShare: number) {
  const counts = await inAllWorlds(seed =>
    countFalseFloorChanges(seed, 60 * MINUTES_ON_ONE_FLOOR, slabLossShare),
  );
  const changes = counts.reduce((sum, count) => sum + count, 0);
  const hours = (SEEDS.length * MINUTES_ON_ONE_FLOOR) / 60;
  console.log(`False floor changes${condition}: ${changes} in ${hours} hours on one floor`);
}

function printWay(name: string, ways: GuidedWay[]) {
  const seconds = ways.flatMap(way => way.seconds);
  const stretches = STRETCHES.flatMap(stretch => {
    const there = seconds.filter(second => second.stretch === stretch);
    return there.length > 0 ? `${stretch} ${wrongPercent(there)}` : [];
  });
  const worst = Math.max(...ways.map(way => Number.parseFloat(wrongPercent(way.seconds))));
  const count = (isTrue: (way: GuidedWay) => boolean) =>
    `${ways.filter(isTrue).length} of ${ways.length}`;
  const outside = seconds.some(({stretch}) => stretch === 'outdoors')
    ? `; GPS ${count(way => way.isOnGpsAtEnd)}, right alert floor ${count(({alertFloorId}) => RIGHT_ALERT_FLOORS.includes(alertFloorId))}`
    : '';
  console.log(
    `  ${name.padEnd(32)} ${wrongPercent(seconds).padStart(6)} (${stretches.join(', ')}; worst world ${worst} %)${outside}`,
  );
}

function wrongPercent(seconds: GuidedSecond[]): string {
  const wrong = seconds.filter(({isRight}) => !isRight);
  return `${((100 * wrong.length) / seconds.length).toFixed(1)} %`;
}

async function inAllWorlds<T>(measure: (seed: string) => Promise<T>): Promise<T[]> {
  const results: T[] = [];
  for (const seed of SEEDS) results.push(await measure(seed));
  return results;
}
