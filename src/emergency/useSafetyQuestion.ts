import {useCallback, useEffect, useRef, useState} from 'react';
import {lastAlertId} from './alerts/alertQueue';
import {checkAlertStatus, waitingQuestionAskedAt} from './alerts/alertStatus';
import {useAlertEvents} from './alerts/useAlertEvents';
import {isAnsweringWhetherSafe} from './safetyAskers';

const POLL_MILLISECONDS = 15_000;

/** Whether responders wait for an answer to "Are you safe?". `close` puts this one question aside. */
export function useSafetyQuestion(): {isAsked: boolean; close: () => void} {
  const [askedAt, setAskedAt] = useState<string | null>(null);
  const dismissedAskedAt = useRef<string | null>(null);
  const questionCount = useAlertEvents().filter(({kind}) => kind === 'asked').length;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another screen may hear of a question first
  useEffect(() => {
    let isShown = true;
    async function poll() {
      const alertId = lastAlertId();
      if (!alertId) return setAskedAt(null);
      const answer = await checkAlertStatus();
      // A question that comes meanwhile may be answered by what the student is about to say.
      if (!isShown || !answer || isAnsweringWhetherSafe()) return;
      // The question ends with its alert, which may have happened while the answer was coming.
      const isCurrent = lastAlertId() === alertId;
      setAskedAt(isCurrent ? waitingQuestionAskedAt(answer, dismissedAskedAt.current) : null);
    }
    poll();
    const timer = setInterval(poll, POLL_MILLISECONDS);
    return () => {
      isShown = false;
      clearInterval(timer);
    };
  }, [questionCount]);

  const close = useCallback(() => {
    if (askedAt) dismissedAskedAt.current = askedAt;
    setAskedAt(null);
  }, [askedAt]);

  return {isAsked: askedAt !== null, close};
}
