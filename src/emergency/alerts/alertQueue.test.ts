import {beforeEach, expect, test, vi} from 'vitest';
import {AUTH_ACCOUNT_ID_KEY, clearSessionToken, saveSessionToken} from '../../base/session';
import {authStorage, storage} from '../../base/stores';
import {DEFAULT_USER_POSITION} from '../../building/destinations';
import {BUILDING_ORIGIN} from '../../building/geometry';
import {credentials} from '../../platform/storage/credentials';
import {startEvacuationTimer} from '../evacuationTimer';
import {updateStoredEmergency} from '../olderLayouts';
import {type AlertEvent, alertEvents, recordAlertEvent} from './alertHistory';
import {
  alertPlace,
  buildAlert,
  clearLastAlertId,
  lastAlertId,
  queuedAlertCount,
  raiseAlert,
  sendQueuedAlerts,
} from './alertQueue';
import {timelineRows} from './alertTexts';
import {reportSafe, reportStillNeedsHelp, sendWhatWaits} from './checkIns';
import {installId} from './ids';
import {knownFloorId} from './knownPlace';

type Answer = number | 'no network';

/** What the backend answers, in turn; the last one stays. */
let answers: Answer[] = [];
const sent: {path: string; body: string; token: string | null}[] = [];

vi.stubGlobal('fetch', async (address: string, {body, headers}: RequestInit) => {
  const token = new Headers(headers).get('Authorization');
  sent.push({path: address.slice(address.indexOf('/alerts')), body: String(body), token});
  const answer = answers.length > 1 ? answers.shift() : answers[0];
  if (typeof answer !== 'number') throw new TypeError('Network request failed');
  return new Response('{}', {status: answer});
});

beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  answers = [201];
  sent.length = 0;
  await signIn('ana');
});

async function signIn(accountId: string | null) {
  if (accountId === null) {
    authStorage.remove(AUTH_ACCOUNT_ID_KEY);
    await clearSessionToken();
  } else {
    authStorage.set(AUTH_ACCOUNT_ID_KEY, accountId);
    await saveSessionToken(`session of ${accountId}`);
  }
}

const kinds = (accountId?: string | null) => alertEvents(accountId).map(({kind}) => kind);
const sentPaths = () => sent.map(({path}) => path.replace(/[0-9a-f-]{36}/, 'ID'));

