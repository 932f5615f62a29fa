import {beforeEach, describe, expect, test} from 'vitest';
import {findFloor} from '../../building/floors';
import {distanceInMetres, movedBy, type Position} from '../../building/geometry';
import {nextFloorChange} from '../../building/routes/floorChange';
import {findRoute} from '../../building/routes/routes';
import {routingGraph} from '../../building/routes/routingGraph';
import type {PositionFix} from '../positionFix';
import {
  changeTrackerFloor,
  isReevaluating,
  newTracker,
  noteBetweenFloors,
  openFloorChange,
  type Tracker,
  trackerEstimate,
  trackGpsFix,
  trackStep,
  trackWifiFix,
} from './tracker';
import {walkablePosition} from './walkablePosition';

// A made-up floor has no rooms, so nothing but the filter moves the estimate.
const FLOOR = 'TEST';
const HERE: Position = [-38.25, 15.1];
const OTHER_FLOOR = 'ORV-18';

const fixAt = (at: Position, accuracy = 4, floorId: string | null = FLOOR): PositionFix => ({
  at,
  floorId,
  source: 'wifi-knn',
  accuracy,
  timestamp: '',
});
const east = (metres: number) => movedBy(HERE, 90, metres);

let tracker: Tracker;
beforeEach(() => {
  tracker = newTracker(true);
});

test('nothing is known before the first fix', () => {
  expect(trackStep(tracker, {lengthMetres: 0.7, headingDegrees: 90, time: 0})).toBeNull();
  expect(tracker.lastStepTime).toBeNull();
  expect(trackWifiFix(tracker, fixAt(HERE, 1.5), 0)?.accuracy).toBe(3);
});

test('a step moves the estimate along its heading and widens its doubt', () => {
  trackWifiFix(tracker, fixAt(HERE), 0);
  const estimate = trackStep(tracker, {lengthMetres: 0.7, headingDegrees: 90, time: 0});
  expect(estimate && distanceInMetres(estimate.at, east(0.7))).toBeLessThan(0.001);
  // 4² m² from the fix, 0.15² along the walk and 0.1² of sway.
  expect(estimate?.accuracy).toBeCloseTo(Math.sqrt(16 + 0.0225 + 0.01), 6);
});

test.each([
  [25, false],
  [25.1, true],
])('ten seconds after a fix, one %d m away is too fast: %s', (metres, isRejected) => {
  // So unsure of itself that only the walking speed can tell.
  trackWifiFix(tracker, fixAt(HERE, 100), 0);
  trackWifiFix(tracker, fixAt(east(metres), 100), 10_000);
  expect(isReevaluating(tracker)).toBe(isRejected);
});

test('the second fix in a row that disagrees starts the estimate anew', () => {
  trackWifiFix(tracker, fixAt(HERE), 0);
  const away = east(60);
  const first = trackWifiFix(tracker, fixAt(away), 1000);
  expect(first && distanceInMetres(first.at, HERE)).toBeLessThan(0.001);
  expect(isReevaluating(tracker)).toBe(true);
  expect(trackWifiFix(tracker, fixAt(away), 2000)?.at).toEqual(away);
  expect(isReevaluating(tracker)).toBe(false);
});

describe('another floor', () => {
  const floorsAfter = (floors: string[]) =>
    floors.map((floor, i) => trackWifiFix(tracker, fixAt(HERE, 4, floor), i * 1000)?.floorId);

  test.each([
    ['five in a row', 'A BBBBB', 'AAAAAB'],
    ['a third floor starts the count again', 'A BBCBBBBB', 'AAAAAAAAB'],
    ['so does the own one', 'A BBBBABBBBB', 'AAAAAAAAAAB'],
  ])('takes %s', (_, floors, expected) => {
    expect(floorsAfter([...floors.replace(' ', '')]).join('')).toBe(expected);
  });

  test('takes one fix after a dead zone near the stairs', () => {
    trackWifiFix(tracker, fixAt(HERE), 0);
    openFloorChange(tracker);
    expect(trackWifiFix(tracker, fixAt(HERE, 4, OTHER_FLOOR), 1000)?.floorId).toBe(OTHER_FLOOR);
  });

  test('takes five again once a fix on the same floor came first', () => {
    trackWifiFix(tracker, fixAt(HERE), 0);
    openFloorChange(tracker);
    trackWifiFix(tracker, fixAt(HERE), 1000);
    expect(trackWifiFix(tracker, fixAt(HERE, 4, OTHER_FLOOR), 2000)?.floorId).toBe(FLOOR);
  });
});

