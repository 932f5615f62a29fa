import {z} from 'zod';
import {keyForAccount} from '../../base/keyForAccount';
import {currentAccountId} from '../../base/session';
import {emergencyStorage, readList, writeList} from './emergencyStorage';
import {urgencySchema} from './urgencies';

export const HISTORY_KEY = 'emergency.alertHistory';
const KEPT_MILLISECONDS = 30 * 24 * 60 * 60 * 1000;

const alertEventSchema = z.object({
  alertId: z.string(),
  kind: z.enum([
    'made',
    'delivered',
    // The backend doesn't take the alert, now or later.
    'refused',
    'asked',
    'urgencyChanged',
    'dispatched',
    'responderOnWay',
    'responderArrived',
    'closed',
    'safe',
  ]),
  /** ISO-8601 time. */
  at: z.string(),
  urgency: urgencySchema.optional().catch(undefined),
  floorId: z.string().nullish().catch(undefined),
  responderName: z.string().nullish().catch(undefined),
});

/** Something that happened to an alert, as its account's history keeps it. */
export type AlertEvent = z.infer<typeof alertEventSchema>;

export type AlertEventKind = AlertEvent['kind'];

/** The account's events in the order in which they were recorded. */
export const alertEvents = (accountId = currentAccountId()): AlertEvent[] =>
  readList(keyForAccount(HISTORY_KEY, accountId), alertEventSchema);

export const isHistoryStored = (accountId: string | null): boolean =>
  emergencyStorage.isStored(keyForAccount(HISTORY_KEY, accountId));

export function recordAlertEvent(event: AlertEvent, accountId = currentAccountId()): void {
  const oldestKept = Date.now() - KEPT_MILLISECONDS;
  const events = [...alertEvents(accountId), event];
  const isRecent = ({at}: AlertEvent) => Date.parse(at) >= oldestKept;
  // Alerts stay or go as a whole: where the clock was set, a part of one would tell another story.
  const kept = events.filter(
    ({alertId}) => alertId === event.alertId || eventsForAlert(events, alertId).some(isRecent),
  );
  writeList(keyForAccount(HISTORY_KEY, accountId), kept);
}

/** For what turned out not to hold any more. */
export function forgetAlertEvents(
  isForgotten: (event: AlertEvent) => boolean,
  accountId = currentAccountId(),
): void {
  const events = alertEvents(accountId);
  const kept = events.filter(event => !isForgotten(event));
  if (kept.length < events.length) writeList(keyForAccount(HISTORY_KEY, accountId), kept);
}

/** For what happens to an alert only once, but may be learned twice. */
export function recordAlertEventOnce(event: AlertEvent, accountId = currentAccountId()): void {
  if (!hasAlertEvent(event.alertId, event.kind, accountId)) recordAlertEvent(event, accountId);
}

export const hasAlertEvent = (
  alertId: string,
  kind: AlertEventKind,
  accountId = currentAccountId(),
): boolean => eventsForAlert(alertEvents(accountId), alertId).some(event => event.kind === kind);

export const eventsForAlert = (events: readonly AlertEvent[], alertId: string): AlertEvent[] =>
  events.filter(event => event.alertId === alertId);
