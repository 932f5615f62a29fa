import {alertEvents} from '../alerts/alertHistory';
import {lastAlertId} from '../alerts/alertQueue';
import {isEmergencyRouteRunning} from '../emergencyRoute';
import {evacuationTimes} from '../evacuationTimer';
import {elapsedSeconds, emergencyStartedAt} from './emergencyClock';
import {useRedrawWhileFocused} from './useRedrawWhileFocused';

const TICK_MILLISECONDS = 1000;

/** Seconds since the emergency began, running; null when there is none to time. */
export function useEmergencyClock(): number | null {
  useRedrawWhileFocused(TICK_MILLISECONDS);
  const startedAt = emergencyStartedAt(
    alertEvents(),
    lastAlertId(),
    evacuationTimes(),
    isEmergencyRouteRunning(),
  );
  return startedAt === null ? null : elapsedSeconds(startedAt, new Date());
}
