import {expect, test} from 'vitest';
import type {AccountRole} from '../../../account/roles';
import type {AlertProgress, AlertTeamMember, ConsoleCheckIn} from '../data/alertData';
import {
  canAskSafety,
  canAssignFloors,
  canAssignForAlert,
  canCloseAlerts,
  teamProgressFor,
} from './alertPermissions';
import {
  closeConfirmMessage,
  closeStateFor,
  closeUnlocksLabel,
  hasAskedForHelpSince,
} from './closeRule';
import {canSaveAlertTeam, initialAlertPicks, mergedPicks, togglePick} from './teamPicks';

const DISPATCHING: (AccountRole | null)[] = ['super_admin', 'admin', 'dispatcher'];
const ROLES: (AccountRole | null)[] = [...DISPATCHING, 'responder', 'student', null];

test('each role is offered what it may do', () => {
  const offered = (mayDo: (role: AccountRole | null) => boolean) => ROLES.filter(mayDo);
  expect(offered(role => canAssignForAlert('open', role, false))).toEqual(DISPATCHING);
  expect(offered(role => canAssignFloors(role, false))).toEqual(DISPATCHING);
  expect(offered(role => canCloseAlerts(role, false))).toEqual(DISPATCHING);
  expect(offered(role => canAskSafety('open', undefined, role, false))).toEqual([
    ...DISPATCHING,
    'responder',
  ]);
  // The built-in alerts.
  expect(offered(role => canAssignForAlert('open', role, true))).toEqual(ROLES);
  expect(offered(role => canCloseAlerts(role, true))).toEqual([]);
  expect(offered(role => canAskSafety('open', undefined, role, true))).toEqual([]);
  // A closed alert.
  expect(offered(role => canAssignForAlert('closed', role, true))).toEqual([]);
  expect(offered(role => canAskSafety('closed', undefined, role, false))).toEqual([]);
});

const checkIn = (
  safe: boolean | null,
  answeredAt = safe === null ? null : '2025-03-02T12:00:00Z',
) => ({alertId: 'a', askedAt: '2025-03-02T11:00:00Z', answeredAt, safe}) satisfies ConsoleCheckIn;

test('only those who are not known to be safe are asked', () => {
  const mayAsk = (safe: boolean | null) =>
    canAskSafety('dispatched', checkIn(safe), 'responder', false);
  expect([mayAsk(null), mayAsk(false), mayAsk(true)]).toEqual([true, true, false]);
  expect(canAskSafety(undefined, undefined, 'responder', false)).toBe(false);
});

const member = (id: string, times: Partial<AlertTeamMember> = {}): AlertTeamMember => ({
  id,
  name: id.toUpperCase(),
  initials: '',
  assignedAt: '2025-03-02T10:00:00Z',
  onWayAt: null,
  arrivedAt: null,
  fromFloor: false,
  ...times,
});

test.each<[AlertProgress, Partial<AlertTeamMember>, string | null, string | null]>([
  ['dispatched', {}, 'ana', 'on-way'],
  ['dispatched', {onWayAt: 'then'}, 'ana', 'arrived'],
  ['dispatched', {arrivedAt: 'then'}, 'ana', null],
  ['dispatched', {}, 'ben', null],
  ['dispatched', {}, null, null],
  ['open', {}, 'ana', null],
  ['closed', {}, 'ana', null],
])('on a %s alert with %o, %s reports %s next', (progress, times, accountId, step) =>
  expect(teamProgressFor(progress, [member('ana', times)], accountId)).toBe(step),
);

test('an alert can be closed once its reporter is safe, somebody is there, or three days on', () => {
  const raisedAt = new Date(2025, 2, 2, 14, 7).toISOString();
  const unlock = Date.parse(raisedAt) + 72 * 3_600_000;
  const stateOf = (
    safe: boolean | null,
    arrivals: (string | null)[],
    now = Date.parse(raisedAt),
  ) => {
    const team = arrivals.map((arrivedAt, i) => member('abc'[i]!, {arrivedAt}));
    return closeStateFor(raisedAt, checkIn(safe), team, now);
  };
  const locked = stateOf(null, [null], unlock - 1);
  expect(locked.reason).toBeNull();
  expect(closeUnlocksLabel(locked)).toBe('Close unlocks Mar 5, 2:07 pm');
  expect(closeConfirmMessage(stateOf(null, [], unlock))).toBe('Raised over 3 days ago.');

  const late = '2025-03-02T15:00:00+02:00';
  const early = '2025-03-02T12:59:00Z';
  expect(closeConfirmMessage(stateOf(false, ['some day', late, early]))).toBe('C arrived.');
  expect(stateOf(null, [late, '2025-03-02T13:00:00Z']).arrivedName).toBe('A');
  expect(stateOf(null, ['some day']).reason).toBeNull();
  expect(stateOf(true, [early])).toMatchObject({reason: 'safe', arrivedName: null});
});

test('nobody can tell when an alert of an unreadable time unlocks, but it can be closed', () => {
  const state = closeStateFor('long ago', undefined, [], Date.now());
  expect([state.reason, closeUnlocksLabel(state)]).toEqual([null, null]);
  expect(closeStateFor('long ago', checkIn(true), [], Date.now()).reason).toBe('safe');
});

test('a new call for help counts, an old one does not', () => {
  const help = checkIn(false);
  expect(hasAskedForHelpSince(undefined, help)).toBe(true);
  expect(hasAskedForHelpSince(checkIn(true, 'earlier'), help)).toBe(true);
  expect(hasAskedForHelpSince(help, help)).toBe(false);
  expect(hasAskedForHelpSince(help, checkIn(null))).toBe(false);
});

const ids = (text: string) => [...text];

test.each<[name: string, current: string, opened: string, picks: string, saved: string]>([
  ['a colleague added C', 'abc', 'ab', 'abd', 'abcd'],
  ['a colleague removed A', 'b', 'ab', 'abd', 'bd'],
  ['both removed somebody else', 'a', 'ab', 'b', ''],
  ['both added D', 'abd', 'ab', 'abd', 'abd'],
  ['the prefilled floor team of an alert without a team', '', '', 'ab', 'ab'],
  ['a colleague was first to send somebody', 'c', '', 'ab', 'cab'],
])('%s: nobody gets lost', (_name, current, opened, picks, saved) =>
  expect(mergedPicks(ids(current), ids(opened), ids(picks)).join('')).toBe(saved),
);

test('a team is offered for saving when it has changed and has somebody', () => {
  expect(canSaveAlertTeam(ids('ab'), ids('ba'))).toBe(false);
  expect(canSaveAlertTeam(ids('ab'), [])).toBe(false);
  expect(canSaveAlertTeam([], initialAlertPicks([], ids('ab')))).toBe(true);
  expect(togglePick(togglePick(ids('ab'), 'a'), 'a')).toEqual(ids('ba'));
  expect(mergedPicks(ids('ab'), ids('ab'), [], ids('b'))).toEqual(ids('b'));
});
