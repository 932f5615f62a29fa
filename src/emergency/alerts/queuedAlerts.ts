import {z} from 'zod';
import {hasAlertEvent, isHistoryStored} from './alertHistory';
import {alertRecordSchema} from './alertRecord';
import {emergencyStorage, readList, writeList} from './emergencyStorage';

export const QUEUE_KEY = 'emergency.alertQueue';

const queuedAlertSchema = alertRecordSchema.extend({
  /** Who raised it, null for nobody signed in. */
  accountId: z.string().nullable(),
  /** It went out at least once, so responders may have it. */
  wasSent: z.boolean().default(false),
  /** One of those times it stayed open whether it arrived; so a conflict means that it did. */
  wasUnanswered: z.boolean().default(false),
});

export type QueuedAlert = z.infer<typeof queuedAlertSchema>;

/**
 * Where an alert is that nobody has answered yet. "kept": on the phone, and goes out by itself.
 * "kept-while-open": the phone has no space to store it, so it lasts as long as the app runs.
 * "gone": nowhere, and it won't go out.
 */
export type AlertWait = 'kept' | 'kept-while-open' | 'gone';

/** What takes an alert out of the queue: it arrived, never will, or was withdrawn. */
const ENDS = ['delivered', 'refused', 'safe'] as const;

/** The alerts that still have to go out, oldest first. */
export const queuedAlerts = (): QueuedAlert[] => readQueue().filter(alert => !hasEnded(alert));

export const findQueuedAlert = (alertId: string): QueuedAlert | undefined =>
  queuedAlerts().find(({id}) => id === alertId);

export function alertWait(alertId: string): AlertWait {
  if (!findQueuedAlert(alertId)) return 'gone';
  return emergencyStorage.isStored(QUEUE_KEY) ? 'kept' : 'kept-while-open';
}

export const addToQueue = (alert: QueuedAlert): void => writeQueue([...readQueue(), alert]);

/** False when the alert isn't queued. */
export function changeQueued(alertId: string, changes: Partial<QueuedAlert>): boolean {
  if (!findQueuedAlert(alertId)) return false;
  writeQueue(readQueue().map(alert => (alert.id === alertId ? {...alert, ...changes} : alert)));
  return true;
}

/** False when the alert isn't there. */
export function dropFromQueue(alertId: string): boolean {
  const queue = readQueue();
  const rest = queue.filter(({id}) => id !== alertId);
  if (rest.length === queue.length) return false;
  writeQueue(rest);
  return true;
}

/**
 * Lets go of what is done with, but only once its end is stored: a phone without free space forgets
 * the end in a restart, and would tell of an alert that got lost.
 */
export function forgetEndedAlerts(): void {
  const queue = readQueue();
  const rest = queue.filter(alert => !hasEnded(alert) || !isHistoryStored(alert.accountId));
  if (rest.length < queue.length) writeQueue(rest);
}

const hasEnded = ({id, accountId}: QueuedAlert) =>
  ENDS.some(kind => hasAlertEvent(id, kind, accountId));

function writeQueue(queue: QueuedAlert[]) {
  writeList(QUEUE_KEY, queue);
  // Where space is short, it belongs to those who still wait for help.
  if (!emergencyStorage.isStored(QUEUE_KEY)) {
    writeList(
      QUEUE_KEY,
      queue.filter(alert => !hasEnded(alert)),
    );
  }
}

const readQueue = (): QueuedAlert[] => readList(QUEUE_KEY, queuedAlertSchema);
