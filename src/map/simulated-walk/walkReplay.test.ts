/*
 * Checks the replay from its parts to the whole: positions along a path, the direction faced, the
 * choice of scans, and a full walk through the tracker. Some tests use the shipped survey and so
 * depend on its exact content, while others lay out small paths by hand.
 */
import {expect, test} from 'vitest';
import {distanceInMetres, movedBy, type Position} from '../../building/geometry';
import {newTracker, setTrackerMoving} from '../../positioning/tracker/tracker';
import json from './level17Survey.generated.json';
import type {RecordedSurvey} from './recordedSurvey.types';
import {
  alongPath,
  applyWalkEvent,
  orientationForBearing,
  type ReplayPoint,
  replayPoints,
  replayRadioMap,
  walkEvents,
  walkPath,
  walkTimes,
} from './walkReplay';

/**
 * The cast goes through `unknown` because TypeScript reads JSON arrays as plain arrays, not as the
 * tuples of `RecordedSurvey`.
 */
const survey = json as unknown as RecordedSurvey;

test('the walk leads through 24 places in about 118 s, with 24 scans and 116 steps', () => {
  const path = walkPath();
  const events = walkEvents(path, replayPoints(survey));
  const scans = events.filter(({kind}) => kind === 'scan');
  expect(path).toHaveLength(24);
  expect(walkTimes(path).totalSeconds).toBeCloseTo(117.7, 1);
  expect(scans).toHaveLength(24);
  expect(events).toHaveLength(24 + 116);
  // `map` makes a new array, so sorting it leaves the events alone and the comparison really tests
  // their order.
  expect(events.map(({time}) => time)).toEqual(events.map(({time}) => time).sort((a, b) => a - b));
  expect(scans.filter(({isMoving}) => isMoving)).toHaveLength(12);
});

test('the survey holds 310 access points and two full scans in each direction', () => {
  expect(new Set(survey.bssids).size).toBe(310);
  for (const {scans} of survey.points) {
    for (const facing of Object.values(scans))
      expect(facing.map(scan => scan.length)).toEqual([20, 20]);
  }
});

test('the tracker follows the walker', () => {
  const radioMap = replayRadioMap(survey);
  // One tracker for the whole walk, since each estimate builds on the events before.
  const tracker = newTracker(true);
  for (const event of walkEvents(walkPath(), replayPoints(survey))) {
    setTrackerMoving(tracker, event.isMoving);
    const fix = applyWalkEvent(tracker, event, radioMap);
    expect(fix?.floorId).toBe('ORV-17');
    // The fallback only satisfies the types; a missing fix has already failed on the line above.
    expect(distanceInMetres(fix?.at ?? [0, 0], event.truth)).toBeLessThan(10);
  }
});

// The path runs 12 m east and then 12 m north. Facing east near the start repeats the one scan
// 'aE0'; facing north at the corner takes turns between two.
test('scans come from the nearest point, as its surveyor faced that way, in turns', () => {
  const start: Position = [0, 0];
  const corner = movedBy(start, 90, 12);
  const path = [start, corner, movedBy(corner, 0, 12)];
  const scan = (bssid: string) => [
    {bssid, rssi: -50, ssid: '', frequency: 0, at: '', osTimestamp: 0},
  ];
  const point = (pointId: string, at: Position): ReplayPoint => ({
    pointId,
    at,
    scans: {
      N: [scan(`${pointId}N0`), scan(`${pointId}N1`)],
      E: [scan(`${pointId}E0`)],
      S: [],
      W: [],
    },
  });
  // 'b' and 'c' share one place, and the expected scans name only 'b', so the earlier point wins a
  // tie.
  const points = [point('a', start), point('b', corner), point('c', corner)];
  const heard = walkEvents(path, points).flatMap(({readings}) => readings.map(r => r.bssid));
  const inTurns = Array(5).fill(['bN1', 'bN0']).flat();
  expect(heard).toEqual([...Array(4).fill('aE0'), 'bE0', ...inTurns]);
});

test('a path that leads nowhere has no events', () => {
  expect(walkEvents([], replayPoints(survey))).toEqual([]);
});

// Both legs are 10 m long. At 15 m the walker is 5 m up the second leg, facing north; exactly at
// the corner the bearing is still that of the first leg; and 99 m is held to the end at 20 m.
test.each([
  [0, 0, 90],
  [10, 10, 90],
  [15, 15, 0],
  [99, 20, 0],
])('%i m along a bent path', (metres, walked, bearing) => {
  const corner = movedBy([0, 0], 90, 10);
  const {at, bearingDegrees} = alongPath([[0, 0], corner, movedBy(corner, 0, 10)], metres);
  const expected = walked <= 10 ? movedBy([0, 0], 90, walked) : movedBy(corner, 0, walked - 10);
  expect(distanceInMetres(at, expected)).toBeLessThan(0.01);
  expect(bearingDegrees).toBeCloseTo(bearing, 3);
});

// Each direction includes its lower edge and excludes its upper: 44.9 is still north, 45 is east,
// and -45 is north again. Bearings outside one turn wrap round, so 675 less 720 is -45, north.
test.each([
  [44.9, 'N'],
  [45, 'E'],
  [135, 'S'],
  [-135, 'W'],
  [-90, 'W'],
  [-180, 'S'],
  [-45, 'N'],
  [675, 'N'],
] as const)('facing %f°', (bearing, orientation) => {
  expect(orientationForBearing(bearing)).toBe(orientation);
});
