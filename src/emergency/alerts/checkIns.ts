import {NO_CONNECTION} from '../../base/apiRequest';
import {currentAccountId} from '../../base/session';
import {clearEvacuationTimer, type EvacuationTimer, markSafe} from '../evacuationTimer';
import {
  alertEvents,
  eventsForAlert,
  hasAlertEvent,
  recordAlertEvent,
  recordAlertEventOnce,
} from './alertHistory';
import {
  buildAlert,
  clearLastAlertId,
  lastAlertId,
  queuedAlertState,
  raiseAlert,
  removeQueuedAlert,
  sendQueuedAlerts,
  updateQueuedUrgency,
} from './alertQueue';
import {dropEarlierChecks} from './alertStatus';
import {canAlertAgain} from './alertTexts';
import {isRefusal, isSuccess, leavesArrivalOpen, postToBackend} from './emergencyRequest';
import {emergencyStorage} from './emergencyStorage';
import {installId} from './ids';
import {oneAtATime} from './oneAtATime';
import {
  ANSWERS_KEY,
  addPendingAnswer,
  isAnswerPending,
  isTakenBack,
  type PendingAnswer,
  pendingAnswers,
  removePendingAnswer,
} from './pendingAnswers';
import {alertWait, QUEUE_KEY, queuedAlerts} from './queuedAlerts';
import type {Urgency} from './urgencies';

/**
 * "told": responders know. "saved": it goes out by itself. "saved-while-open": only as long as the app
 * runs, as the phone has no space for it. "failed": nothing has changed. "refused": the backend takes
 * no alert from this phone.
 */
export type HelpOutcome = 'told' | 'saved' | 'saved-while-open' | 'failed' | 'refused';

const NOT_FOUND = 404;
/** What was given up without an answer may still reach the backend for so long. */
const LATE_MILLISECONDS = 2 * 60_000;

/** Alerts whose student has said "I'm safe": a late answer must not raise them again. */
const safeAlertIds = new Set<string>();

/** "I'm safe". Done at once for the user; the responders learn it as soon as the network lets them. */
export function reportSafe(): void {
  const evacuation = markSafe(new Date());
  const accountId = currentAccountId();
  const alertId = lastAlertId();
  // Answers go out in this order, and the signal may last for one only.
  if (alertId) answerSafe(alertId, accountId, evacuation);
  // Whoever is afraid calls more than once, and responders would go on looking for each alert.
  for (const id of openAlertIds(accountId)) answerSafe(id, accountId, null);
  clearLastAlertId();
  clearEvacuationTimer();
  sendWhatWaits();
}

/** Those of this account that responders have, or will have, as far as the phone knows. */
function openAlertIds(accountId: string | null): string[] {
  const events = alertEvents(accountId);
  // The app may have been closed before the history knew of a queued one.
  const queued = queuedAlerts().filter(alert => alert.accountId === accountId);
  const ids = new Set([...events.map(({alertId}) => alertId), ...queued.map(({id}) => id)]);
  // An "I still need help" that waits would raise a closed alert again.
  const calls = pendingAnswers().filter(({urgency}) => urgency !== null);
  return [...ids].filter(id => !isOver(id, events) || calls.some(({alertId}) => alertId === id));
}

function answerSafe(alertId: string, accountId: string | null, evacuation: EvacuationTimer | null) {
  safeAlertIds.add(alertId);
  const queued = queuedAlertState(alertId);
  // Responders who may have the alert would go on looking for somebody safe.
  if (!queued || queued.wasSent) {
    addPendingAnswer({alertId, accountId, urgency: null, evacuation});
  }
  if (queued && !queued.isOnItsWay) {
    // In this order: if the app is closed in between, the queue still lets the alert go.
    recordAlertEventOnce({alertId, kind: 'safe', at: now()}, accountId);
    removeQueuedAlert(alertId);
  }
}

/** "I still need help", this urgently: changes the running alert, or raises a new one. */
export async function reportStillNeedsHelp(urgency: Urgency): Promise<HelpOutcome> {
  const accountId = currentAccountId();
  const alertId = lastAlertId();
  if (!alertId || isOver(alertId)) return raiseNewAlert(urgency, accountId);

  const answer: PendingAnswer = {alertId, accountId, urgency, evacuation: null};
  const queued = queuedAlertState(alertId);
  if (queued || pendingAnswers().some(pending => pending.alertId === alertId)) {
    // Responders may have the alert as it was; then the queue alone wouldn't change it.
    if (!queued || queued.wasSent) addPendingAnswer(answer);
    updateQueuedUrgency(alertId, urgency);
    recordAlertEvent({alertId, kind: 'urgencyChanged', at: now(), urgency}, accountId);
    const sending = sendWhatWaits();
    if (queued && !queued.isOnItsWay) return savedOutcome();
    await sending;
    return outcomeOf(answer);
  }

  const status = await postInTurn(answer, () => !safeAlertIds.has(alertId));
  if (status === NO_CONNECTION) return 'failed';
  if (!isSuccess(status)) return raiseAgain(answer, urgency);
  recordAlertEvent({alertId, kind: 'urgencyChanged', at: now(), urgency}, accountId);
  return 'told';
}

/** Whether nobody would hear of an answer about this alert: it got lost, or has ended. */
function isOver(alertId: string, history = alertEvents()): boolean {
  const events = eventsForAlert(history, alertId);
  if (isTakenBack(alertId)) return true;
  if (events.some(({kind}) => kind === 'safe' || kind === 'closed')) return true;
  return events.length > 0 && canAlertAgain(events, alertWait(alertId));
}

