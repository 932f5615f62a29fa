import {useState} from 'react';
import {type AlertOutcome, type AlertRecord, buildAlert, raiseAlert} from '../alerts/alertQueue';
import {knownFloorId} from '../alerts/knownPlace';
import type {Urgency} from '../alerts/urgencies';
import {useAlert} from '../alerts/useAlertEvents';

export type RaisingStep =
  | 'choose'
  | 'sending'
  | AlertOutcome
  /** Responders have it, but not where the user is. */
  | 'sent-without-place'
  /** The phone has no space for it, so it waits as long as the app runs. */
  | 'queued-while-open'
  /** "I'm safe" was said meanwhile. */
  | 'safe';

type Raised = {alert: AlertRecord; firstOutcome: AlertOutcome | null};

/** The alert that a screen raises, and what has become of it so far. */
export function useRaisedAlert() {
  const [raised, setRaised] = useState<Raised | null>(null);
  const {events, wait} = useAlert(raised?.alert.id);

  const raise = async (urgency: Urgency) => {
    const alert = buildAlert(urgency);
    setRaised({alert, firstOutcome: null});
    const firstOutcome = await raiseAlert(alert);
    // The user may have raised another one meanwhile.
    setRaised(current => (current?.alert === alert ? {alert, firstOutcome} : current));
  };

  function findStep(): RaisingStep {
    if (raised === null) return 'choose';
    const kinds = events.map(({kind}) => kind);
    // What waits on the phone may still get through, or be refused, while the user looks at it.
    if (kinds.includes('safe')) return 'safe';
    if (kinds.includes('delivered')) {
      return knownFloorId(raised.alert) === null ? 'sent-without-place' : 'sent';
    }
    if (kinds.includes('refused')) return 'refused';
    if (raised.firstOutcome === null) return 'sending';
    return wait === 'kept-while-open' ? 'queued-while-open' : raised.firstOutcome;
  }

  return {step: findStep(), raise, startAgain: () => setRaised(null)};
}
