import {NO_CONNECTION} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {keyForAccount} from '../../base/keyForAccount';
import {currentAccountId} from '../../base/session';
import {settledWithin} from '../../platform/settledWithin';
import {type AlertEvent, hasAlertEvent, recordAlertEventOnce} from './alertHistory';
import {type AlertRecord, alertRecordSchema} from './alertRecord';
import {isRefusal, isSuccess, leavesArrivalOpen, postToBackend} from './emergencyRequest';
import {emergencyStorage} from './emergencyStorage';
import {knownFloorId} from './knownPlace';
import {oneAtATime} from './oneAtATime';
import {isTakenBack} from './pendingAnswers';
import {
  addToQueue,
  changeQueued,
  dropFromQueue,
  findQueuedAlert,
  forgetEndedAlerts,
  type QueuedAlert,
  queuedAlerts,
} from './queuedAlerts';
import type {Urgency} from './urgencies';

export {type AlertRecord, alertPlace, buildAlert} from './alertRecord';

export const LAST_ALERT_KEY = 'emergency.lastAlertId';

const ALREADY_THERE = 409;
/** Help never waits longer than this to learn who asks for it. */
const TOKEN_MILLISECONDS = 1000;

export type AlertOutcome = 'sent' | 'queued' | 'refused';

/** The alert whose request is out at this moment. */
let alertOnItsWay: string | null = null;

/** Stores the alert first, then sends what waits. Tells what became of this one. */
export async function raiseAlert(
  record: AlertRecord,
  accountId = currentAccountId(),
): Promise<AlertOutcome> {
  const {id} = record;
  const alert: QueuedAlert = {...record, accountId, wasSent: false, wasUnanswered: false};
  // In this order: an alert that is queued goes out, so the phone must know of it by then.
  emergencyStorage.set(keyForAccount(LAST_ALERT_KEY, accountId), id);
  addToQueue(alert);
  recordMade(alert);
  await sendQueuedAlerts();
  if (hasAlertEvent(id, 'delivered', accountId)) return 'sent';
  return hasAlertEvent(id, 'refused', accountId) ? 'refused' : 'queued';
}

/** Sends the waiting alerts, oldest first, until one doesn't get through. */
export async function sendQueuedAlerts(): Promise<'sent' | 'queued'> {
  await sendInOrder();
  return queuedAlertCount() > 0 ? 'queued' : 'sent';
}

const sendInOrder = oneAtATime(async () => {
  forgetEndedAlerts();
  let next = queuedAlerts()[0];
  while (next && (await sendAlert(next))) {
    const {id} = next;
    // Read again each time: meanwhile the user may have changed, withdrawn or raised an alert.
    next = queuedAlerts()[0];
    // A store that doesn't let go of an alert must not make the phone send it without end.
    if (next?.id === id) return;
  }
});

/** True when the alert is done with, one way or the other. */
async function sendAlert(alert: QueuedAlert): Promise<boolean> {
  const {id, accountId} = alert;
  // The app may have been closed right after the alert was stored.
  recordMade(alert);
  const end = isTakenBack(id) ? 'safe' : await endAfterSending(alert);
  if (end === null) return false;
  recordAlertEventOnce({alertId: id, kind: end, at: new Date().toISOString()}, accountId);
  // What was taken back must not go out after a restart, whether or not its end could be stored.
  if (end === 'safe') dropFromQueue(id);
  else forgetEndedAlerts();
  return true;
}

/** What the answer makes of the alert; null when it has to go out again. */
async function endAfterSending(alert: QueuedAlert): Promise<AlertEvent['kind'] | null> {
  const {id, accountId, wasUnanswered} = alert;
  // Noted before, as the app may be closed before an answer comes.
  changeQueued(id, {wasSent: true, wasUnanswered: true});
  alertOnItsWay = id;
  const status = await postAlert(alert);
  alertOnItsWay = null;

  if (isSuccess(status) || (status === ALREADY_THERE && wasUnanswered)) return 'delivered';
  // An earlier attempt got through: the responders' answer to another question said so meanwhile.
  if (hasAlertEvent(id, 'delivered', accountId)) return 'delivered';
  // Whoever said "I'm safe" meanwhile needs no responders, and no new alert.
  if (isTakenBack(id)) return 'safe';
  if (isRefusal(status)) return 'refused';
  if (!leavesArrivalOpen(status)) changeQueued(id, {wasUnanswered});
  return null;
}

async function postAlert(alert: QueuedAlert): Promise<number> {
  const record = alertRecordSchema.parse(alert);
  const post = async (token: string | null) =>
    isTakenBack(alert.id) ? NO_CONNECTION : postToBackend('/alerts', record, token);
  const token = await sessionTokenOf(alert.accountId);
  const status = await post(token);
  // A session that has run out must not keep anybody from help; alerts are taken without one.
  return status === 401 && token ? post(null) : status;
}

/** Only of whoever is signed in. Right after the app's start it still has to be read. */
async function sessionTokenOf(accountId: string | null): Promise<string | null> {
  const isSignedIn = () => accountId !== null && accountId === currentAccountId();
  if (!isSignedIn()) return null;
  const token = await settledWithin(TOKEN_MILLISECONDS, findSessionToken(), null);
  return isSignedIn() ? token : null;
}

function recordMade(alert: QueuedAlert) {
  const {id, raisedAt, urgency, accountId} = alert;
  const floorId = knownFloorId(alert);
  recordAlertEventOnce({alertId: id, kind: 'made', at: raisedAt, urgency, floorId}, accountId);
}

export const queuedAlertCount = (): number => queuedAlerts().length;

/** How far a queued alert has come; null when it isn't queued. */
export function queuedAlertState(alertId: string) {
  const alert = findQueuedAlert(alertId);
  return alert ? {wasSent: alert.wasSent, isOnItsWay: alertOnItsWay === alertId} : null;
}

/** Counts from the next time that the alert is sent. False when it isn't queued. */
export const updateQueuedUrgency = (alertId: string, urgency: Urgency): boolean =>
  changeQueued(alertId, {urgency});

/** Withdraws a queued alert; false when it isn't queued, or on its way at this moment. */
export const removeQueuedAlert = (alertId: string): boolean =>
  alertOnItsWay !== alertId && dropFromQueue(alertId);

/** The alert that the account's emergency is about. */
export const lastAlertId = (accountId = currentAccountId()): string | undefined =>
  emergencyStorage.getString(keyForAccount(LAST_ALERT_KEY, accountId));

export const clearLastAlertId = (): void =>
  emergencyStorage.remove(keyForAccount(LAST_ALERT_KEY, currentAccountId()));
