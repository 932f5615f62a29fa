import {AppState} from 'react-native';
import {z} from 'zod';
import {apiRequest} from '../../base/apiRequest';
import {currentAccountId} from '../../base/session';
import {toast} from '../../platform/system/toast';
import {endEmergency} from '../emergencyRoute';
import {isAnsweringWhetherSafe} from '../safetyAskers';
import {
  type AlertEvent,
  type AlertEventKind,
  alertEvents,
  eventsForAlert,
  forgetAlertEvents,
  hasAlertEvent,
  recordAlertEvent,
  recordAlertEventOnce,
} from './alertHistory';
import {clearLastAlertId, lastAlertId} from './alertQueue';
import {CLOSED_TEXT} from './alertTexts';
import {isSuccess, TIMEOUT_MILLISECONDS} from './emergencyRequest';
import {installId} from './ids';
import {isTakenBack} from './pendingAnswers';

const SHARED_MILLISECONDS = 10_000;
const TEAM_KINDS: readonly AlertEventKind[] = ['dispatched', 'responderOnWay', 'responderArrived'];

const alertStatusResponseSchema = z.object({
  status: z.string(),
  closedAt: z.string().nullish(),
  dispatchedAt: z.string().nullish(),
  responderName: z.string().nullish(),
  responderOnWayAt: z.string().nullish(),
  responderArrivedAt: z.string().nullish(),
  /** Every time that responders asked whether the student is safe. */
  askedTimes: z.array(z.string()).nullish(),
  /** The latest question. */
  checkIn: z.object({askedAt: z.string(), answeredAt: z.string().nullish()}).nullish(),
});

/** What responders have done with an alert; all times are ISO-8601. */
export type AlertStatusResponse = z.infer<typeof alertStatusResponseSchema>;

type Check = {
  alertId: string;
  startedAt: number;
  result: Promise<AlertStatusResponse | null>;
};

let latestCheck: Check | null = null;

/** Asks about the account's last alert. Callers that follow each other closely share one request. */
export async function checkAlertStatus(): Promise<AlertStatusResponse | null> {
  const alertId = lastAlertId();
  if (!alertId) return null;
  const startedAt = Date.now();
  const age = startedAt - (latestCheck?.startedAt ?? 0);
  // When the phone's clock is set back, the age is negative.
  const isFresh = age >= 0 && age < SHARED_MILLISECONDS;
  if (latestCheck?.alertId !== alertId || !isFresh) {
    latestCheck = {alertId, startedAt, result: fetchAlertStatus(alertId)};
  }
  return latestCheck.result;
}

/**
 * Asks, and ends the emergency when responders have closed the alert that it is about. A way out that
 * vanishes needs a word, so in the background the end waits for the first check after it. So it does
 * while somebody says that they still need help: that raises a new alert, and they are led on.
 */
async function fetchAlertStatus(alertId: string): Promise<AlertStatusResponse | null> {
  const answer = await requestAlertStatus(alertId);
  const isOver = answer?.status === 'closed' && lastAlertId() === alertId;
  if (isOver && AppState.currentState !== 'background' && !isAnsweringWhetherSafe()) {
    clearLastAlertId();
    endEmergency();
    toast.long(CLOSED_TEXT);
  }
  return answer;
}

let requestCount = 0;
/** By alert, the number of the newest request that was answered. */
const newestAnswered = new Map<string, number>();

/** For when the student has answered: an earlier check would still say that they have to. */
export function dropEarlierChecks(alertId: string): void {
  latestCheck = null;
  newestAnswered.set(alertId, ++requestCount);
}

/** Brings the history up to date; null when there is no clear answer, or a newer one came first. */
export async function requestAlertStatus(alertId: string): Promise<AlertStatusResponse | null> {
  const accountId = currentAccountId();
  const request = ++requestCount;
  const path = `/alerts/${alertId}/status`;
  const {status, body: answer} = await apiRequest(path, alertStatusResponseSchema, {
    method: 'POST',
    body: {installId: installId()},
    timeoutMilliseconds: TIMEOUT_MILLISECONDS,
  });
  if (!isSuccess(status) || !answer) return null;
  if (request < (newestAnswered.get(alertId) ?? 0)) return null;
  newestAnswered.set(alertId, request);
  // Who can say how an alert stands has it, also where the phone never learned that it arrived. One
  // that was taken back stays so until responders know that its student is safe.
  if (!isTakenBack(alertId)) {
    recordAlertEventOnce({alertId, kind: 'delivered', at: new Date().toISOString()}, accountId);
  }
  forgetAlertEvents(event => event.alertId === alertId && isOutdated(event, answer), accountId);
  const recorded = eventsForAlert(alertEvents(accountId), alertId);
  for (const event of newStatusEvents(recorded, alertId, answer)) {
    recordAlertEvent(event, accountId);
  }
  return answer;
}

/** Brings an alert's history up to date; true when there may be something new to show. */
export async function refreshAlertTimeline(alertId: string): Promise<boolean> {
  if (hasAlertEvent(alertId, 'closed')) return false;
  return (await requestAlertStatus(alertId)) !== null;
}

/**
 * Nobody should wait for a responder who was taken off the alert. What happened until it was closed
 * stays.
 */
function isOutdated(event: AlertEvent, answer: AlertStatusResponse): boolean {
  if (answer.status === 'closed' || !TEAM_KINDS.includes(event.kind)) return false;
  return !newStatusEvents([], event.alertId, answer).some(
    ({kind, at, responderName}) =>
      kind === event.kind && at === event.at && responderName === event.responderName,
  );
}

/** The events of an answer that the history doesn't have yet. */
export function newStatusEvents(
  recorded: readonly AlertEvent[],
  alertId: string,
  answer: AlertStatusResponse,
): AlertEvent[] {
  const events: AlertEvent[] = [];
  for (const at of new Set(askedTimesFrom(answer))) {
    const isRecorded = recorded.some(event => event.kind === 'asked' && event.at === at);
    if (!isRecorded) events.push({alertId, kind: 'asked', at});
  }
  const addOnce = (kind: AlertEvent['kind'], at: string | null | undefined, more = {}) => {
    if (at && !recorded.some(event => event.kind === kind)) {
      events.push({alertId, kind, at, ...more});
    }
  };
  addOnce('dispatched', answer.dispatchedAt, {responderName: answer.responderName ?? null});
  addOnce('responderOnWay', answer.responderOnWayAt);
  addOnce('responderArrived', answer.responderArrivedAt);
  if (answer.status === 'closed') addOnce('closed', answer.closedAt);
  return events;
}

export function askedTimesFrom({askedTimes, checkIn}: AlertStatusResponse): string[] {
  if (askedTimes) return askedTimes;
  return checkIn && isQuestion(checkIn) ? [checkIn.askedAt] : [];
}

/** When the question was asked that still waits for the student, unless they put it aside. */
export function waitingQuestionAskedAt(
  {status, checkIn}: AlertStatusResponse,
  dismissedAskedAt: string | null,
): string | null {
  if (status === 'closed' || !checkIn || checkIn.answeredAt) return null;
  return checkIn.askedAt === dismissedAskedAt ? null : checkIn.askedAt;
}

// A student who reports by themselves was never asked; the backend notes both at one moment.
const isQuestion = ({askedAt, answeredAt}: NonNullable<AlertStatusResponse['checkIn']>) =>
  askedAt !== answeredAt;
