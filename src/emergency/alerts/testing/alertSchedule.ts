import {vi} from 'vitest';
import {createRandom} from '../../../../simulation/random';
import type {AlertEvent} from '../alertHistory';
import type {AlertRecord} from '../alertRecord';
import type {Urgency} from '../urgencies';
import {createBackendModel, type ModelRequest} from './backendModel';
import {everythingSettled, isDead, phone, restartApp} from './phoneModel';

const ACCOUNTS = ['ana', 'ben', null];
const URGENCIES: Urgency[] = ['red', 'orange', 'yellow'];
const REFUSALS = [400, 403, 404, 409, 410, 413, 415, 422];
const TROUBLES = [401, 408, 429, 500, 502, 503];

/** An alert that the phone has taken, and what the user said about it since. */
type Taken = {
  record: AlertRecord;
  accountId: string | null;
  isSafePressed: boolean;
  /** The phone has taken the "I'm safe" too. */
  isSafe: boolean;
};

/** Plays one made-up emergency to its end on the real alert code, and tells what went wrong. */
export async function playSchedule(seed: number) {
  const random = createRandom(seed);
  const backend = createBackendModel();
  const taken = new Map<string, Taken>();
  /** Alerts of which an attempt got no answer. */
  const unanswered = new Set<string>();
  /** Alerts whose urgency the backend may have changed without the phone knowing. */
  const unclearUrgency = new Set<string>();
  const problems: string[] = [];
  const steps: string[] = [];
  let wasKilledMidWrite = false;

  const chance = (share: number) => random.next() < share;
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random.next() * list.length)];
  const check = (isRight: boolean, problem: string) => {
    if (!isRight) problems.push(problem);
  };

  phone.stored.clear();
  phone.requests = [];
  signIn();

  const actions: [share: number, name: string, act: () => unknown][] = [
    [40, 'network', answerRequest],
    [12, 'raise', raise],
    [8, 'safe', saySafe],
    [8, 'help', askForHelp],
    [8, 'retry', () => void phone.app.sendWhatWaits()],
    [5, 'time out', timeOut],
    [5, 'account', signIn],
    [4, 'poll', () => void phone.app.checkAlertStatus()],
    [3, 'close', closeOne],
    [2, 'restart', restart],
  ];
  const lots = actions.flatMap(action => Array<typeof action>(action[0]).fill(action));

  for (let left = 5 + Math.floor(random.next() * 25); left > 0 && problems.length === 0; left--) {
    const [, name, act] = pick(lots);
    if (chance(0.01)) phone.writesLeft = Math.floor(random.next() * 6);
    steps.push(name);
    await act();
    await everythingSettled();
    if (isDead()) {
      wasKilledMidWrite = true;
      steps.push('killed while storing');
      await restart();
    }
    phone.writesLeft = Number.POSITIVE_INFINITY;
    observe();
  }
  if (problems.length === 0) await recover();
  if (problems.length === 0) checkOutcome();
  return {problems, steps};

  function signIn() {
    phone.accountId = pick(ACCOUNTS);
    phone.hasToken = phone.accountId !== null && chance(0.8);
    steps.push(`  ${phone.accountId}, ${phone.hasToken ? 'with' : 'without'} session`);
  }

  function raise() {
    const record = phone.app.buildAlert(pick(URGENCIES));
    const {accountId} = phone;
    phone.app.raiseAlert(record).then(outcome => {
      steps.push(`  ${record.id.slice(0, 4)} is ${outcome}`);
      check(outcome !== 'sent' || backend.alerts.has(record.id), 'said "sent" of a lost alert');
      check(outcome !== 'refused' || !backend.alerts.has(record.id), 'said "refused" of an alert');
    });
    steps.push(`  ${record.id.slice(0, 4)} ${record.urgency}`);
    observe();
    const owner = taken.get(record.id)?.accountId;
    check(owner === undefined || owner === accountId, 'an alert has the wrong owner');
  }

  function saySafe() {
    const alert = taken.get(phone.app.lastAlertId() ?? '');
    phone.app.reportSafe();
    if (!alert) return;
    alert.isSafePressed = true;
    if (phone.writesLeft >= 0) alert.isSafe = true;
  }

  function askForHelp() {
    const {accountId} = phone;
    const urgency = pick(URGENCIES);
    const alertId = phone.app.lastAlertId();
    const earlier = new Set(taken.keys());
    steps.push(`  ${urgency} for ${alertId?.slice(0, 4)}`);
    phone.app.reportStillNeedsHelp(urgency).then(outcome => {
      steps.push(`  help: ${outcome}`);
      const arrived = [...backend.alerts.keys()].some(
        id => id === alertId || (!earlier.has(id) && taken.get(id)?.accountId === accountId),
      );
      check(outcome !== 'told' || arrived, 'nobody was told that help is needed');
    });
  }

  function closeOne() {
    const open = [...backend.alerts.values()].filter(({isClosed}) => !isClosed);
    if (open.length > 0) pick(open).isClosed = true;
  }

  function answerRequest() {
    if (phone.requests.length === 0) return;
    const [request] = phone.requests.splice(Math.floor(random.next() * phone.requests.length), 1);
    const at = random.next();
    if (at < 0.5) answerAsMeant(request);
    else if (at < 0.75) loseAnswer(request, request.fail);
    else if (at < 0.9) {
      const status = pick(TROUBLES);
      if (chance(0.3)) carryOutUnnoticed(request);
      reply(request, status);
    } else if (request.path === '/alerts' && !backend.alerts.has(request.body.id)) {
      // A conflict would mean that an earlier attempt had arrived.
      const status = pick(REFUSALS);
      reply(request, status === 409 && unanswered.has(request.body.id) ? 400 : status);
    } else answerAsMeant(request);
  }

  function answerAsMeant(request: ModelRequest) {
    const status = backend.carryOut(request);
    if (status === 200 && request.path.endsWith('still-needs-help')) {
      unclearUrgency.delete(request.path.split('/')[2]);
    }
    const isKnown = request.path === '/alerts' && status === 200;
    // Some backends answer an alert that comes again with a conflict.
    reply(request, isKnown && unanswered.has(request.body.id) && chance(0.5) ? 409 : status);
  }

  function reply(request: ModelRequest, status: number) {
    steps.push(`  ${nameOf(request)} -> ${status}`);
    request.answer(status, backend.statusOf(request.path));
  }

  function loseAnswer(request: ModelRequest, end: () => void) {
    const hasArrived = chance(0.5);
    steps.push(`  ${nameOf(request)} ${hasArrived ? 'arrives, unanswered' : 'is lost'}`);
    if (hasArrived) carryOutUnnoticed(request);
    if (request.path === '/alerts') unanswered.add(request.body.id);
    end();
  }

  function carryOutUnnoticed(request: ModelRequest) {
    const status = backend.carryOut(request);
    if (status === 200 && request.path.endsWith('still-needs-help')) {
      unclearUrgency.add(request.path.split('/')[2]);
    }
  }

  function timeOut() {
    for (const request of phone.requests.splice(0)) loseAnswer(request, () => {});
    vi.advanceTimersByTime(10_000);
  }

  async function restart() {
    for (const request of phone.requests.splice(0)) loseAnswer(request, () => {});
    await restartApp();
  }

  /** Notes what the phone has taken, and checks that it tells the truth at this moment. */
  function observe() {
    for (const {accountId, ...record} of stored<AlertRecord & Taken>('emergency.alertQueue')) {
      if (taken.has(record.id)) continue;
      taken.set(record.id, {record, accountId, isSafePressed: false, isSafe: false});
    }
    for (const accountId of ACCOUNTS) {
      for (const {alertId, kind} of historyOf(accountId)) {
        const alert = taken.get(alertId);
        const isThere = backend.alerts.has(alertId);
        check(alert?.accountId === accountId, `${kind} stands in a stranger's history`);
        check(kind !== 'delivered' || isThere, 'shown as sent, but it was not');
        check(kind !== 'refused' || !isThere, 'shown as refused, but it arrived');
        check(kind !== 'safe' || alert?.isSafePressed === true, 'shown as safe unasked');
      }
    }
  }

  /** The network is good again, and the app goes on trying. */
  async function recover() {
    steps.push('the network recovers');
    for (let tries = 0; tries < 5; tries++) {
      phone.app.sendWhatWaits();
      await everythingSettled();
      for (let count = 0; phone.requests.length > 0; count++) {
        if (count > 200) return check(false, 'the phone never stops sending');
        answerAsMeant(phone.requests.shift()!);
        await everythingSettled();
        observe();
      }
    }
  }

  function checkOutcome() {
    for (const key of ['emergency.alertQueue', 'emergency.pendingAnswers']) {
      check(!phone.stored.has(key), `${key} still waits`);
    }
    const arrived = [...backend.alerts.keys()];
    const inOrder = [...taken.keys()].filter(id => backend.alerts.has(id));
    check(arrived.join() === inOrder.join(), 'alerts arrived in another order');
    for (const [id, alert] of taken) checkAlert(id, alert);
    if (!wasKilledMidWrite) for (const accountId of ACCOUNTS) checkLastAlert(accountId);
  }

  function checkAlert(id: string, {record, accountId, isSafePressed, isSafe}: Taken) {
    const name = id.slice(0, 4);
    const events = historyOf(accountId).filter(({alertId}) => alertId === id);
    const has = (kind: AlertEvent['kind']) => events.some(event => event.kind === kind);
    const known = backend.alerts.get(id);
    check(has('made') || !known, `${name} is missing in the history`);
    if (!known) return check(has('refused') || has('safe'), `${name} is lost`);

    check(has('delivered') || isSafePressed, `${name} arrived, but the history doesn't know`);
    check(known.token === null || known.token === `session of ${accountId}`, `${name}: session`);
    for (const field of ['installId', 'at', 'floorId', 'positionAccuracy', 'raisedAt'] as const) {
      check(String(known.record[field]) === String(record[field]), `${name}: ${field} changed`);
    }
    if (known.isClosed) return;
    check(!isSafe || known.isSafe, `${name} is safe, but nobody told the responders`);
    check(isSafePressed || !known.isSafe, `${name} was reported safe by nobody`);
    const urgency = events.findLast(event => event.urgency)?.urgency;
    if (isSafePressed || unclearUrgency.has(id) || wasKilledMidWrite) return;
    check(known.urgency === urgency, `${name} is ${known.urgency}, the phone says ${urgency}`);
  }

  function checkLastAlert(accountId: string | null) {
    const own = [...taken.values()].filter(alert => alert.accountId === accountId);
    const newest = own.at(-1);
    if (!newest || newest.isSafePressed || backend.alerts.get(newest.record.id)?.isClosed) return;
    const last = phone.stored.get(`emergency.lastAlertId.${accountId ?? 'guest'}`);
    check(last === newest.record.id, `the emergency of ${accountId} was ended by another alert`);
  }
}

const stored = <T>(key: string): T[] => JSON.parse(phone.stored.get(key) ?? '[]');

const historyOf = (accountId: string | null) =>
  stored<AlertEvent>(`emergency.alertHistory.${accountId ?? 'guest'}`);

const nameOf = ({path, body}: ModelRequest) =>
  path === '/alerts' ? `alert ${body.id.slice(0, 4)} ${body.urgency}` : path.slice(8);
