import {vi} from 'vitest';
import {createRandom} from '../../../../simulation/random';
import type {Urgency} from '../urgencies';
import {ACCOUNTS, createAlertChecks, isAllOnDisk} from './alertChecks';
import {createBackendModel, type ModelRequest} from './backendModel';
import {everythingSettled, isDead, phone, restartApp} from './phoneModel';

const URGENCIES: Urgency[] = ['red', 'orange', 'yellow'];
const REFUSALS = [400, 403, 404, 409, 410, 413, 415, 422];
const TROUBLES = [401, 408, 429, 500, 502, 503];
/** With these the request may have come further than the gateway that answers. */
const GATEWAY_TROUBLES = [408, 500, 502, 503];
/** From a phone that stores next to nothing to one that only has no room for a long history. */
const LONGEST_TEXTS = [50, 400, 800, 1500];

/** A request that was given up may still reach the backend for so long. */
const LATE_MILLISECONDS = 60_000;

/** Their writes belong together, so it's worth ending the app between them more often. */
const FRAGILE_STEPS = ['safe', 'account'];

/** Plays one made-up emergency to its end on the real alert code, and tells what went wrong. */
export async function playSchedule(seed: number) {
  const random = createRandom(seed);
  const backend = createBackendModel();
  const checks = createAlertChecks(backend);
  const {taken, problems, check, observe} = checks;
  /** Alerts of which an attempt left open whether it arrived. */
  const unanswered = new Set<string>();
  /** What the phone gave up, but is still under way. */
  let lateRequests: {request: ModelRequest; givenUpAt: number}[] = [];
  const steps: string[] = [];
  let wasKilledMidWrite = false;

  const chance = (share: number) => random.next() < share;
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random.next() * list.length)];

  phone.stored.clear();
  phone.vault.clear();
  phone.longestText = Number.POSITIVE_INFINITY;
  await restartApp();
  signIn();
  await everythingSettled();

  const actions: [share: number, name: string, act: () => unknown][] = [
    [40, 'network', answerRequest],
    [12, 'raise', raise],
    [8, 'safe', saySafe],
    [8, 'help', askForHelp],
    [8, 'retry', () => void phone.app.sendWhatWaits()],
    [5, 'time out', () => loseAnswers(() => vi.advanceTimersByTime(10_000))],
    [5, 'join a network', () => loseAnswers(phone.app.giveUpPosts)],
    [5, 'late requests', landLateRequests],
    [5, 'account', signIn],
    [4, 'poll', () => void phone.app.checkAlertStatus()],
    [3, 'close', closeOne],
    [3, 'space', changeSpace],
    [3, 'restart', restart],
  ];
  const lots = actions.flatMap(action => Array<typeof action>(action[0]).fill(action));

  for (let left = 5 + Math.floor(random.next() * 25); left > 0 && problems.length === 0; left--) {
    const [, name, act] = pick(lots);
    if (chance(FRAGILE_STEPS.includes(name) ? 0.25 : 0.03)) {
      phone.writesLeft = Math.floor(random.next() * 8);
    }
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
  if (problems.length === 0) checks.checkOutcome(wasKilledMidWrite);
  return {problems, steps};

  function signIn() {
    const {readPersistedRole, endSession, startSession, clearSessionToken} = phone.app;
    const id = pick(ACCOUNTS);
    const hasToken = id !== null && chance(0.8);
    steps.push(`  ${id}, ${hasToken ? 'with' : 'without'} session`);
    if (readPersistedRole()) endSession();
    if (id) startSession(`session of ${id}`, {id, displayName: id, email: id, role: 'student'});
    if (!hasToken) clearSessionToken();
    // The next retry may be due before the phone has stored the session.
    if (chance(0.5)) phone.app.sendWhatWaits();
  }

  function raise() {
    const record = phone.app.buildAlert(pick(URGENCIES));
    const accountId = phone.app.currentAccountId();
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
    const accountId = phone.app.currentAccountId();
    phone.app.reportSafe();
    for (const alert of taken.values()) {
      if (alert.accountId !== accountId) continue;
      alert.isSafePressed = true;
      alert.isHelpPromised = false;
      if (phone.writesLeft >= 0) alert.isSafe = true;
    }
  }

  function askForHelp() {
    const accountId = phone.app.currentAccountId();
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
      if (isDead()) return;
      check(outcome !== 'saved' || isAllOnDisk(), 'said "saved", but the phone has not stored it');
      const alert = taken.get(phone.app.lastAlertId(accountId) ?? '');
      if (alert) alert.isHelpPromised = outcome === 'told' || outcome.startsWith('saved');
    });
  }

  function closeOne() {
    const open = [...backend.alerts.values()].filter(({isClosed}) => !isClosed);
    if (open.length > 0) pick(open).isClosed = true;
  }

  function changeSpace() {
    phone.longestText = chance(0.3) ? Number.POSITIVE_INFINITY : pick(LONGEST_TEXTS);
    steps.push(`  for texts up to ${phone.longestText}`);
  }

  function answerRequest() {
    if (phone.requests.length === 0) return;
    const [request] = phone.requests.splice(Math.floor(random.next() * phone.requests.length), 1);
    const at = random.next();
    if (at < 0.5) answerAsMeant(request);
    else if (at < 0.7) loseAnswer(request, request.fail);
    else if (at < 0.75) redirect(request);
    else if (at < 0.9) answerWithTrouble(request);
    else if (request.path === '/alerts' && !backend.alerts.has(request.body.id)) {
      // A conflict would mean that an earlier attempt had arrived.
      const status = pick(REFUSALS);
      lateRequests = lateRequests.filter(late => late.request.body.id !== request.body.id);
      reply(request, status === 409 && mayHaveArrived(request) ? 400 : status);
    } else answerAsMeant(request);
  }

  function answerAsMeant(request: ModelRequest) {
    const status = backend.carryOut(request);
    if (status === 200 && request.path.endsWith('still-needs-help')) {
      checks.unclearUrgency.delete(request.path.split('/')[2]);
    }
    const isKnown = request.path === '/alerts' && status === 200;
    if (request.path === '/alerts') checks.confirmed.add(request.body.id);
    // Some backends answer an alert that comes again with a conflict.
    const isConflict = isKnown && mayHaveArrived(request) && !checks.hasForgotten();
    reply(request, isConflict && chance(0.5) ? 409 : status);
  }

  /** A phone without space can't always note that it sent an alert, and so can't tell conflicts. */
  function mayHaveArrived({body}: ModelRequest) {
    return unanswered.has(body.id) || checks.hasForgotten();
  }

  /** A page of somebody else's, which a gateway or a public Wi-Fi shows in place of any answer. */
  function redirect(request: ModelRequest) {
    steps.push(`  ${nameOf(request)} is redirected`);
    if (request.path === '/alerts') unanswered.add(request.body.id);
    request.answer(200, {}, true);
  }

  function answerWithTrouble(request: ModelRequest) {
    const status = pick(TROUBLES);
    if (GATEWAY_TROUBLES.includes(status)) {
      if (chance(0.5)) carryOutUnnoticed(request);
      if (request.path === '/alerts') unanswered.add(request.body.id);
    }
    reply(request, status);
  }

  function reply(request: ModelRequest, status: number) {
    steps.push(`  ${nameOf(request)} -> ${status}`);
    request.answer(status, backend.statusOf(request.path));
  }

  function loseAnswer(request: ModelRequest, end: () => void) {
    const fate = pick(['arrives, unanswered', 'is late', 'is lost']);
    steps.push(`  ${nameOf(request)} ${fate}`);
    if (fate === 'arrives, unanswered') carryOutUnnoticed(request);
    if (fate === 'is late') lateRequests.push({request, givenUpAt: Date.now()});
    if (request.path === '/alerts') unanswered.add(request.body.id);
    end();
  }

  function carryOutUnnoticed(request: ModelRequest) {
    const status = backend.carryOut(request);
    if (status === 200 && request.path.endsWith('still-needs-help')) {
      checks.unclearUrgency.add(request.path.split('/')[2]);
    }
  }

  function landLateRequests() {
    for (const {request, givenUpAt} of lateRequests.splice(0)) {
      if (Date.now() - givenUpAt > LATE_MILLISECONDS) continue;
      steps.push(`  ${nameOf(request)} arrives after all`);
      const isAlert = request.path === '/alerts';
      if (isAlert && !backend.alerts.has(request.body.id)) checks.arrivedLate.add(request.body.id);
      carryOutUnnoticed(request);
    }
  }

  /** The phone gives up all requests at once. */
  function loseAnswers(giveUp: () => unknown) {
    for (const request of phone.requests.splice(0)) loseAnswer(request, () => {});
    return giveUp();
  }

  function restart() {
    return loseAnswers(() => {
      checks.forget();
      // The phone no longer knows which answers it gave up.
      lateRequests = lateRequests.filter(({request}) => request.path === '/alerts');
      return restartApp();
    });
  }

  /** The network is good again, the phone has space, and the app goes on trying. */
  async function recover() {
    steps.push('the network recovers');
    phone.longestText = Number.POSITIVE_INFINITY;
    // An answer about an alert that was given up goes on trying for two minutes, or for four where the
    // clock was set back, as a restart does here.
    for (let tries = 0; tries < 12; tries++) {
      phone.app.sendWhatWaits();
      await everythingSettled();
      for (let count = 0; phone.requests.length > 0; count++) {
        if (count > 200) return check(false, 'the phone never stops sending');
        answerAsMeant(phone.requests.shift()!);
        await everythingSettled();
        observe();
      }
      landLateRequests();
      vi.advanceTimersByTime(30_000);
    }
  }
}

const nameOf = ({path, body}: ModelRequest) =>
  path === '/alerts' ? `alert ${body.id.slice(0, 4)} ${body.urgency}` : path.slice(8);
