import type {Position} from '../../../building/geometry';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import type {ConsoleAlert, ConsoleCheckIn, Delivery, Incident} from './alertData';
import {MOCK_RESPONDERS} from './mockTeam';

// A busy moment in the building, for the console of an account without a role. Times are counted
// back from the app's start, so the alerts grow old while it runs.

const STARTED_AT = Date.now();

const secondsAgo = (seconds: number) => new Date(STARTED_AT - seconds * 1000).toISOString();

type AlertSample = [
  userId: string,
  urgency: Urgency,
  floorId: string | null,
  at: Position,
  accuracy: number,
  exitNodeId: string | null,
  raisedSecondsAgo: number,
  delivery: Delivery,
];

const ALERT_SAMPLES: AlertSample[] = [
  ['student-2021-10482', 'red', '18', [-38.249645, 15.100504], 3.2, 'exit-18-stair-a', 120, 'sent'],
  ['student-2022-20917', 'red', '18', [-38.24956, 15.100573], 4.1, 'exit-18-stair-a', 180, 'sent'],
  [
    'student-2020-31150',
    'orange',
    '18',
    [-38.249593, 15.100315],
    5.8,
    'exit-18-stair-b',
    300,
    'sent',
  ],
  [
    'student-2023-40263',
    'yellow',
    '18',
    [-38.249755, 15.100065],
    6.4,
    'exit-18-stair-a',
    420,
    'queued',
  ],
  ['staff-2019-50038', 'red', '20', [-38.24956, 15.100573], 2.9, 'exit-20-stair-b', 60, 'sent'],
  ['student-2022-60771', 'orange', '1', [-38.249696, 15.100445], 4.7, 'exit-1-lobby', 540, 'sent'],
  ['student-2021-70304', 'yellow', '1', [-38.249604, 15.100494], 3.5, 'exit-1-lobby', 720, 'sent'],
  [
    'student-2024-80519',
    'yellow',
    '17',
    [-38.249492, 15.100397],
    7.2,
    'exit-17-stair-a',
    900,
    'failed',
  ],
  ['student-2020-90846', 'orange', null, [-38.24932, 15.10068], 18.5, null, 1080, 'queued'],
];

export const MOCK_ALERTS: ConsoleAlert[] = ALERT_SAMPLES.map(
  ([userId, urgency, floorId, at, accuracy, exitNodeId, raisedSecondsAgo, delivery], index) => ({
    id: `alert-${index + 1}`,
    userId,
    urgency,
    at,
    floorId,
    positionAccuracy: accuracy,
    nearestExitNodeId: exitNodeId,
    raisedAt: secondsAgo(raisedSecondsAgo),
    delivery,
  }),
);

export const MOCK_ALERT_ROOM_LABELS = new Map([
  ['alert-1', 'Room 1804'],
  ['alert-2', 'Room 1811'],
  ['alert-3', 'Lift Lobby'],
  ['alert-4', 'Room 1822'],
  ['alert-5', 'Room 2009'],
  ['alert-6', 'Main Lobby'],
  ['alert-7', 'Registrar'],
  ['alert-8', 'Room 1706'],
  ['alert-9', 'Outside the building'],
]);

const checkIn = (
  alertId: string,
  askedSecondsAgo: number,
  answeredSecondsAgo: number | null = null,
  safe: boolean | null = null,
): ConsoleCheckIn => ({
  alertId,
  askedAt: secondsAgo(askedSecondsAgo),
  answeredAt: answeredSecondsAgo === null ? null : secondsAgo(answeredSecondsAgo),
  safe,
});

export const MOCK_CHECK_INS = [
  checkIn('alert-1', 60),
  checkIn('alert-2', 120, 60, true),
  checkIn('alert-3', 240, 180, true),
  checkIn('alert-5', 60),
  checkIn('alert-6', 480, 360, true),
  checkIn('alert-7', 660, 540, false),
];

const incident = (
  id: string,
  alertId: string,
  dispatchedSecondsAgo: number,
  responderId: string,
  closedSecondsAgo: number | null,
  notes: string,
): Incident => ({
  id,
  alertId,
  dispatched: true,
  dispatchedAt: secondsAgo(dispatchedSecondsAgo),
  responderId,
  responderName: MOCK_RESPONDERS.find(responder => responder.id === responderId)?.name ?? null,
  closedAt: closedSecondsAgo === null ? null : secondsAgo(closedSecondsAgo),
  notes,
});

export const MOCK_INCIDENTS = [
  incident('incident-1', 'alert-1', 360, 'responder-3', null, 'Responder heading to Stair B.'),
  incident('incident-2', 'alert-5', 180, 'responder-1', null, ''),
  incident(
    'incident-3',
    'alert-6',
    540,
    'responder-3',
    240,
    'Reached the lobby, no assistance needed.',
  ),
];

export const MOCK_FLOOR_ASSIGNMENTS = new Map([['1', ['responder-3']]]);
