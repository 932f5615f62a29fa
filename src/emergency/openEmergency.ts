import {openedAppFor} from '../account/roles';
import {readSavedAccount} from '../account/savedAccount';
import {isInEmergencyMode} from './emergencyRoute';
import {isAlertScreenOpen} from './hold/alertScreens';

const CHECK_MILLISECONDS = 1000;

/**
 * Resolves once nobody in the student app calls for help, waits for responders or is led out. It never
 * does at once: between two screens, or before the map has found the way, it may just look so.
 */
export async function untilEmergencyIsOver(): Promise<void> {
  do await new Promise(resolve => setTimeout(resolve, CHECK_MILLISECONDS));
  while (isStudentAppOpen() && (isAlertScreenOpen() || isInEmergencyMode()));
}

/** The staff console doesn't ask how the user's own alert stands, so there its end is never learned. */
function isStudentAppOpen(): boolean {
  const {role, viewAsStudent} = readSavedAccount();
  return role !== null && openedAppFor(role, viewAsStudent) === 'user';
}
