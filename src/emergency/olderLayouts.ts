import {z} from 'zod';
import {keyForAccount} from '../base/keyForAccount';
import {currentAccountId} from '../base/session';
import {alertEvents, eventsForAlert, HISTORY_KEY} from './alerts/alertHistory';
import {LAST_ALERT_KEY} from './alerts/alertQueue';
import {emergencyStorage, readList, readRecord, writeList} from './alerts/emergencyStorage';
import {addPendingAnswer} from './alerts/pendingAnswers';
import {QUEUE_KEY} from './alerts/queuedAlerts';
import {ROUTE_KEY} from './emergencyRoute';
import {evacuationTimerSchema} from './evacuationTimer';

/** Earlier versions kept one "I'm safe", and no other answer. */
const SINGLE_ANSWER_KEY = 'emergency.pendingSafeCheckIn';

const singleAnswerSchema = z.object({
  alertId: z.string(),
  evacuation: evacuationTimerSchema.nullable(),
});
const ownedSchema = z.looseObject({id: z.string(), accountId: z.string().nullish()});

/** Brings what earlier versions stored about emergencies into today's form. Called at the start. */
export function updateStoredEmergency(): void {
  const accountId = currentAccountId();
  moveSharedValue(LAST_ALERT_KEY, accountId);
  moveSharedValue(ROUTE_KEY, accountId);
  // Whoever is signed in now needn't be the one whose alerts the shared history holds.
  moveSharedValue(HISTORY_KEY, null);
  moveSingleAnswer(accountId);
  giveAlertsTheirOwner(accountId);
}

/** Earlier versions kept one value for the whole phone. */
function moveSharedValue(baseKey: string, accountId: string | null) {
  const shared = emergencyStorage.getString(baseKey);
  if (shared === undefined) return;
  const key = keyForAccount(baseKey, accountId);
  if (emergencyStorage.getString(key) === undefined) emergencyStorage.set(key, shared);
  emergencyStorage.remove(baseKey);
}

function moveSingleAnswer(accountId: string | null) {
  const answer = readRecord(SINGLE_ANSWER_KEY, singleAnswerSchema);
  if (answer) addPendingAnswer({...answer, accountId, urgency: null});
  emergencyStorage.remove(SINGLE_ANSWER_KEY);
}

/** Earlier versions didn't note who had raised an alert. */
function giveAlertsTheirOwner(accountId: string | null) {
  const queue = readList(QUEUE_KEY, ownedSchema);
  if (queue.every(alert => alert.accountId !== undefined)) return;
  const events = alertEvents(accountId);
  const ownerOf = (id: string) => (eventsForAlert(events, id).length > 0 ? accountId : null);
  writeList(
    QUEUE_KEY,
    queue.map(alert => ({...alert, accountId: alert.accountId ?? ownerOf(alert.id)})),
  );
}
