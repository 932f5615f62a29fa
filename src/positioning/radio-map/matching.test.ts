import {describe, expect, test} from 'vitest';
import {movedBy, type Position} from '../../building/geometry';
import {DEFAULT_KNN_SETTINGS, estimatePosition} from './estimatePosition';
import type {Fingerprint} from './fingerprint';
import {homeFloorVotes} from './homeFloorVotes';
import {
  allFingerprints,
  fingerprintsHearingScan,
  indexRadioMap,
  knownBssids,
} from './indexRadioMap';
import {type MissingApRule, signalDistance} from './signalDistance';
import {estimateAccuracy, wifiPositionFix} from './wifiPositionFix';

const HERE: Position = [-38.25, 15.1];
const radio = (letter: string) => `a8:17:4f:00:0${letter}:00`;

const heard = (levels: Record<string, number>) =>
  Object.entries(levels).map(([letter, rssi]) => ({
    bssid: radio(letter),
    ssid: 'KVU-Campus',
    rssi,
  }));

const fingerprint = (
  levels: Record<string, number>,
  at = HERE,
  floorId = 'ORV-17',
): Fingerprint => ({
  floorId,
  at,
  vectors: Object.entries(levels).map(([letter, meanRssi]) => ({
    bssid: radio(letter),
    meanRssi,
    stdDev: 0,
    sampleCount: 1,
  })),
  surveyedAt: '',
  surveyedBy: '',
});

const SPOT = {a: -50, b: -60, c: -70};

test.each<[string, Record<string, number>, Record<string, number>, MissingApRule, number | null]>([
  ['the shared access points only', {a: -55, b: -60, c: -70, d: -40}, SPOT, 'heard-at-both', 2.887],
  ['two shared are too few', {a: -50, b: -60}, SPOT, 'heard-at-both', null],
  [
    'two shared are too few even with the missing',
    {a: -50, b: -60},
    SPOT,
    'missing-as-floor',
    null,
  ],
  ['missing from the fingerprint', {...SPOT, d: -70}, SPOT, 'missing-as-floor', 15],
  ['missing from the scan', SPOT, {...SPOT, d: -80}, 'missing-as-floor', 10],
])('the distance of signals: %s', (_, scan, spot, rule, expected) => {
  const distance = signalDistance(heard(scan), fingerprint(spot), rule);
  if (expected === null) expect(distance).toBeNull();
  else expect(distance).toBeCloseTo(expected, 3);
});

describe('the nearest fingerprints', () => {
  const near = fingerprint({a: -51, b: -61, c: -71}, HERE);
  const far = fingerprint({a: -53, b: -63, c: -73}, movedBy(HERE, 90, 10));

  test('weigh by the inverse of their distance', () => {
    const estimate = estimatePosition(heard(SPOT), [far, near], DEFAULT_KNN_SETTINGS);
    expect(estimate?.neighbours.map(({weight}) => weight)).toEqual([0.75, 0.25]);
    expect(estimate && estimateAccuracy(estimate)).toBeCloseTo(4.33, 2);
  });

  test('an exact match stands alone', () => {
    const exact = fingerprint(SPOT, movedBy(HERE, 0, 30));
    const estimate = estimatePosition(heard(SPOT), [near, exact], DEFAULT_KNN_SETTINGS);
    expect(estimate?.at).toEqual(exact.at);
    expect(estimate && estimateAccuracy(estimate)).toBe(1);
  });

  test('of equally near ones the earlier goes first', () => {
    const twins = [near, {...near, surveyedBy: 'later'}];
    const settings = {...DEFAULT_KNN_SETTINGS, nearestPointCount: 1};
    expect(estimatePosition(heard(SPOT), twins, settings)?.neighbours[0].fingerprint).toBe(near);
  });
});

test('access points without a home floor keep their rank in the vote', () => {
  const homeFloors = {[radio('a')]: 'A', [radio('c')]: 'B'};
  expect(homeFloorVotes(heard(SPOT), homeFloors)).toEqual([
    {floorId: 'A', weight: 10 / 18},
    {floorId: 'B', weight: 8 / 18},
  ]);
});

describe('a whole radio map', () => {
  const below = fingerprint({a: -50, b: -55, c: -60}, HERE, 'ORV-17');
  const above = fingerprint({a: -70, b: -75, c: -80, d: -50, e: -52, f: -54}, HERE, 'ORV-18');
  const silent = fingerprint({}, HERE, 'ORV-17');
  const radioMap = indexRadioMap([silent, below, above]);

  test('leaves out spots that heard nothing', () => {
    expect(allFingerprints(radioMap)).toEqual([below, above]);
    expect(knownBssids(radioMap).size).toBe(6);
    expect(fingerprintsHearingScan(radioMap, 'ORV-17', heard({a: -50}))).toEqual([below]);
  });

  test.each([
    [
      'its floor is that of the strongest access points',
      {a: -49, b: -56, c: -60, d: -75},
      'ORV-17',
    ],
    ['the floor above', {a: -70, b: -75, d: -50, e: -52, f: -53}, 'ORV-18'],
    ['strangers only', {x: -50, y: -51, z: -52}, undefined],
    ['a floor but no spot', {d: -50, e: -52}, undefined],
  ])('places a scan: %s', (_, scan, floorId) => {
    const fix = wifiPositionFix(heard(scan), radioMap, DEFAULT_KNN_SETTINGS, 'now');
    expect(fix?.floorId).toBe(floorId);
  });
});
