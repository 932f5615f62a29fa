import {z} from 'zod';
import {evacuationTimerSchema} from '../evacuationTimer';
import {readList, writeList} from './emergencyStorage';
import {urgencySchema} from './urgencies';

export const ANSWERS_KEY = 'emergency.pendingAnswers';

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

export const pendingAnswers = (): PendingAnswer[] => readList(ANSWERS_KEY, pendingAnswerSchema);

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

/** The student has said "I'm safe" about an alert, and the backend doesn't know yet. */
export const isTakenBack = (alertId: string): boolean =>
  pendingAnswers().some(answer => answer.alertId === alertId && answer.urgency === null);

export const isAnswerPending = (answer: PendingAnswer): boolean =>
  pendingAnswers().some(other => isSameAnswer(other, answer));

const isSameAnswer = (a: PendingAnswer, b: PendingAnswer) =>
  a.alertId === b.alertId && a.urgency === b.urgency;
