import {describe, expect, test} from 'vitest';
import {BUILDING_ORIGIN} from '../../../building/geometry';
import type {AlertRange} from '../../../routes';
import {
  type AlertData,
  type ConsoleAlert,
  type ConsoleCheckIn,
  type Incident,
  NO_ALERT_DATA,
} from '../data/alertData';
import {getAlertGroups, getLiveAlertStats} from './alertGroups';
import {alertSections, clockBlockTitle, isInRange} from './alertRanges';
import {
  filterFloorAlertRows,
  formatTimeAgo,
  getAlertRow,
  getFloorAlertRows,
  getFloorFilterCounts,
} from './alertRows';
import {closingDayTitle, historyEntries, historySections} from './closedAlerts';

const NOON = new Date(2026, 2, 2, 12).getTime();
const local = (day: number, hour: number, minute = 0) =>
  new Date(2026, 2, day, hour, minute).toISOString();

const anAlert = (fields: Partial<ConsoleAlert> & {id: string}): ConsoleAlert => ({
  userId: '',
  urgency: 'yellow',
  at: BUILDING_ORIGIN,
  floorId: '18',
  positionAccuracy: 3,
  nearestExitNodeId: null,
  raisedAt: local(2, 11),
  delivery: 'sent',
  ...fields,
});

const asked = (alertId: string, answeredAt: string | null = null): ConsoleCheckIn => ({
  alertId,
  askedAt: local(2, 11),
  answeredAt,
  safe: answeredAt === null ? null : true,
});

const closed = (alertId: string, closedAt: string | null): Incident => ({
  id: `incident-${alertId}`,
  alertId,
  dispatched: true,
  dispatchedAt: null,
  responderId: null,
  responderName: null,
  closedAt,
  notes: '',
});

const dataOf = (alerts: ConsoleAlert[], fields: Partial<AlertData> = {}): AlertData => ({
  ...NO_ALERT_DATA,
  alerts,
  ...fields,
});

describe('groups of open alerts', () => {
  test('are made where a floor has several; every other alert stands alone', () => {
    const alerts = [
      anAlert({id: 'outside-1', floorId: null}),
      anAlert({id: 'a', floorId: '18', urgency: 'red'}),
      anAlert({id: 'lone', floorId: '20'}),
      anAlert({id: 'outside-2', floorId: null}),
      anAlert({id: 'b', floorId: '18'}),
      anAlert({id: 'guess', floorId: '18', positionAccuracy: 500}),
      anAlert({id: 'closed', floorId: '20'}),
    ];
    const data = dataOf(alerts, {
      progress: new Map([['closed', 'closed']]),
      checkIns: [asked('a'), asked('b', local(2, 11)), asked('lone'), asked('closed')],
    });
    const {outliers, floors, groupedCount} = getAlertGroups(data, 'today', NOON);
    expect(outliers.map(({reasonLabel, isUnanswered}) => [reasonLabel, isUnanswered])).toEqual([
      ['Outside building', false],
      ['Floor 20, alone', true],
      ['Outside building', false],
      ['Position not known', false],
    ]);
    expect(floors).toEqual([
      {
        floorId: '18',
        alertCount: 2,
        urgencyCounts: {red: 1, orange: 0, yellow: 1},
        unansweredCount: 1,
        team: [],
      },
    ]);
    expect(groupedCount).toBe(2);
    expect(getLiveAlertStats(data)).toMatchObject({activeAlertCount: 6, unansweredCheckInCount: 3});
  });

  test('leave lone alerts in their order, then list those without a known place by urgency', () => {
    const alerts = (['yellow', 'orange', 'red', 'orange'] as const).flatMap((urgency, index) => [
      anAlert({id: `guess ${index}`, floorId: '1', positionAccuracy: 500, urgency}),
      anAlert({id: `outside ${index}`, floorId: null, urgency}),
    ]);
    const {outliers} = getAlertGroups(dataOf(alerts), 'today', NOON);
    expect(outliers.map(({alert}) => alert.id)).toEqual([
      ...[0, 1, 2, 3].map(index => `outside ${index}`),
      ...[2, 1, 3, 0].map(index => `guess ${index}`),
    ]);
  });

  test('lead with floors that nobody looks after, then with the most alerts', () => {
    const floors = {'2': 2, '17': 3, '18': 4, '19': 2, '21': 3};
    const alerts = Object.entries(floors).flatMap(([floorId, count]) =>
      Array.from({length: count}, (_, index) => anAlert({id: `${floorId}-${index}`, floorId})),
    );
    const data = dataOf(alerts, {
      responders: [{id: 'r', name: 'Ana Cruz', initials: 'AC'}],
      floorResponders: new Map([
        ['18', ['r']],
        // Somebody who left doesn't look after a floor.
        ['19', ['gone']],
      ]),
    });
    const order = getAlertGroups(data, 'today', NOON).floors.map(({floorId}) => floorId);
    expect(order).toEqual(['17', '21', '2', '19', '18']);
  });
});

test('the rows of a floor come by urgency, then unanswered, then by the longest wait', () => {
  const data = dataOf(
    [
      anAlert({id: 'gold', urgency: 'yellow', raisedAt: local(1, 9)}),
      anAlert({id: 'red-new', urgency: 'red', raisedAt: local(2, 11)}),
      // The same instant as 10:30 local time would sort differently as text.
      anAlert({id: 'red-old', urgency: 'red', raisedAt: new Date(2026, 2, 2, 10, 30).toString()}),
      anAlert({id: 'red-asked', urgency: 'red', raisedAt: local(2, 11, 30)}),
      anAlert({id: 'elsewhere', urgency: 'red', floorId: '17'}),
    ],
    {checkIns: [asked('red-asked'), asked('gold', local(2, 11))]},
  );
  const rows = getFloorAlertRows(data, '18');
  expect(rows.map(({alert}) => alert.id)).toEqual(['red-asked', 'red-old', 'red-new', 'gold']);
  expect(getFloorFilterCounts(rows)).toEqual({
    all: 4,
    red: 3,
    orange: 0,
    yellow: 1,
    unanswered: 1,
    answered: 1,
  });
  expect(filterFloorAlertRows(rows, 'answered').map(({alert}) => alert.id)).toEqual(['gold']);
});