describe('fixes that name their floor clearly', () => {
  const nodeAt = (id: string) => routingGraph.getNode(id)!.data.at;
  const stairsDown = (from: number, to: number) =>
    nextFloorChange(findRoute(routingGraph, `ORV-${from}-STAIR-1`, `ORV-${to}-STAIR-1`, true)!);
  const atStairs = nodeAt('ORV-18-STAIR-1');
  const inCorridor = nodeAt('ORV-18-CORR-006');
  const fixOn = (level: number, at: Position, floorShare: number) =>
    trackWifiFix(tracker, {...fixAt(at, 4, `ORV-${level}`), floorShare}, clock++ * 1000);
  let clock = 0;

  // D is clearly the floor below, d only perhaps.
  test.each([
    ['one beside the stairs', atStairs, 'D', 1],
    ['none that leaves doubts', atStairs, 'ddddD', 5],
    ['two in a row elsewhere', inCorridor, 'DdDD', 4],
  ])('change the floor: %s', (_, at, fixes, changeAt) => {
    fixOn(18, at, 1);
    const floors = [...fixes].map(fix => fixOn(17, at, fix === 'D' ? 0.7 : 0.69)?.floorId);
    expect(floors.indexOf('ORV-17')).toBe(changeAt - 1);
  });

  test('leave the user below where they took the stairs, however far off one scan is', () => {
    fixOn(18, atStairs, 1);
    const below = fixOn(17, movedBy(atStairs, 48, 30), 1);
    expect(below?.floorId).toBe('ORV-17');
    expect(distanceInMetres(below!.at, atStairs)).toBeLessThan(5);
  });

  test('hold on the stairs of a route, and end them no sooner than feet can', () => {
    // Wi-Fi had placed them elsewhere.
    fixOn(18, inCorridor, 1);
    const start = clock * 1000;
    changeTrackerFloor(tracker, stairsDown(18, 17), start);
    fixOn(17, atStairs, 1);
    const stepAt = (time: number) =>
      trackStep(tracker, {lengthMetres: 0.7, headingDegrees: 0, time});
    for (let time = start; time < start + 8000; time += 500) {
      expect(stepAt(time)?.floorId).toBe('ORV-18');
      expect(distanceInMetres(stepAt(time)!.at, atStairs)).toBeLessThan(2);
    }
    expect(stepAt(start + 8500)?.floorId).toBe('ORV-17');
  });

  /** The floor after each step; stairs turn back at every landing, corridors don't. */
  const floorsOfSteps = (count: number, turnAtLandings = 180) =>
    Array.from({length: count}, (_, i) => {
      const headingDegrees = turnAtLandings * (Math.floor(i / 12) % 2);
      clock += 0.5;
      return trackStep(tracker, {lengthMetres: 0.7, headingDegrees, time: clock * 1000})?.floorId;
    });

  test.each([
    ['steps up and down a stairwell lead to the end of its stairs', 18, 17, 180, 'ORV-17'],
    ['steps past the stairs lead to no other floor', 18, 17, 0, 'ORV-18'],
    ['steps alone tell no floor after many storeys', 18, 2, 180, 'ORV-18'],
  ])("aren't always at hand: %s", (_, from, to, turnAtLandings, expected) => {
    fixOn(from, atStairs, 1);
    changeTrackerFloor(tracker, stairsDown(from, to), clock * 1000);
    const floors = floorsOfSteps(500, turnAtLandings);
    expect(floors[20]).toBe('ORV-18');
    expect(floors.at(-1)).toBe(expected);
  });

  test.each([
    ['are waited for up the few stairs in the hall', 'ORV-1-STAIR-A', 'ORV-2-STAIR-A', 'ORV-1'],
    ["aren't waited for down those", 'ORV-2-STAIR-A', 'ORV-1-STAIR-A', 'ORV-1'],
    ["aren't waited for up a whole storey", 'ORV-1-STAIR-1', 'ORV-2-STAIR-1', 'ORV-2'],
  ])('%s', (_, from, to, expected) => {
    const stairs = nextFloorChange(findRoute(routingGraph, from, to, true)!)!;
    fixOn(stairs.fromLevel, stairs.at, 1);
    changeTrackerFloor(tracker, stairs, clock * 1000);
    expect(floorsOfSteps(100).at(-1)).toBe(expected);
  });

  test('are waited for after a scan that heard no mapped floor', () => {
    fixOn(18, atStairs, 1);
    noteBetweenFloors(tracker, clock * 1000);
    changeTrackerFloor(tracker, stairsDown(18, 17), clock * 1000);
    expect(floorsOfSteps(100).at(-1)).toBe('ORV-18');
    fixOn(18, atStairs, 1);
    expect(floorsOfSteps(100).at(-1)).toBe('ORV-17');
  });

  test('tell better than steps who only paces before the stairs', () => {
    fixOn(18, atStairs, 1);
    changeTrackerFloor(tracker, stairsDown(18, 17), clock * 1000);
    floorsOfSteps(30);
    fixOn(18, atStairs, 0.6);
    expect(floorsOfSteps(10).at(-1)).toBe('ORV-18');
    expect(floorsOfSteps(20).at(-1)).toBe('ORV-17');
    changeTrackerFloor(tracker, null, clock * 1000);
    expect(fixOn(18, atStairs, 0.6)?.floorId).toBe('ORV-18');
  });

  test('leave whoever is far from the stairs of their route where they are', () => {
    const farAway = nodeAt('ORV-18-CORR-020');
    fixOn(18, farAway, 1);
    changeTrackerFloor(tracker, stairsDown(18, 17), clock * 1000);
    expect(distanceInMetres(trackerEstimate(tracker, 0)!.at, farAway)).toBeLessThan(1);
  });

  test('of a floor that the stairs pass show that their end is still ahead', () => {
    fixOn(19, atStairs, 1);
    changeTrackerFloor(tracker, stairsDown(19, 17), clock * 1000);
    clock += 20;
    fixOn(18, atStairs, 1);
    fixOn(17, atStairs, 1);
    expect(tracker.floorId).toBe('ORV-18');
    clock += 20;
    expect(fixOn(17, atStairs, 1)?.floorId).toBe('ORV-17');
  });

  test('end the stairs of a route although the clock was set back', () => {
    fixOn(18, atStairs, 1);
    changeTrackerFloor(tracker, stairsDown(18, 17), clock * 1000);
    clock -= 60;
    expect(fixOn(17, atStairs, 1)?.floorId).toBe('ORV-17');
  });
});

