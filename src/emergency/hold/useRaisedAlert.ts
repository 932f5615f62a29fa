import {useState} from 'react';
import {type AlertOutcome, type AlertRecord, buildAlert, raiseAlert} from '../alerts/alertQueue';
import {knownFloorId} from '../alerts/alertRecord';
import type {Urgency} from '../alerts/urgencies';
import {useEventsForAlert} from '../alerts/useAlertEvents';

type RaisingStep = 'choose' | 'sending' | AlertOutcome;

type Raised = {alert: AlertRecord; firstOutcome: AlertOutcome | null};

/** The alert that a screen raises, and what has become of it so far. */
export function useRaisedAlert() {
  const [raised, setRaised] = useState<Raised | null>(null);
  const kinds = useEventsForAlert(raised?.alert.id).map(({kind}) => kind);

  const raise = async (urgency: Urgency) => {
    const alert = buildAlert(urgency);
    setRaised({alert, firstOutcome: null});
    const firstOutcome = await raiseAlert(alert);
    // The user may have raised another one meanwhile.
    setRaised(current => (current?.alert === alert ? {alert, firstOutcome} : current));
  };

  return {
    step: raised ? stepOf(raised, kinds) : 'choose',
    isPlaceKnown: raised !== null && knownFloorId(raised.alert) !== null,
    raise,
    startAgain: () => setRaised(null),
  };
}

function stepOf({firstOutcome}: Raised, kinds: readonly string[]): RaisingStep {
  // What waits on the phone may still get through, or be refused, while the user looks at it.
  if (kinds.includes('delivered')) return 'sent';
  if (kinds.includes('refused')) return 'refused';
  return firstOutcome ?? 'sending';
}
