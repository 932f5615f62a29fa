import {useAuth} from '../../account/AuthProvider';
import {emergencyStorage, useEmergencyState} from '../alerts/emergencyStorage';
import {consentIdentityFor, isConsentNeededFor} from './consentRules';

const ACCEPTED_BY_KEY = 'emergency.consentAcceptedBy';

/** Whether this person has yet to agree to what an alert sends. */
export function useEmergencyConsent() {
  const identity = consentIdentityFor(useAuth().email);
  const acceptedBy = useEmergencyState(() => emergencyStorage.getString(ACCEPTED_BY_KEY));
  return {
    isConsentNeeded: isConsentNeededFor(acceptedBy, identity),
    acceptConsent: () => emergencyStorage.set(ACCEPTED_BY_KEY, identity),
  };
}