test.each<[exit: string | null, label: string | null]>([
  ['exit-18-stair-a', 'Stair A'],
  ['exit-1-lobby', 'Lobby'],
  ['exit-1', null],
  [null, null],
])('the exit %s reads %s', (nearestExitNodeId, exitLabel) => {
  const data = dataOf([anAlert({id: 'a', nearestExitNodeId, positionAccuracy: 2.5})]);
  expect(getAlertRow(data, 'a')).toMatchObject({exitLabel, accuracyLabel: '±3 m'});
  expect(getAlertRow(data, 'b')).toBeNull();
});

test.each<[seconds: number, text: string]>([
  [-90, 'just now'],
  [29, 'just now'],
  [30, '1 min'],
  [59 * 60 + 29, '59 min'],
  [60 * 60, '1 h'],
  [125 * 60, '2 h 5 min'],
  [24 * 3600 - 60, '23 h 59 min'],
  [24 * 3600, '1 d'],
  [48 * 3600, '2 d'],
])('an alert of %i seconds ago reads %s', (seconds, text) => {
  expect(formatTimeAgo(new Date(NOON - seconds * 1000).toISOString(), NOON)).toBe(text);
});

test('an alert without a readable time is listed all the same', () => {
  const data = dataOf([anAlert({id: 'a', raisedAt: 'soon'})]);
  const rows = getFloorAlertRows(data, '18');
  expect(formatTimeAgo('soon', NOON)).toBe('');
  expect(getAlertGroups(data, 'today', NOON).outliers).toHaveLength(1);
  expect(alertSections(rows, 'today', NOON)).toEqual([{title: 'Earlier, still open', rows}]);
});

test.each<[raisedAt: string, ranges: AlertRange[]]>([
  [local(2, 0, 1), ['today']],
  [local(1, 23, 59), ['today', 'yesterday']],
  [new Date(2026, 1, 28, 0, 0).toISOString(), ['today', 'twoDaysAgo']],
  [new Date(2026, 1, 27, 23, 59).toISOString(), ['today', 'older']],
])('%s is in %j', (raisedAt, ranges) => {
  const all: AlertRange[] = ['today', 'yesterday', 'twoDaysAgo', 'older'];
  expect(all.filter(range => isInRange(raisedAt, range, NOON))).toEqual(ranges);
});

test.each([
  [0, '12 am – 3 am'],
  [11, '9 am – 12 pm'],
  [12, '12 pm – 3 pm'],
  [23, '9 pm – 12 am'],
])('%i:59 is in the block %s', (hour, title) => {
  expect(clockBlockTitle(local(2, hour, 59))).toBe(title);
});

test('sections hold three hours or a day, the newest first, after what stayed open', () => {
  const rowsAt = (...times: string[]) =>
    times.map((raisedAt, index) => ({alert: {id: String(index), raisedAt}}));
  const titles = (range: AlertRange, times: string[]) =>
    alertSections(rowsAt(...times), range, NOON).map(({title, rows}) => [
      title,
      rows.map(({alert}) => alert.id).join(),
    ]);

  expect(titles('today', [local(2, 7), local(1, 10), local(2, 10), local(2, 11)])).toEqual([
    ['Earlier, still open', '1'],
    ['9 am – 12 pm', '3,2'],
    ['6 am – 9 am', '0'],
  ]);
  const february = (day: number, hour: number) => new Date(2026, 1, day, hour).toISOString();
  expect(titles('older', [february(20, 8), february(25, 8), february(20, 22)])).toEqual([
    ['Feb 25', '1'],
    ['Feb 20', '2,0'],
  ]);
});

test('closed alerts are listed by the day of their closing', () => {
  const data = dataOf(
    [
      anAlert({id: 'open'}),
      anAlert({id: 'yesterday', raisedAt: local(1, 9)}),
      anAlert({id: 'no-closing-time', raisedAt: local(2, 8)}),
      anAlert({id: 'today', raisedAt: local(1, 9)}),
    ],
    {
      progress: new Map([
        ['yesterday', 'closed'],
        ['no-closing-time', 'closed'],
        ['today', 'closed'],
      ]),
      incidents: [
        closed('yesterday', local(1, 10)),
        closed('no-closing-time', null),
        closed('today', local(2, 9, 5)),
      ],
    },
  );
  const sections = historySections(historyEntries(data), NOON);
  expect(sections.map(({title, entries}) => [title, entries.map(entry => entry.alertId)])).toEqual([
    ['Today', ['today', 'no-closing-time']],
    ['Yesterday', ['yesterday']],
  ]);
  expect(sections[0]?.entries[0]?.timeLabel).toBe('9:05 am');
});

test.each([
  [new Date(2026, 1, 28, 23), new Date(2026, 2, 1, 0, 5), 'Yesterday'],
  [new Date(2026, 2, 3, 9), new Date(2026, 2, 5, 9), 'Tue 3 Mar'],
])('an alert closed on %s is listed on %s under %s', (closedAt, now, title) => {
  expect(closingDayTitle(closedAt.toISOString(), now.getTime())).toBe(title);
});
