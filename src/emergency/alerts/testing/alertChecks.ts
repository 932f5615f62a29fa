import type {AlertEvent} from '../alertHistory';
import type {AlertRecord} from '../alertRecord';
import type {createBackendModel, ModelRequest} from './backendModel';
import {isDead, phone} from './phoneModel';

export const ACCOUNTS = ['ana', 'ben', null];
const WAITING_KEYS = ['emergency.alertQueue', 'emergency.pendingAnswers'];

/** An alert that the phone has taken, and what the user said about it since. */
type Taken = {
  record: AlertRecord;
  accountId: string | null;
  isSafePressed: boolean;
  /** The phone has taken the "I'm safe" too. */
  isSafe: boolean;
  /** The phone said that the responders know, or will know, that help is still needed. */
  isHelpPromised: boolean;
  /** The phone had no space for it and was restarted. */
  isForgotten: boolean;
};

/** Follows what the phone does, and collects what is wrong with it. */
export function createAlertChecks({alerts}: ReturnType<typeof createBackendModel>) {
  const taken = new Map<string, Taken>();
  const problems: string[] = [];
  /** Alerts of which the phone was told that they had arrived. */
  const confirmed = new Set<string>();
  /** Alerts whose urgency the backend may have changed without the phone knowing. */
  const unclearUrgency = new Set<string>();
  /** Alerts that arrived when the phone had given them up. */
  const arrivedLate = new Set<string>();
  const seenRequests = new WeakSet<ModelRequest>();
  let hasForgotten = false;

  const check = (isRight: boolean, problem: string) => {
    if (!isRight) problems.push(problem);
  };

  /** Notes what the phone has taken, and checks that it tells the truth at this moment. */
  function observe() {
    if (isDead()) return;
    const queue = listOf<AlertRecord & Taken>(
      phone.app.emergencyStorage.getString('emergency.alertQueue'),
    );
    for (const {accountId, ...record} of queue) {
      if (taken.has(record.id)) continue;
      taken.set(record.id, {
        record,
        accountId,
        isSafePressed: false,
        isSafe: false,
        isHelpPromised: false,
        isForgotten: false,
      });
    }
    const queuedIds = new Set(queue.map(({id}) => id));
    for (const accountId of ACCOUNTS) {
      const events = phone.app.alertEvents(accountId);
      for (const event of events) checkEvent(event, accountId);
      for (const id of new Set(events.map(({alertId}) => alertId)))
        checkStatus(events, id, queuedIds);
    }
    for (const request of phone.requests) {
      if (seenRequests.has(request)) continue;
      seenRequests.add(request);
      const isTakenBack = request.path === '/alerts' && taken.get(request.body.id)?.isSafe;
      check(!isTakenBack, 'an alert goes out although its student is safe');
    }
  }

  function checkEvent({alertId, kind}: AlertEvent, accountId: string | null) {
    const alert = taken.get(alertId);
    const isThere = alerts.has(alertId);
    check(alert?.accountId === accountId, `${kind} stands in a stranger's history`);
    check(kind !== 'delivered' || isThere, 'shown as sent, but it was not');
    check(kind !== 'refused' || !isThere, 'shown as refused, but it arrived');
    check(kind !== 'safe' || alert?.isSafePressed === true, 'shown as safe unasked');
  }

  function checkStatus(events: readonly AlertEvent[], id: string, queuedIds: Set<string>) {
    const {alertStatus, alertWait, eventsForAlert} = phone.app;
    const status = alertStatus(eventsForAlert(events, id), alertWait(id));
    const isWaiting = status?.title === 'Waiting for signal';
    check(!isWaiting || queuedIds.has(id), 'shown as waiting, but nothing will go out');
    const isKept = !isWaiting || status?.detail !== "It sends once you're back online.";
    check(isKept || isOnDisk(id), 'the phone may be switched off, but the alert is not stored');
    const alert = taken.get(id);
    const isForgiven = alert?.isForgotten || (hasForgotten && alert?.isSafePressed);
    const isTold = status?.detail === 'Responders were told.';
    check(!isTold || alerts.get(id)?.wasSafe === true, 'shown as told, but nobody was');
    const isLost = status?.title === "Your alert wasn't sent";
    check(!isLost || !confirmed.has(id) || isForgiven === true, 'shown as lost, but it arrived');
  }

  /** What a phone without free space forgets when the app ends. */
  function forget() {
    if (phone.refusedKeys.size === 0) return;
    const wasQueueTooLong = phone.refusedKeys.has('emergency.alertQueue');
    hasForgotten = true;
    for (const [id, alert] of taken) {
      alert.isForgotten ||= wasQueueTooLong && !isOnDisk(id);
      alert.isSafe = false;
      alert.isHelpPromised = false;
      unclearUrgency.add(id);
    }
  }

  function checkOutcome(wasKilledMidWrite: boolean) {
    for (const key of WAITING_KEYS) {
      check(!phone.stored.has(key), `${key} still waits`);
    }
    const raised = [...taken.keys()].filter(id => alerts.has(id) && !arrivedLate.has(id));
    const arrived = [...alerts.keys()].filter(id => !arrivedLate.has(id));
    const isInOrder = arrived.join() === raised.join();
    check(isInOrder || hasForgotten, 'alerts arrived in another order');
    const isAllKnown = !wasKilledMidWrite && !hasForgotten;
    for (const [id, alert] of taken) checkAlert(id, alert, isAllKnown);
    if (isAllKnown) for (const accountId of ACCOUNTS) checkLastAlert(accountId);
  }

  function checkAlert(id: string, alert: Taken, isAllKnown: boolean) {
    const {record, accountId, isSafePressed, isSafe, isHelpPromised, isForgotten} = alert;
    const name = id.slice(0, 4);
    const events = phone.app.alertEvents(accountId).filter(({alertId}) => alertId === id);
    const has = (kind: AlertEvent['kind']) => events.some(event => event.kind === kind);
    const known = alerts.get(id);
    check(!isHelpPromised || !has('safe'), `${name} needs help, but is shown as safe`);
    const isSafeForgotten = hasForgotten && isSafePressed;
    const isDone = has('refused') || (has('safe') && !isHelpPromised);
    if (!known) return check(isDone || isForgotten || isSafeForgotten, `${name} is lost`);

    check(has('made') || isForgotten || isSafeForgotten, `${name} is missing in the history`);
    check(
      has('delivered') || isSafePressed || isForgotten,
      `${name} arrived, but the history doesn't know`,
    );
    check(known.token === null || known.token === `session of ${accountId}`, `${name}: session`);
    for (const field of ['installId', 'at', 'floorId', 'positionAccuracy', 'raisedAt'] as const) {
      check(String(known.record[field]) === String(record[field]), `${name}: ${field} changed`);
    }
    if (known.isClosed) return;
    // A phone without space may not have noted that responders know of the alert.
    check(
      !isSafe || known.isSafe || hasForgotten,
      `${name} is safe, but nobody told the responders`,
    );
    check(isSafePressed || !known.isSafe, `${name} was reported safe by nobody`);
    check(!isHelpPromised || !known.isSafe, `${name} needs help, but is reported safe`);
    const urgency = events.findLast(event => event.urgency)?.urgency;
    if (isSafePressed || unclearUrgency.has(id) || !isAllKnown) return;
    check(known.urgency === urgency, `${name} is ${known.urgency}, the phone says ${urgency}`);
  }

  function checkLastAlert(accountId: string | null) {
    const own = [...taken.values()].filter(alert => alert.accountId === accountId);
    const newest = own.at(-1);
    if (!newest || newest.isSafePressed || alerts.get(newest.record.id)?.isClosed) return;
    const last = phone.app.lastAlertId(accountId);
    check(last === newest.record.id, `the emergency of ${accountId} was ended by another alert`);
  }

  return {
    taken,
    problems,
    confirmed,
    unclearUrgency,
    arrivedLate,
    hasForgotten: () => hasForgotten,
    check,
    observe,
    forget,
    checkOutcome,
  };
}

const isOnDisk = (alertId: string) =>
  listOf<AlertRecord>(phone.stored.get('emergency.alertQueue')).some(({id}) => id === alertId);

/** A restart of the app would find everything that still has to go out. */
export const isAllOnDisk = () =>
  WAITING_KEYS.every(key => phone.app.emergencyStorage.getString(key) === phone.stored.get(key));

const listOf = <T>(text: unknown): T[] => JSON.parse(String(text ?? '[]'));
