import {isInEmergencyMode} from './emergencyRoute';
import {isAlertScreenOpen} from './hold/alertScreens';

const CHECK_MILLISECONDS = 1000;

/**
 * Resolves once nobody on this phone calls for help, waits for responders or is led out. It never
 * does at once: between two screens, or before the map has found the way, it may just look so.
 */
export async function untilEmergencyIsOver(): Promise<void> {
  do await new Promise(resolve => setTimeout(resolve, CHECK_MILLISECONDS));
  while (isAlertScreenOpen() || isInEmergencyMode());
}
