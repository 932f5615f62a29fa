import {readFileSync} from 'node:fs';
import {type Accuracy, measureStanding, measureWalking} from '../simulation/accuracy';
import {surveyedRadioMaps} from '../simulation/survey';
import {createWorld} from '../simulation/world';
import {createManualClock} from '../simulation/worldClock';
import {distanceInMetres} from '../src/building/geometry';
import {DEFAULT_KNN_SETTINGS} from '../src/positioning/radio-map/estimatePosition';
import {indexRadioMap, knownBssids} from '../src/positioning/radio-map/indexRadioMap';
import {buildFingerprint} from '../src/positioning/radio-map/radioOperations';
import {wifiPositionFix} from '../src/positioning/radio-map/wifiPositionFix';
import {DEFAULT_SCAN_CLEANUP} from '../src/positioning/scans/liveScanCleanup';
import {percentile, printAccuracy} from './accuracyLine';
import {readRecordedScans} from './recordedScans';

const SEEDS = Array.from({length: 12}, (_, i) => `world ${i + 1}`);
const TIMED_MATCHES = 500;

/** Each line names the limits that the figures should stay under. */
export async function printSimulated() {
  // The radio maps come with the worlds; nothing is to be downloaded.
  globalThis.fetch = () => Promise.reject(new Error('The benchmark has no network'));
  printAccuracy('Standing anywhere', 'at most 5 and 13', await overAllWorlds(measureStanding));
  printAccuracy('Walking', 'at most 7 and 14', await overAllWorlds(measureWalking));
  printAccuracy(
    'Walking, 4 scans in 2 min',
    'at most 8 and 17',
    await overAllWorlds(seed => measureWalking(seed, {isScanningRationed: true})),
  );
  printAccuracy(
    'Walking, no steps felt',
    'must miss 7 and 14',
    await overAllWorlds(seed => measureWalking(seed, {areStepsUnfelt: true})),
  );
  await printMatchingTime();
}

/** Places recorded scans on the radio map of a recorded survey. */
export function printRecorded(surveyFile: string, scansFile: string) {
  const survey = readRecordedScans(readFileSync(surveyFile, 'utf8'));
  const points = new Map<string, typeof survey>();
  for (const scan of survey) points.set(scan.pointId, [...(points.get(scan.pointId) ?? []), scan]);
  const radioMap = indexRadioMap(
    [...points.values()].map(scans =>
      buildFingerprint({
        floorId: scans[0].floorId,
        at: scans[0].at,
        surveyedBy: 'recorded',
        scans: scans.map(({readings}) => readings),
      }),
    ),
  );
  const accuracy: Accuracy = {errors: [], rightFloors: []};
  const scans = readRecordedScans(readFileSync(scansFile, 'utf8'));
  for (const {floorId, at, readings} of scans) {
    const fix = wifiPositionFix(readings, radioMap, DEFAULT_KNN_SETTINGS, '');
    if (!fix) continue;
    accuracy.errors.push(distanceInMetres(fix.at, at));
    accuracy.rightFloors.push(fix.floorId === floorId);
  }
  console.log(`${points.size} surveyed points, ${scans.length} scans`);
  console.log(`${accuracy.errors.length} scans gave a position`);
  printAccuracy('Recorded scans', 'one scan each', accuracy);
}

async function overAllWorlds(measure: (seed: string) => Promise<Accuracy>): Promise<Accuracy> {
  const all: Accuracy = {errors: [], rightFloors: []};
  for (const seed of SEEDS) {
    const {errors, rightFloors} = await measure(seed);
    all.errors.push(...errors);
    all.rightFloors.push(...rightFloors);
  }
  return all;
}

async function printMatchingTime() {
  const clock = createManualClock();
  const world = createWorld(SEEDS[0], clock);
  const radioMap = indexRadioMap(surveyedRadioMaps(SEEDS[0]).flatMap(map => map.fingerprints));
  const known = knownBssids(radioMap);
  const listening = world.phone.scanWifi();
  await clock.advance(10_000);
  const scan = (await listening)?.map(({level, ...heard}) => ({...heard, rssi: level})) ?? [];
  const times = Array.from({length: TIMED_MATCHES}, () => {
    const start = performance.now();
    wifiPositionFix(scan, radioMap, DEFAULT_KNN_SETTINGS, '', DEFAULT_SCAN_CLEANUP, known);
    return performance.now() - start;
  });
  const [median, slow] = [0.5, 0.95].map(part => percentile(times, part).toFixed(2));
  console.log(
    `${'Matching one scan'.padEnd(26)} median ${median} ms, 95th percentile ${slow} ms (under 5)`,
  );
}
