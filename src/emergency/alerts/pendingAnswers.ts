import {z} from 'zod';
import {currentAccountId} from '../../base/session';
import {evacuationTimerSchema} from '../evacuationTimer';
import {emergencyStorage, readList, readRecord, writeList} from './emergencyStorage';
import {urgencySchema} from './urgencies';

const ANSWERS_KEY = 'emergency.pendingAnswers';
/** Earlier versions kept one "I'm safe", and no other answer. */
const SINGLE_ANSWER_KEY = 'emergency.pendingSafeCheckIn';

const pendingAnswerSchema = z.object({
  alertId: z.string(),
  accountId: z.string().nullable(),
  /** Null: "I'm safe". Else how urgently help is still needed. */
  urgency: urgencySchema.nullable(),
  /** The way out of the building, of somebody safe who was timed on it. */
  evacuation: evacuationTimerSchema.nullable(),
});

/** What a student answered about an alert, until the backend knows it. */
export type PendingAnswer = z.infer<typeof pendingAnswerSchema>;

const singleAnswerSchema = pendingAnswerSchema.pick({alertId: true, evacuation: true});

export function pendingAnswers(): PendingAnswer[] {
  const answers = readList(ANSWERS_KEY, pendingAnswerSchema);
  const single = readRecord(SINGLE_ANSWER_KEY, singleAnswerSchema);
  if (!single) return answers;
  const moved = [{...single, accountId: currentAccountId(), urgency: null}, ...answers];
  writeList(ANSWERS_KEY, moved);
  emergencyStorage.remove(SINGLE_ANSWER_KEY);
  return moved;
}

/** Takes the place of an earlier answer about the same alert. */
export function addPendingAnswer(answer: PendingAnswer): void {
  const others = pendingAnswers().filter(({alertId}) => alertId !== answer.alertId);
  writeList(ANSWERS_KEY, [...others, answer]);
}

/** A newer answer about the same alert stays. */
export function removePendingAnswer(answer: PendingAnswer): void {
  writeList(
    ANSWERS_KEY,
    pendingAnswers().filter(other => !isSameAnswer(other, answer)),
  );
}

export const isAnswerPending = (answer: PendingAnswer): boolean =>
  pendingAnswers().some(other => isSameAnswer(other, answer));

const isSameAnswer = (a: PendingAnswer, b: PendingAnswer) =>
  a.alertId === b.alertId && a.urgency === b.urgency;
