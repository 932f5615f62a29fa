import {useReducer} from 'react';
import {useAuth} from '../../account/AuthProvider';
import {storage} from '../../base/stores';
import {emergencyStorage} from '../alerts/emergencyStorage';
import {consentIdentityFor, isConsentNeededFor} from './consentRules';

const ACCEPTED_BY_KEY = 'emergency.consentAcceptedBy';

/** Whether this person has yet to agree to what an alert sends. */
export function useEmergencyConsent() {
  const identity = consentIdentityFor(useAuth().email);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  storage.useString(ACCEPTED_BY_KEY);

  const acceptConsent = () => {
    emergencyStorage.set(ACCEPTED_BY_KEY, identity);
    // A full phone keeps the answer in memory only, and the store doesn't tell of that.
    redraw();
  };

  return {
    isConsentNeeded: isConsentNeededFor(emergencyStorage.getString(ACCEPTED_BY_KEY), identity),
    acceptConsent,
  };
}
