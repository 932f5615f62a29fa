import {useState} from 'react';
import {type AlertOutcome, buildAlert, raiseAlert} from '../alertQueue';
import type {Urgency} from '../urgencies';
import {useEventsForAlert} from './useAlertEvents';

type RaisingStep = 'choose' | 'sending' | AlertOutcome;

/** The alert that a screen raises, and what has become of it so far. */
export function useRaisedAlert() {
  const [alertId, setAlertId] = useState<string | null>(null);
  const [firstOutcome, setFirstOutcome] = useState<AlertOutcome | null>(null);
  const kinds = useEventsForAlert(alertId).map(({kind}) => kind);

  const raise = async (urgency: Urgency) => {
    const alert = buildAlert(urgency);
    setAlertId(alert.id);
    setFirstOutcome(null);
    setFirstOutcome(await raiseAlert(alert));
  };

  // What waits on the phone may still get through, or be refused, while the user looks at it.
  const laterOutcome: AlertOutcome | null = kinds.includes('delivered')
    ? 'sent'
    : kinds.includes('refused')
      ? 'refused'
      : null;

  const step: RaisingStep =
    alertId === null ? 'choose' : (laterOutcome ?? firstOutcome ?? 'sending');

  return {
    step,
    raise,
    startAgain: () => setAlertId(null),
  };
}