/** What became of an answer that was sent; a new alert may have taken its place. */
function outcomeOf(answer: PendingAnswer): HelpOutcome {
  const {accountId} = answer;
  if (safeAlertIds.has(answer.alertId)) return 'failed';
  const alertId = lastAlertId(accountId) ?? answer.alertId;
  if (isAnswerPending(answer) || queuedAlertState(alertId)) return savedOutcome();
  return hasAlertEvent(alertId, 'refused', accountId) ? 'refused' : 'told';
}

/** The backend doesn't go on with the alert that the answer is about, but help is still needed. */
async function raiseAgain(
  {alertId, accountId}: PendingAnswer,
  urgency: Urgency,
): Promise<HelpOutcome> {
  const last = lastAlertId(accountId);
  const isReplaced = last !== undefined && last !== alertId;
  if (isReplaced || safeAlertIds.has(alertId)) return 'failed';
  return raiseNewAlert(urgency, accountId);
}

async function raiseNewAlert(urgency: Urgency, accountId: string | null): Promise<HelpOutcome> {
  const outcome = await raiseAlert(buildAlert(urgency), accountId);
  if (outcome === 'queued') return savedOutcome();
  return outcome === 'sent' ? 'told' : 'refused';
}

const savedOutcome = () => (isAllStored() ? 'saved' : 'saved-while-open');

/** Whether everything that waits would survive a restart. */
export const isAllStored = (): boolean => [QUEUE_KEY, ANSWERS_KEY].every(emergencyStorage.isStored);

/** Whether an alert or answer still has to go out. */
export const isAnythingWaiting = (): boolean =>
  queuedAlerts().length > 0 || pendingAnswers().length > 0;

/** One attempt for every alert and answer that waits on the phone. */
export async function sendWhatWaits(): Promise<void> {
  emergencyStorage.storeRest();
  // Answers about alerts that arrived earlier don't wait for those that still have to.
  await Promise.all([sendPendingAnswers(), sendQueuedAlerts().then(sendPendingAnswers)]);
}

const sendPendingAnswers = oneAtATime(async () => {
  for (const answer of pendingAnswers()) {
    // An answer must not overtake its alert.
    if (queuedAlertState(answer.alertId) || !isAnswerPending(answer)) continue;
    const status = await postInTurn(answer, () => isAnswerPending(answer));
    if (status === NO_CONNECTION) return;
    if (status === NOT_FOUND && mayStillArrive(answer)) continue;
    if (isFinalCheckInAnswer(status)) await finishAnswer(answer, isSuccess(status));
  }
});

/** Whether the alert may reach the backend after the "I'm safe" about it. */
function mayStillArrive({alertId, accountId}: PendingAnswer): boolean {
  const events = eventsForAlert(alertEvents(accountId), alertId);
  const withdrawn = events.find(({kind}) => kind === 'safe');
  if (!withdrawn || events.some(({kind}) => kind === 'delivered')) return false;
  return mayStillBeUnderWay(Date.parse(withdrawn.at));
}

/** When the phone's clock is set back, the time lies ahead. */
const mayStillBeUnderWay = (givenUpAt: number): boolean =>
  Math.abs(Date.now() - givenUpAt) < LATE_MILLISECONDS;

async function finishAnswer(answer: PendingAnswer, isTaken: boolean) {
  const {alertId, accountId, urgency} = answer;
  if (isTaken) {
    // An alert that was withdrawn without an answer had arrived after all.
    recordAlertEventOnce({alertId, kind: 'delivered', at: now()}, accountId);
    if (!urgency) recordAlertEventOnce({alertId, kind: 'safe', at: now()}, accountId);
  }
  // "I'm safe" is said again until nothing can arrive after it that sends responders out in vain.
  if (isTaken && !urgency && mayStillBeUnderWay(helpGivenUpAt.get(alertId) ?? 0)) return;
  removePendingAnswer(answer);
  const isRefusedAlert = hasAlertEvent(alertId, 'refused', accountId);
  if (urgency && !isTaken && !isRefusedAlert) await raiseAgain(answer, urgency);
}

/** Whether sending the answer again would change nothing. Any other failure may pass. */
export const isFinalCheckInAnswer = (status: number): boolean =>
  isSuccess(status) || isRefusal(status);

/** The latest answer about each alert that was sent, or waits for its turn. */
const latestPosts = new Map<string, Promise<number>>();

/**
 * Answers about one alert go out one after another: an "I still need help" that the network holds
 * up would otherwise undo the "I'm safe" after it. What is no longer meant by then isn't sent.
 */
function postInTurn(answer: PendingAnswer, isStillMeant: () => boolean): Promise<number> {
  const before = latestPosts.get(answer.alertId) ?? Promise.resolve(NO_CONNECTION);
  const post = before.then(() => (isStillMeant() ? postAnswer(answer) : NO_CONNECTION));
  latestPosts.set(answer.alertId, post);
  return post;
}

/** When the latest "I still need help" about an alert was given up without an answer. */
const helpGivenUpAt = new Map<string, number>();

async function postAnswer({alertId, urgency, evacuation}: PendingAnswer): Promise<number> {
  if (!urgency) {
    const safe = {installId: installId(), isSafe: true, evacuation};
    return postToBackend(`/alerts/${alertId}/check-in`, safe);
  }
  const help = {installId: installId(), urgency};
  const status = await postToBackend(`/alerts/${alertId}/still-needs-help`, help);
  if (leavesArrivalOpen(status)) helpGivenUpAt.set(alertId, Date.now());
  if (isSuccess(status)) dropEarlierChecks(alertId);
  return status;
}

const now = () => new Date().toISOString();
