import {vi} from 'vitest';
import {addAccount, openSession} from '../../../../backend/accounts/accountState';
import type {Alert} from '../../../../backend/alerts/alertState';
import {answerCall} from '../../../../backend/calls';
import {API} from '../../../../backend/server';
import {createState} from '../../../../backend/state';
import {createRandom} from '../../../../simulation/random';
import {type ConsoleCheckIn, teamForAlert} from '../data/alertData';
import {alertDataFromStaffAlerts, alertsAnswerSchema} from '../data/staffAlerts';
import {teamProgressFor} from '../rules/alertPermissions';
import {closeStateFor} from '../rules/closeRule';
import {alertTeamStart, floorTeamStart} from '../rules/teamPicks';
import {everythingSettled, network, type StaffPhone, type StaffRequest} from './staffPhone';

const STUDENT_PHONE = 'phone of a student';
const FLOORS = ['17', '18'];

/** A colleague at work: a phone, an account, and what they are in the middle of. */
type Colleague = {
  name: string;
  accountId: string;
  isDispatcher: boolean;
  token: string;
  phone: StaffPhone;
  /** Null while they look at the student app. */
  closeConsole: (() => void) | null;
  screens: Map<string, ReturnType<StaffPhone['createAlertActions']>>;
  teamPicker: ReturnType<StaffPhone['createTeamPicker']>;
  floorPicker: ReturnType<StaffPhone['createTeamPicker']>;
  /** What they are saving or closing, and how much had happened when they began. */
  saving: {removedIds: string[]; since: number} | null;
  closing: {checkIn: ConsoleCheckIn | undefined; since: number} | null;
};

