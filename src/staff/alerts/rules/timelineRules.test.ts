import {expect, test} from 'vitest';
import type {AlertTeamMember, ConsoleCheckIn, Incident} from '../data/alertData';
import {type AlertRecords, alertDetailRows, alertDetailStatus} from './adminTimelineRows';
import {alertTeamText, memberProgressDetail} from './teamTexts';

const at = (hour: number, minute: number, second = 0) =>
  new Date(2026, 2, 2, hour, minute, second).toISOString();

const ALERT = {
  floorId: '18',
  positionAccuracy: 3,
  urgency: 'orange',
  raisedAt: at(14, 0),
} as const;

const checkIn = (answeredAt: string | null, safe: boolean | null): ConsoleCheckIn => ({
  alertId: 'a',
  askedAt: at(14, 5),
  answeredAt,
  safe,
});

const incident = (fields: Partial<Incident>): Incident => ({
  id: 'i',
  alertId: 'a',
  dispatched: true,
  dispatchedAt: at(14, 2),
  responderId: null,
  responderName: null,
  closedAt: null,
  notes: '',
  ...fields,
});

const member = (fields: Partial<AlertTeamMember>): AlertTeamMember => ({
  id: 'r',
  name: 'Ana Cruz',
  initials: 'AC',
  assignedAt: at(14, 2),
  onWayAt: null,
  arrivedAt: null,
  fromFloor: false,
  ...fields,
});

/** Each row as "time title: detail". */
const rowTexts = (records: Omit<AlertRecords, 'alert'>, alert: AlertRecords['alert'] = ALERT) =>
  alertDetailRows({alert, ...records}).map(({time, title, detail}) =>
    [time, detail ? `${title}: ${detail}` : title].filter(Boolean).join(' '),
  );

const MADE = '2:00 pm Alert made: Hurt or trapped, Floor 18';

test.each<[name: string, records: Omit<AlertRecords, 'alert'>, rows: string[]]>([
  ['nothing else', {}, [MADE]],
  ['a receipt within a minute', {receivedAt: at(14, 0, 59)}, [MADE]],
  ['a late receipt', {receivedAt: at(14, 1)}, [MADE, '2:01 pm Alert received']],
  [
    'a question without an answer',
    {checkIn: checkIn(null, null)},
    [MADE, "2:05 pm Asked if they're safe", 'Waiting for an answer: No reply from the phone yet.'],
  ],
  [
    'an answer that nobody asked for',
    {checkIn: checkIn(at(14, 5), true)},
    [MADE, "2:05 pm Said they're safe"],
  ],
  [
    'a dispatch before the alert, and its closing',
    {
      checkIn: checkIn(null, null),
      incident: incident({
        dispatchedAt: at(13, 58),
        responderName: 'Ana Cruz',
        dispatchedByName: 'Ben Diaz',
        closedAt: at(15, 0),
        closedByName: 'Ben Diaz',
        notes: 'All well.',
      }),
    },
    [
      '1:58 pm Responders dispatched: Ana Cruz, sent by Ben Diaz',
      MADE,
      "2:05 pm Asked if they're safe",
      '3:00 pm Incident closed: By Ben Diaz: All well.',
    ],
  ],
  [
    'steps, which say more than the check-in and the dispatch',
    {
      checkIn: checkIn(at(14, 6), false),
      incident: incident({closedAt: at(15, 0), closedAutomatically: true, notes: 'x'}),
      steps: [
        {kind: 'asked', at: at(14, 5), actorName: 'Ben Diaz'},
        {kind: 'assigned', at: at(14, 2), responderName: 'Ana Cruz', fromFloor: true},
        {kind: 'still-needs-help', at: at(14, 6), urgency: 'red'},
        {kind: 'on-way', at: at(14, 7)},
      ],
    },
    [
      MADE,
      '2:02 pm Ana Cruz assigned: Floor team',
      "2:05 pm Asked if they're safe: By Ben Diaz",
      '2:06 pm Said they still need help: Life in danger',
      '2:07 pm A responder is on the way',
      '3:00 pm Incident closed: Closed automatically',
    ],
  ],
])('the timeline tells %s', (_, records, rows) => {
  expect(rowTexts(records)).toEqual(rows);
});

test.each([
  ['outside', {...ALERT, floorId: null}],
  ['that is a guess', {...ALERT, positionAccuracy: 500}],
])('the first row keeps the urgency that was chosen, and names no floor %s', (_, alert) => {
  expect(rowTexts({raisedUrgency: 'yellow'}, alert)).toEqual(['2:00 pm Alert made: Need help']);
});

test.each<[title: string, ...Parameters<typeof alertDetailStatus>]>([
  ['Alert open', null, null],
  ['Incident closed', checkIn(null, null), incident({closedAt: at(15, 0)})],
  ['No answer to the check-in', checkIn(null, null), null, [member({arrivedAt: at(14, 9)})]],
  ['Still needs help', checkIn(at(14, 6), false), incident({})],
  ['Responder arrived', null, incident({}), [member({onWayAt: at(14, 8), arrivedAt: at(14, 9)})]],
  ['Responders on the way', null, incident({}), [member({onWayAt: at(14, 8)})]],
  ['Responders assigned', checkIn(at(14, 6), true), incident({})],
  ["Says they're safe", checkIn(at(14, 6), true), null],
])('an alert is headed "%s"', (title, ...records) => {
  expect(alertDetailStatus(...records)).toEqual({title});
});

test.each<[Partial<AlertTeamMember>[], string | null, string | null]>([
  [[], 'No one assigned yet', null],
  [[{}], 'Ana Cruz', 'Assigned 2:02 pm'],
  [[{assignedAt: at(14, 9)}, {assignedAt: at(14, 4)}], null, 'Assigned 2:04 pm'],
  [
    [{onWayAt: at(14, 8)}, {onWayAt: at(14, 8), arrivedAt: at(14, 9)}, {}],
    null,
    '1 arrived, 1 on the way',
  ],
])('a team of %j is summed up', (team, title, detail) => {
  expect(alertTeamText(team.map(member), false)).toEqual({title, detail});
});

test('a member from the floor team tells when they set out and arrived', () => {
  const team = member({fromFloor: true, onWayAt: at(14, 8), arrivedAt: at(14, 9)});
  expect(memberProgressDetail(team)).toBe(
    'Floor team, assigned 2:02 pm, on the way 2:08 pm, arrived 2:09 pm',
  );
});
