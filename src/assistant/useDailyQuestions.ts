import {keyForAccount} from '../base/keyForAccount';
import {storage} from '../base/stores';
import {DAILY_QUESTION_LIMIT} from './assistantTexts';

const QUESTION_DATE_KEY = 'assistant.questionDate';
const QUESTIONS_ASKED_KEY = 'assistant.questionsAsked';

/** How many questions the account has left on this day of the phone. */
export function useDailyQuestions(accountId: string | null) {
  const dateKey = keyForAccount(QUESTION_DATE_KEY, accountId);
  const countKey = keyForAccount(QUESTIONS_ASKED_KEY, accountId);
  const [date] = storage.useString(dateKey);
  const [count = 0] = storage.useNumber(countKey);
  const asked = date === dayText(new Date()) ? count : 0;

  return {
    questionsLeft: Math.max(0, DAILY_QUESTION_LIMIT - asked),
    usedFraction: Math.min(1, asked / DAILY_QUESTION_LIMIT),
    recordQuestion() {
      const today = dayText(new Date());
      const askedToday = storage.getString(dateKey) === today ? storage.getNumber(countKey) : 0;
      try {
        storage.set(countKey, (askedToday ?? 0) + 1);
        storage.set(dateKey, today);
      } catch {
        // A full phone can't count; the question was asked all the same.
      }
    },
  };
}

const dayText = (day: Date) => `${day.getFullYear()}-${day.getMonth() + 1}-${day.getDate()}`;
