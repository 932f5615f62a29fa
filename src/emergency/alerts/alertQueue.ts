import {z} from 'zod';
import {NO_CONNECTION} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {currentAccountId} from '../../base/session';
import {settledWithin} from '../../platform/settledWithin';
import {type AlertEvent, hasAlertEvent, recordAlertEventOnce} from './alertHistory';
import {type AlertRecord, alertRecordSchema, knownFloorId} from './alertRecord';
import {isRefusal, isSuccess, postToBackend} from './emergencyRequest';
import {emergencyStorage, readList, writeList} from './emergencyStorage';
import {keyForAccount} from './keys';
import {oneAtATime} from './oneAtATime';
import type {Urgency} from './urgencies';

export {type AlertRecord, alertPlace, buildAlert} from './alertRecord';

export const QUEUE_KEY = 'emergency.alertQueue';
export const LAST_ALERT_KEY = 'emergency.lastAlertId';

const ALREADY_THERE = 409;
/** Help never waits longer than this to learn who asks for it. */
const TOKEN_MILLISECONDS = 1000;

const queuedAlertSchema = alertRecordSchema.extend({
  /** Who raised it, null for nobody signed in. */
  accountId: z.string().nullable(),
  /** It went out at least once, so responders may have it. */
  wasSent: z.boolean().default(false),
  /** One of those times no answer came, so a conflict means that it had arrived. */
  wasUnanswered: z.boolean().default(false),
});

type QueuedAlert = z.infer<typeof queuedAlertSchema>;

export type AlertOutcome = 'sent' | 'queued' | 'refused';

/** What takes an alert out of the queue: it arrived, never will, or was withdrawn. */
const ENDS = ['delivered', 'refused', 'safe'] as const;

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
  writeQueue([...readQueue(), alert]);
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
  let next = readQueue()[0];
  while (next && (await sendAlert(next))) {
    const {id} = next;
    // Read again each time: meanwhile the user may have changed, withdrawn or raised an alert.
    next = readQueue()[0];
    // A store that doesn't let go of an alert must not make the phone send it without end.
    if (next?.id === id) return;
  }
});

/** True when the alert is done with, one way or the other. */
async function sendAlert(alert: QueuedAlert): Promise<boolean> {
  const {id, accountId} = alert;
  // The app may have been closed between two writes: when the alert was raised, or done with.
  recordMade(alert);
  if (ENDS.some(kind => hasAlertEvent(id, kind, accountId))) {
    dropFromQueue(id);
    return true;
  }
  // Noted before, as the app may be closed before an answer comes.
  changeQueued(id, {wasSent: true, wasUnanswered: true});
  alertOnItsWay = id;
  const status = await postAlert(alert);
  alertOnItsWay = null;

  if (isSuccess(status) || (status === ALREADY_THERE && alert.wasUnanswered)) {
    finishAlert(alert, 'delivered');
    return true;
  }
  if (isRefusal(status)) {
    finishAlert(alert, 'refused');
    return true;
  }
  if (status !== NO_CONNECTION) changeQueued(id, {wasUnanswered: alert.wasUnanswered});
  return false;
}

async function postAlert(alert: QueuedAlert): Promise<number> {
  const record = alertRecordSchema.parse(alert);
  const token = await sessionTokenOf(alert.accountId);
  const status = await postToBackend('/alerts', record, token);
  // A session that has run out must not keep anybody from help; alerts are taken without one.
  return status === 401 && token ? postToBackend('/alerts', record) : status;
}

/** Only of whoever is signed in. Right after the app's start it still has to be read. */
async function sessionTokenOf(accountId: string | null): Promise<string | null> {
  const isSignedIn = () => accountId != null && accountId === currentAccountId();
  if (!isSignedIn()) return null;
  const token = await settledWithin(TOKEN_MILLISECONDS, findSessionToken(), null);
  return isSignedIn() ? token : null;
}

function recordMade(alert: QueuedAlert) {
  const {id, raisedAt, urgency, accountId} = alert;
  const floorId = knownFloorId(alert);
  recordAlertEventOnce({alertId: id, kind: 'made', at: raisedAt, urgency, floorId}, accountId);
}

function finishAlert({id, accountId}: QueuedAlert, kind: AlertEvent['kind']) {
  recordAlertEventOnce({alertId: id, kind, at: new Date().toISOString()}, accountId);
  dropFromQueue(id);
}

const dropFromQueue = (alertId: string) => writeQueue(readQueue().filter(({id}) => id !== alertId));

export const queuedAlertCount = (): number => readQueue().length;

/** How far a queued alert has come; null when it isn't queued. */
export function queuedAlertState(alertId: string) {
  const alert = readQueue().find(({id}) => id === alertId);
  return alert ? {wasSent: alert.wasSent, isOnItsWay: alertOnItsWay === alertId} : null;
}

/** Counts from the next time that the alert is sent. False when it isn't queued. */
export const updateQueuedUrgency = (alertId: string, urgency: Urgency): boolean =>
  changeQueued(alertId, {urgency});

/** Withdraws a queued alert; false when it isn't queued, or on its way at this moment. */
export function removeQueuedAlert(alertId: string): boolean {
  const queue = readQueue();
  const others = queue.filter(({id}) => id !== alertId);
  if (others.length === queue.length || alertOnItsWay === alertId) return false;
  writeQueue(others);
  return true;
}

/** The alert that the account's emergency is about. */
export const lastAlertId = (accountId = currentAccountId()): string | undefined =>
  emergencyStorage.getString(keyForAccount(LAST_ALERT_KEY, accountId));

export const clearLastAlertId = (accountId = currentAccountId()): void =>
  emergencyStorage.remove(keyForAccount(LAST_ALERT_KEY, accountId));

function changeQueued(alertId: string, changes: Partial<QueuedAlert>): boolean {
  const queue = readQueue();
  if (!queue.some(({id}) => id === alertId)) return false;
  writeQueue(queue.map(alert => (alert.id === alertId ? {...alert, ...changes} : alert)));
  return true;
}

const writeQueue = (queue: QueuedAlert[]) => writeList(QUEUE_KEY, queue);

const readQueue = (): QueuedAlert[] => readList(QUEUE_KEY, queuedAlertSchema);