test('who came from outdoors is placed by the next Wi-Fi fix, floor and all', () => {
  const outside = movedBy(HERE, 180, 150);
  trackWifiFix(tracker, fixAt(HERE, 4, 'ORV-17'), 0);
  const gps = {...fixAt(outside, 5, 'ORV-1'), source: 'gnss' as const};
  trackGpsFix(tracker, gps, 1000);
  expect(trackGpsFix(tracker, gps, 2000)).toMatchObject({at: outside, source: 'gnss'});
  // Satellites are off now, and the steps still lead over the field.
  const walking = trackStep(tracker, {lengthMetres: 0.7, headingDegrees: 0, time: 3000});
  expect(walking?.source).toBe('gnss');
  expect(walking && distanceInMetres(walking.at, outside)).toBeLessThan(1);
  const back = trackWifiFix(tracker, fixAt(HERE, 4, OTHER_FLOOR), 4000);
  expect(back).toMatchObject({floorId: OTHER_FLOOR, source: 'fused'});
});

test('the estimate can be read without moving time on', () => {
  trackWifiFix(tracker, fixAt(HERE), 0);
  trackerEstimate(tracker, 60_000);
  expect(trackerEstimate(tracker, 0)?.accuracy).toBe(4);
});

test('positions are held inside the building, in whatever room', () => {
  const office = findFloor(17).data.features.find(room => room.properties.category === 'office');
  const inOffice = office?.properties.label_point ?? HERE;
  expect(walkablePosition('ORV-17', inOffice)).toBe(inOffice);
  const outside = movedBy(inOffice, 180, 200);
  const held = walkablePosition('ORV-17', outside);
  expect(distanceInMetres(held, outside)).toBeGreaterThan(50);
  expect(walkablePosition('ORV-5', outside)).toBe(outside);
});