test('an alert goes out as responders expect it', async () => {
  const alert = buildAlert('orange');
  expect(await raiseAlert(alert)).toBe('sent');
  expect(sent).toEqual([
    {path: '/alerts', token: 'Bearer session of ana', body: JSON.stringify(alert)},
  ]);
  expect(Object.keys(alert).join()).toBe(
    'id,installId,reporterName,urgency,at,floorId,positionAccuracy,nearestExitNodeId,raisedAt',
  );
  expect(alert.id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  expect(alert.installId).toBe(installId());
  expect(kinds()).toEqual(['made', 'delivered']);
  expect(lastAlertId()).toBe(alert.id);
});

test.each([
  ['an exact position', 7.25, 59, 7.25, 'ORV-19'],
  ['an old one', 7.25, 60, 500, null],
  ['a rough one', 812.5, 0, 500, null],
])('%s says how exact it is', (_, accuracy, minutes, sentAccuracy, floorId) => {
  const place = {at: BUILDING_ORIGIN, floorId: 'ORV-19'};
  const savedAt = new Date(Date.now() - minutes * 60_000).toISOString();
  const sentPlace = alertPlace({...place, accuracy, savedAt});
  expect(sentPlace).toEqual({...place, positionAccuracy: sentAccuracy});
  expect(knownFloorId(sentPlace)).toBe(floorId);
});

test('an alert without any position says that its place is a guess', async () => {
  const guess = {at: DEFAULT_USER_POSITION, floorId: 'ORV-1', positionAccuracy: 500};
  expect(alertPlace(null)).toEqual(guess);
  await raiseAlert(buildAlert('red'));
  expect(timelineRows(alertEvents())[0].detail).toBe('Life in danger');
});

test('an alert that fails holds back the later ones', async () => {
  answers = ['no network'];
  for (let i = 0; i < 3; i++) await raiseAlert(buildAlert('yellow'));
  answers = [500];
  sent.length = 0;
  expect(await sendQueuedAlerts()).toBe('queued');
  expect([sent.length, queuedAlertCount()]).toEqual([1, 3]);
});

test.each([400, 403, 404, 409, 410, 413, 415, 422])('a %i is no delivery', async status => {
  answers = [status, 201];
  const first = raiseAlert(buildAlert('red'));
  const second = raiseAlert(buildAlert('red'));
  expect([await first, await second]).toEqual(['refused', 'sent']);
  expect(kinds()).toEqual(['made', 'made', 'refused', 'delivered']);
  expect(storage.contains('emergency.alertQueue')).toBe(false);
});

test('a conflict after an attempt without an answer means that the alert had arrived', async () => {
  answers = ['no network', 409];
  expect(await raiseAlert(buildAlert('red'))).toBe('queued');
  expect(await sendQueuedAlerts()).toBe('sent');
  expect(kinds()).toEqual(['made', 'delivered']);
});

test('a session that has run out keeps nobody from help', async () => {
  answers = [401, 201];
  expect(await raiseAlert(buildAlert('red'))).toBe('sent');
  expect(sent.map(({token}) => token)).toEqual(['Bearer session of ana', null]);
});

test('an alert right after the start brings its session along, unless that takes long', async () => {
  await clearSessionToken();
  const credential = {username: 'session', password: 'session of ana'};
  const read = vi.spyOn(credentials, 'read').mockResolvedValueOnce(credential);
  await raiseAlert(buildAlert('red'));
  await clearSessionToken();
  let letGo = () => {};
  read.mockReturnValueOnce(
    new Promise(resolve => {
      letGo = () => resolve(null);
    }),
  );
  await raiseAlert(buildAlert('red'));
  letGo();
  expect(sent.map(({token}) => token)).toEqual(['Bearer session of ana', null]);
});

test("an alert goes out after a change of account, without the other's session", async () => {
  answers = ['no network'];
  await raiseAlert(buildAlert('red'));
  await signIn('ben');
  answers = [201];
  await sendQueuedAlerts();
  expect(sent[1].token).toBeNull();
  expect([kinds('ana'), kinds('ben')]).toEqual([['made', 'delivered'], []]);
  expect([lastAlertId('ana'), lastAlertId('ben')]).toEqual([expect.any(String), undefined]);
});

test('a phone without free space still sends an alert', async () => {
  const full = vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('no space');
  });
  answers = ['no network', 201];
  expect(await raiseAlert(buildAlert('red'))).toBe('queued');
  expect(await sendQueuedAlerts()).toBe('sent');
  expect(kinds()).toEqual(['made', 'delivered']);
  expect(storage.getAllKeys()).toEqual([]);
  full.mockRestore();
  startEvacuationTimer(new Date());
  expect(storage.getString('emergency.lastAlertId.ana')).toBe(lastAlertId());
});

test('a clock that was set ahead takes nothing from the history of an alert that goes on', () => {
  const record = (alertId: string, kind: AlertEvent['kind'], daysAgo: number) => {
    const at = new Date(Date.now() - daysAgo * 24 * 60 * 60 * 1000).toISOString();
    recordAlertEvent({alertId, kind, at});
  };
  record('over', 'made', 40);
  record('over', 'safe', 40);
  record('open', 'made', 31);
  record('open', 'delivered', 31);
  record('open', 'dispatched', 0);
  expect(kinds()).toEqual(['made', 'delivered', 'dispatched']);
});

test.each(['{', '{}', 'null', '[1, null, {"id": 5}]'])('a queue of %s is empty', async text => {
  storage.set('emergency.alertQueue', text);
  storage.set('emergency.alertHistory.ana', text);
  storage.set('emergency.pendingAnswers', text);
  storage.set('emergency.evacuationTimer', text);
  expect(queuedAlertCount()).toBe(0);
  reportSafe();
  await sendWhatWaits();
  expect(await raiseAlert(buildAlert('red'))).toBe('sent');
  expect(sentPaths()).toEqual(['/alerts']);
});

test('what an earlier version left behind goes out', async () => {
  const alert = buildAlert('red');
  const made = {alertId: alert.id, kind: 'made', at: alert.raisedAt, urgency: 'red'};
  const timer = {startedAt: alert.raisedAt, exitReachedAt: null, exitNodeId: null, safeAt: null};
  storage.set('emergency.alertQueue', JSON.stringify([alert]));
  storage.set('emergency.alertHistory.ana', JSON.stringify([made]));
  storage.set('emergency.lastAlertId', alert.id);
  const answer = {alertId: 'earlier', evacuation: timer};
  storage.set('emergency.pendingSafeCheckIn', JSON.stringify(answer));
  updateStoredEmergency();
  expect(lastAlertId()).toBe(alert.id);
  await sendWhatWaits();
  expect(kinds()).toEqual(expect.arrayContaining(['made', 'delivered', 'safe']));
  expect(sent.map(({body}) => JSON.parse(body))).toEqual(
    expect.arrayContaining([alert, {installId: installId(), isSafe: true, evacuation: timer}]),
  );
  expect(storage.getAllKeys().filter(key => /^emergency\.[a-zA-Z]+$/.test(key))).toEqual([]);
});

