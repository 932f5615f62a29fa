import {expect, test} from 'vitest';
import {distanceInMetres, movedBy} from '../../../building/geometry';
import {ROOM_POIS} from '../../../building/roomDirectory';
import {nameWithoutFloor} from '../../../building/roomLabels';
import {roomLabelFor} from './roomLabelFor';
import {alertDataFromStaffAlerts, alertsAnswerSchema, floorLevelId} from './staffAlerts';

test.each([
  ['ORV-17', '17'],
  ['17', '17'],
  ['TEST', null],
  ['ORV-', null],
  ['ORV-17a', null],
  ['ORV17', null],
  [null, null],
])('the level of floor %s is %s', (floorId, levelId) =>
  expect(floorLevelId(floorId)).toBe(levelId),
);

test('a room reaches 15 m around its centre, and the nearest one counts', () => {
  const rooms = ROOM_POIS.filter(({level}) => level === 18);
  // Far enough from the building for one room to be the nearest of all.
  const corner = rooms.reduce((a, b) => (a.center[0] < b.center[0] ? a : b));
  let reach = 0;
  while (roomLabelFor(movedBy(corner.center, -90, reach + 0.01), '18') !== 'Position only') {
    reach += 0.01;
  }
  const edge = movedBy(corner.center, -90, reach);
  const nearest = rooms.reduce((a, b) =>
    distanceInMetres(edge, b.center) <= distanceInMetres(edge, a.center) ? b : a,
  );
  expect(distanceInMetres(edge, nearest.center)).toBeCloseTo(15, 1);
  expect(roomLabelFor(edge, '18')).toBe(nameWithoutFloor(nearest.name));
  expect(roomLabelFor(corner.center, null)).toBe('Position only');
  expect(roomLabelFor(corner.center, '99')).toBe('Position only');
});

const RAISED = {
  id: 'a',
  urgency: 'orange',
  status: 'open',
  at: ROOM_POIS[0].center,
  floorId: `ORV-${ROOM_POIS[0].level}`,
  positionAccuracy: 5,
  raisedAt: 'long ago',
};

const dataOf = (alert: object) =>
  alertDataFromStaffAlerts(alertsAnswerSchema.parse({alerts: [{...RAISED, ...alert}]}).alerts);

test('an alert with nothing but its own fields is readable', () => {
  const data = dataOf({});
  expect(data.alerts).toMatchObject([{id: 'a', userId: '', delivery: 'sent'}]);
  expect([data.checkIns, data.incidents, data.alertTeams.get('a')]).toEqual([[], [], []]);
  expect(data.reporterNames.get('a')).toBe('No name');
  expect(data.raisedUrgencies.get('a')).toBe('orange');
  for (const map of [data.alertSteps, data.receivedTimes, data.evacuationTimes]) {
    expect(map.size).toBe(0);
  }
});

test('a guessed place names no room, and an unproven name says so', () => {
  const data = dataOf({positionAccuracy: 500, reporter: 'Ana', isReporterSignedIn: false});
  expect(data.roomLabels.get('a')).toBe('Position not known');
  expect(data.reporterNames.get('a')).toBe('Ana (not confirmed)');
  expect(dataOf({reporter: 'Ana'}).reporterNames.get('a')).toBe('Ana');
});

test('an urgency or status of a newer backend keeps no alert from staff', () => {
  const data = dataOf({urgency: 'black', status: 'paused'});
  expect([data.alerts[0].urgency, data.progress.get('a')]).toEqual(['red', 'open']);
});

test('a past that cannot be read hides no alert', () => {
  const data = dataOf({steps: [{at: 'noon'}], evacuation: {startedAt: 'noon'}});
  expect(data.alerts).toHaveLength(1);
});

test.each([
  ['07:00', '10:00', '07:00'],
  ['10:00', '07:00', '07:00'],
])('raised at %s and received at %s, somebody has waited since %s', (raised, received, since) => {
  const at = (time: string) => `2025-03-02T${time}:00Z`;
  const data = dataOf({raisedAt: at(raised), receivedAt: at(received)});
  expect(data.alerts[0].raisedAt).toBe(at(since));
});

test('an answer without its list is no answer', () => {
  expect(alertsAnswerSchema.safeParse({}).success).toBe(false);
});