/** Plays one made-up emergency on the real console code and backend, and tells what went wrong. */
export async function playStaffSchedule(seed: number, phones: readonly StaffPhone[]) {
  const random = createRandom(seed);
  const backend = createState();
  const problems: string[] = [];
  const steps: string[] = [];
  /** Counts what happened at the backend. */
  let moment = 0;
  const teamChanges: {team: string; by: string; at: number}[] = [];
  const callsForHelp = new Map<string, number>();
  network.requests = [];

  const chance = (share: number) => random.next() < share;
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random.next() * list.length)]!;
  const check = (isRight: boolean, problem: string) => {
    if (!isRight) problems.push(problem);
  };
  const alerts = () => [...backend.alerts.byId.values()];

  for (const id of ['r3', 'r4']) {
    addAccount(backend.accounts, {id, displayName: id, email: `${id}@x.org`, role: 'responder'});
  }
  const colleagues = phones.map((phone, index) =>
    join(phone, ['sample-dispatcher', 'sample-admin', 'sample-responder', 'r3'][index]!),
  );

  const actions: [share: number, name: string, act: () => unknown][] = [
    [50, 'network', moveRequest],
    [5, 'student', studentActs],
    // Nobody waits for them: their requests are answered by later steps.
    [25, 'staff', () => void staffActs(pick(colleagues))],
    [6, 'time passes', () => vi.advanceTimersByTimeAsync(random.next() * 12_000)],
    [1, 'view', () => switchView(pick(colleagues))],
  ];
  const lots = actions.flatMap(action => Array<typeof action>(action[0]).fill(action));

  await studentCalls('POST /alerts');
  for (let left = 50 + Math.floor(random.next() * 250); left > 0 && problems.length === 0; left--) {
    const [, name, act] = pick(lots);
    steps.push(name);
    await act();
    await everythingSettled();
    observe();
  }
  if (problems.length === 0) await recover();
  for (const colleague of colleagues) colleague.closeConsole?.();
  vi.clearAllTimers();
  return {problems, steps};

  function join(phone: StaffPhone, accountId: string): Colleague {
    const {token} = openSession(backend.accounts, backend.clock, accountId);
    phone.saveSessionToken(token).catch(() => {});
    return {
      name: accountId.replace('sample-', ''),
      accountId,
      isDispatcher: backend.accounts.byId.get(accountId)?.role !== 'responder',
      token,
      phone,
      closeConsole: phone.startAlertPolling('dispatcher'),
      screens: new Map(),
      teamPicker: phone.createTeamPicker(phone.saveAlertTeam),
      floorPicker: phone.createTeamPicker(phone.saveFloorTeam),
      saving: null,
      closing: null,
    };
  }

  function switchView(colleague: Colleague) {
    steps.push(`  ${colleague.name}`);
    if (colleague.closeConsole) colleague.closeConsole();
    colleague.closeConsole = colleague.closeConsole
      ? null
      : colleague.phone.startAlertPolling('dispatcher');
  }

  async function studentActs() {
    const open = alerts().filter(({closing}) => closing === null);
    if (open.length === 0 || chance(0.1)) return studentCalls('POST /alerts');
    const {id} = pick(open);
    if (chance(0.5)) return studentCalls(`POST /alerts/${id}/check-in`);
    await studentCalls(`POST /alerts/${id}/still-needs-help`);
    callsForHelp.set(id, moment);
  }

  async function studentCalls(route: string) {
    const [method, path] = route.split(' ') as [string, string];
    steps.push(`  ${route.slice(0, 20)}${route.slice(49)}`);
    const number = alerts().length + 1;
    const report = {
      id: `00000000-0000-4000-8000-${String(number).padStart(12, '0')}`,
      reporterName: null,
      at: [-38.2496, 15.1005],
      floorId: `ORV-${pick(FLOORS)}`,
      positionAccuracy: 5,
      nearestExitNodeId: null,
      raisedAt: new Date().toISOString(),
    };
    const answer = {isSafe: true, evacuation: null};
    const body = {...report, ...answer, urgency: 'red', installId: STUDENT_PHONE};
    moment += 1;
    const {status} = await callBackend(method, path, body, null);
    check(status < 300, `${route} of a student -> ${status}`);
  }

  function staffActs(colleague: Colleague) {
    const {phone, isDispatcher, teamPicker, floorPicker, closeConsole} = colleague;
    const data = phone.currentAlertData();
    if (!closeConsole || data.alerts.length === 0) return;
    for (const picker of [teamPicker, floorPicker]) {
      if (picker.store.getState().teamOf !== null) return pickOn(colleague, picker);
    }
    const {id} = pick(data.alerts);
    const screen = colleague.screens.get(id) ?? phone.createAlertActions(id, colleague.accountId);
    colleague.screens.set(id, screen);
    if (screen.store.getState().closing) return confirmClose(colleague, id, screen);
    const name = `${colleague.name}: ${id.slice(-2)}`;
    const checkIn = data.checkIns.find(({alertId}) => alertId === id);
    const team = teamForAlert(data, id);
    const step = teamProgressFor(data.progress.get(id), team, colleague.accountId);
    if (step) {
      steps.push(`  ${name} ${step}`);
      return twice(() => reportProgress(colleague, id, screen, step));
    }
    if (!isDispatcher || chance(0.2)) {
      steps.push(`  ${name} ask`);
      return twice(() => screen.askSafety());
    }
    const raisedAt = data.alerts.find(alert => alert.id === id)!.raisedAt;
    if (closeStateFor(raisedAt, checkIn, team, Date.now()).reason && chance(0.5)) {
      steps.push(`  ${name} wants to close`);
      screen.openClose(checkIn);
    } else if (chance(0.2)) {
      const levelId = pick(FLOORS);
      steps.push(`  ${colleague.name} opens floor ${levelId}`);
      floorPicker.open(levelId, floorTeamStart(data, levelId));
    } else {
      steps.push(`  ${name} opens the team`);
      teamPicker.open(id, alertTeamStart(data, id, pick(FLOORS)));
    }
  }

  /** A thumb that shakes. */
  function twice(act: () => unknown) {
    act();
    if (chance(0.3)) act();
  }

  function pickOn(colleague: Colleague, picker: Colleague['teamPicker']) {
    const {teamOf, openedIds, pickedIds, isSaving} = picker.store.getState();
    if (isSaving) return;
    if (chance(0.5)) {
      const id = pick(['sample-responder', 'sample-responder-2', 'r3', 'r4']);
      steps.push(`  ${colleague.name} toggles ${id}`);
      return picker.toggle(id);
    }
    if (chance(0.1)) return picker.close();
    steps.push(`  ${colleague.name} saves ${pickedIds} for ${teamOf?.slice(-2)}`);
    const removedIds = openedIds.filter(id => !pickedIds.includes(id));
    colleague.saving = {removedIds, since: moment};
    twice(picker.save);
  }

  async function reportProgress(
    {name, accountId}: Colleague,
    alertId: string,
    screen: ReturnType<StaffPhone['createAlertActions']>,
    step: 'on-way' | 'arrived',
  ) {
    const isMine = screen.store.getState().running === null;
    await screen.reportProgress(step);
    if (!isMine || screen.store.getState().errors.progress !== '') return;
    const member = alertOf(alertId).team.find(candidate => candidate.accountId === accountId);
    const time = step === 'on-way' ? member?.onWayAt : member?.arrivedAt;
    check(!member || Boolean(time) || hasTeamChanged(alertId), `${name}: ${step} got lost`);
  }

  async function confirmClose(
    colleague: Colleague,
    alertId: string,
    screen: ReturnType<StaffPhone['createAlertActions']>,
  ) {
    const {closing, running} = screen.store.getState();
    if (running !== null) return;
    steps.push(`  ${colleague.name} closes ${alertId.slice(-2)}`);
    colleague.closing = {checkIn: closing?.checkIn, since: moment};
    const isClosed = await screen.confirmClose();
    steps.push(`  ${colleague.name}: ${alertId.slice(-2)} ${isClosed ? 'is closed' : 'stays'}`);
    check(!isClosed || alertOf(alertId).closing !== null, 'said "closed" of an open alert');
  }

  /** One request arrives, or its answer does, or either gets lost. */
  async function moveRequest() {
    const waiting = network.requests;
    if (waiting.length === 0) return;
    const [request] = waiting.splice(Math.floor(random.next() * waiting.length), 1);
    const fate = random.next();
    if (fate < 0.1) return request!.fail();
    const answer = await carryOut(request!);
    const arrival = () => request!.answer(answer.status, answer.body);
    if (fate < 0.6) arrival();
    else if (fate < 0.9) setTimeout(arrival, random.next() * 20_000);
    else request!.fail();
  }

  async function carryOut(request: StaffRequest) {
    const {method, path, body, token} = request;
    const colleague = colleagues.find(candidate => candidate.token === token)!;
    const before = teamAt(path);
    // A request that still arrives after it was given up is beyond the phone.
    if (path.endsWith('/close') && !request.isGivenUp) checkClosing(colleague, path.split('/')[3]!);
    if (method !== 'GET') moment += 1;
    const answer = await callBackend(method, path, body, token);
    if (method !== 'GET') steps.push(`  ${colleague.name} ${path.slice(7)} -> ${answer.status}`);
    if (method === 'PUT' && answer.status === 200) checkTeam(colleague, request, before);
    return answer;
  }

  function checkTeam(
    {name, saving}: Colleague,
    {path, isGivenUp}: StaffRequest,
    before: readonly Member[],
  ) {
    const since = saving?.since ?? 0;
    // A save that was given up and still arrives began before whatever was done meanwhile.
    const hasOverlap =
      isGivenUp ||
      teamChanges.some(change => change.team === path && change.by !== name && change.at > since);
    teamChanges.push({team: path, by: isGivenUp ? 'the network' : name, at: moment});
    const after = teamAt(path).map(({id}) => id);
    for (const {id, isLocked} of before.filter(member => !after.includes(member.id))) {
      const isMeant = saving?.removedIds.includes(id) && !isLocked;
      check(isMeant || hasOverlap, `${id} vanished from ${path}: ${name} removed nobody`);
    }
  }

  function checkClosing({name, closing}: Colleague, alertId: string) {
    const {checkIn} = alertOf(alertId);
    const wasKnown = closing?.checkIn?.answeredAt === checkIn?.answeredAt;
    const calledBefore = (callsForHelp.get(alertId) ?? Infinity) <= (closing?.since ?? 0);
    const isAskingForHelp = checkIn?.isSafe === false;
    check(!isAskingForHelp || wasKnown || !calledBefore, `${name} closes on somebody who called`);
  }

  type Member = {id: string; isLocked: boolean};

  function teamAt(path: string): Member[] {
    const id = path.split('/')[path.includes('/floors/') ? 4 : 3]!;
    const floorIds = backend.alerts.floorTeams.get(id) ?? [];
    if (path.includes('/floors/')) return floorIds.map(member => ({id: member, isLocked: false}));
    const team = backend.alerts.byId.get(id)?.team ?? [];
    return team.map(({accountId, fromFloor}) => ({id: accountId, isLocked: fromFloor}));
  }

  function alertOf(alertId: string): Alert {
    return backend.alerts.byId.get(alertId)!;
  }

  function hasTeamChanged(alertId: string) {
    return teamChanges.some(({team}) => team.includes(alertId));
  }

  function observe() {
    for (const {name, phone, closeConsole, token} of colleagues) {
      const isCleared = phone.currentAlertData().alerts.length === 0;
      check(closeConsole !== null || isCleared, `${name} keeps alerts in the student app`);
      const sent = network.requests.filter(
        request => request.token === token && request.method !== 'GET' && !request.isGivenUp,
      );
      const paths = sent.map(({path}) => path);
      check(new Set(paths).size === paths.length, `${name} sent ${paths} twice`);
    }
  }

  /** The network is good again: before long every screen shows what the backend says. */
  async function recover() {
    steps.push('the network recovers');
    for (let polls = 0; polls < 5; polls++) {
      for (let count = 0; network.requests.length > 0; count++) {
        if (count > 500) return check(false, 'the phones never stop asking');
        const request = network.requests.shift()!;
        const {status, body} = await carryOut(request);
        request.answer(status, body);
        await everythingSettled();
      }
      await vi.advanceTimersByTimeAsync(10_000);
      await everythingSettled();
    }
    const [{token}] = colleagues as [Colleague];
    const {body} = await callBackend('GET', '/admin/alerts', undefined, token);
    const truth = alertDataFromStaffAlerts(alertsAnswerSchema.parse(body).alerts);
    for (const {name, phone, closeConsole, screens, teamPicker} of colleagues) {
      const isBusy = [...screens.values()].some(({store}) => store.getState().running !== null);
      check(!isBusy && !teamPicker.store.getState().isSaving, `${name} is locked out`);
      if (!closeConsole) continue;
      const shown = phone.currentAlertData();
      for (const part of ['alerts', 'checkIns', 'incidents'] as const) {
        const isRight = JSON.stringify(shown[part]) === JSON.stringify(truth[part]);
        check(isRight, `${name} sees other ${part} than the backend`);
      }
      const teams = JSON.stringify([...shown.alertTeams]);
      check(teams === JSON.stringify([...truth.alertTeams]), `${name} sees other teams`);
    }
  }

  function callBackend(method: string, path: string, body: unknown, token: string | null) {
    const query = new URLSearchParams();
    const call = {method, path, query, token, body, isTooLarge: false, apiAddress: ''};
    return answerCall(API, backend, call);
  }
}
