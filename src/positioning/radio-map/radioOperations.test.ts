import {expect, test} from 'vitest';
import {
  accessPointIndex,
  accessPointLevels,
  buildFingerprint,
  groupScanByRadio,
  homeFloorsFromLevels,
  isHotspot,
  isRepeatedScan,
  radioId,
} from './radioOperations';

test('all networks of a radio share one key, and the key is its own', () => {
  expect(radioId('A8:17:4F:00:0A:3F')).toBe('a8:17:4f:00:0a:30');
  expect(radioId(radioId('A8:17:4F:00:0A:3F'))).toBe('a8:17:4f:00:0a:30');
});

test.each([
  ['a8:17:4f:00:0a:30', false],
  ['DA:17:4f:00:0a:30', true],
  ['02:17:4f:00:0a:30', true],
  ['01:17:4f:00:0a:30', false],
])('%s is a hotspot: %s', (bssid, expected) => expect(isHotspot(bssid)).toBe(expected));

test('readings of one radio merge by their mean', () => {
  const scan = [
    {bssid: 'a8:00:00:00:00:11', rssi: -60},
    {bssid: 'a8:00:00:00:00:20', rssi: -70},
    {bssid: 'A8:00:00:00:00:12', rssi: -63},
  ];
  expect(groupScanByRadio(scan)).toEqual([
    {bssid: 'a8:00:00:00:00:10', rssi: -61.5},
    {bssid: 'a8:00:00:00:00:20', rssi: -70},
  ]);
});

test.each([
  [
    'the same list in another order',
    [
      ['a', -50],
      ['b', -60],
    ],
    true,
  ],
  [
    'another level',
    [
      ['b', -60],
      ['a', -51],
    ],
    false,
  ],
  [
    'one more access point',
    [
      ['b', -60],
      ['a', -50],
      ['c', -70],
    ],
    false,
  ],
] as [string, [string, number][], boolean][])('a repeated scan: %s', (_, pairs, expected) => {
  const scan = (list: [string, number][]) => list.map(([bssid, rssi]) => ({bssid, rssi}));
  expect(
    isRepeatedScan(
      scan(pairs),
      scan([
        ['b', -60],
        ['a', -50],
      ]),
    ),
  ).toBe(expected);
  expect(isRepeatedScan(scan(pairs), null)).toBe(false);
});

test('a fingerprint counts each radio over the scans that heard it', () => {
  const reading = (bssid: string, rssi: number, at: string) => ({bssid, rssi, at});
  const fingerprint = buildFingerprint({
    floorId: 'ORV-17',
    at: [1, 2],
    surveyedBy: 'Ada',
    scans: [
      [reading('a8:00:00:00:00:11', -60, '2026-01-01'), reading('da:00:00:00:00:00', -30, '')],
      [reading('a8:00:00:00:00:12', -64, '2026-01-02')],
      [reading('a8:00:00:00:00:20', -70, '2026-01-01')],
    ],
  });
  expect(fingerprint).toEqual({
    floorId: 'ORV-17',
    at: [1, 2],
    vectors: [
      {bssid: 'a8:00:00:00:00:10', meanRssi: -62, stdDev: 2, sampleCount: 2},
      {bssid: 'a8:00:00:00:00:20', meanRssi: -70, stdDev: 0, sampleCount: 1},
    ],
    surveyedAt: '2026-01-02',
    surveyedBy: 'Ada',
  });
});

test('a radio is at home where a surveyor heard it best', () => {
  const spot = (meanRssi: number) => ({
    floorId: '',
    at: [0, 0] as [number, number],
    vectors: [{bssid: 'a8:00:00:00:00:10', meanRssi, stdDev: 0, sampleCount: 1}],
    surveyedAt: '',
    surveyedBy: '',
  });
  expect(accessPointIndex([spot(-80), {...spot(0), vectors: []}, spot(-60)])).toEqual({
    'a8:00:00:00:00:10': [0, 2],
  });
  const levelsByFloor = {
    'ORV-17': accessPointLevels([spot(-70), spot(-65)]),
    'ORV-18': accessPointLevels([spot(-80), spot(-60)]),
  };
  expect(homeFloorsFromLevels(levelsByFloor)).toEqual({'a8:00:00:00:00:10': 'ORV-18'});
});

test.each([
  ['by most phones', {}, 0],
  ['by one with a bad antenna', {}, -10],
  ['after standing beside an access point', {beside2GHz: -20, beside5GHz: -24}, 0],
])('one that is faint on every floor has no home, heard %s', (_, beside, by) => {
  const heard = {a: -45, b: -47, c: -50, far: -60, ...beside};
  const levelsByFloor = {
    'ORV-17': better({...heard, between: -75}, by),
    'ORV-18': better({far: -80, between: -90}, by),
  };
  const homeFloors = homeFloorsFromLevels(levelsByFloor);
  expect(Object.keys(homeFloors)).toEqual(Object.keys(heard));
});

test('a floor with hardly any radios is home to each of them', () => {
  expect(homeFloorsFromLevels({'ORV-17': {loud: -40, faint: -80}})).toEqual({
    loud: 'ORV-17',
    faint: 'ORV-17',
  });
});

const better = (levels: Record<string, number>, by: number) =>
  Object.fromEntries(Object.entries(levels).map(([radio, level]) => [radio, level + by]));