test('"I\'m safe" reaches the responders with the way out, however often it takes', async () => {
  const alert = buildAlert('red');
  await raiseAlert(alert);
  startEvacuationTimer(new Date());
  answers = ['no network'];
  reportSafe();
  expect(lastAlertId()).toBeUndefined();
  await sendWhatWaits();
  answers = [401, 429, 503, 200];
  for (let i = 0; i < 5; i++) await sendWhatWaits();
  const {evacuation, ...answer} = JSON.parse(sent.at(-1)!.body);
  expect(answer).toEqual({installId: installId(), isSafe: true});
  expect(evacuation.safeAt).not.toBeNull();
  expect(sent.at(-1)).toMatchObject({path: `/alerts/${alert.id}/check-in`, token: null});
  expect(kinds()).toEqual(['made', 'delivered', 'safe']);
});

test.each([
  ['', false],
  [', and whose last alert was closed', true],
])('nobody looks for somebody safe who called several times%s', async (_, isLastClosed) => {
  const delivered = buildAlert('yellow');
  await raiseAlert(delivered);
  answers = ['no network'];
  for (let i = 0; i < 2; i++) await raiseAlert(buildAlert('red'));
  if (isLastClosed) clearLastAlertId();
  reportSafe();
  answers = [200];
  sent.length = 0;
  for (let i = 0; i < 2; i++) await sendWhatWaits();
  expect(sent.map(({path}) => path)).toContain(`/alerts/${delivered.id}/check-in`);
  expect(sentPaths()).not.toContain('/alerts');
});

test('"I\'m safe" is first about the latest alert, as the signal may not last', async () => {
  await raiseAlert(buildAlert('yellow'));
  const latest = buildAlert('red');
  await raiseAlert(latest);
  sent.length = 0;
  reportSafe();
  await sendWhatWaits();
  expect(sent[0].path).toBe(`/alerts/${latest.id}/check-in`);
});

test('somebody safe does not call again through an answer about a closed alert', async () => {
  answers = ['no network'];
  const alert = buildAlert('yellow');
  await raiseAlert(alert);
  await reportStillNeedsHelp('red');
  answers = [201, 'no network'];
  await sendWhatWaits();
  recordAlertEvent({alertId: alert.id, kind: 'closed', at: alert.raisedAt});
  clearLastAlertId();
  reportSafe();
  answers = [409];
  sent.length = 0;
  for (let i = 0; i < 2; i++) await sendWhatWaits();
  expect(sentPaths()).not.toContain('/alerts');
});

test('answers about two alerts wait side by side', async () => {
  const ids = [];
  for (const urgency of ['red', 'yellow'] as const) {
    answers = [201];
    const alert = buildAlert(urgency);
    await raiseAlert(alert);
    answers = ['no network'];
    reportSafe();
    await sendWhatWaits();
    ids.push(alert.id);
  }
  answers = [200];
  sent.length = 0;
  await sendWhatWaits();
  expect(sent.map(({path}) => path)).toEqual(ids.map(id => `/alerts/${id}/check-in`));
});

test.each<[string, Answer[], string, string[]]>([
  ['the running alert', [200], 'told', ['/alerts/ID/still-needs-help']],
  [
    'a new alert when the old one is over',
    [409, 201],
    'told',
    ['/alerts/ID/still-needs-help', '/alerts'],
  ],
  ['nothing without a network', ['no network'], 'failed', ['/alerts/ID/still-needs-help']],
])('"I still need help" changes %s', async (_, then, outcome, paths) => {
  await raiseAlert(buildAlert('yellow'));
  sent.length = 0;
  answers = then;
  expect(await reportStillNeedsHelp('red')).toBe(outcome);
  expect(sentPaths()).toEqual(paths);
});

test('a queued alert takes the new urgency along', async () => {
  answers = ['no network'];
  await raiseAlert(buildAlert('yellow'));
  expect(await reportStillNeedsHelp('red')).toBe('saved');
  answers = [201];
  await sendWhatWaits();
  expect(JSON.parse(sent[1].body).urgency).toBe('red');
});
