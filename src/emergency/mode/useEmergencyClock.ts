import {useIsFocused} from '@react-navigation/native';
import {useEffect, useReducer} from 'react';
import {alertEvents} from '../alerts/alertHistory';
import {lastAlertId} from '../alerts/alertQueue';
import {useEmergencyState} from '../alerts/emergencyStorage';
import {isEmergencyRouteRunning} from '../emergencyRoute';
import {evacuationTimes} from '../evacuationTimer';
import {elapsedSeconds, emergencyStartedAt} from './emergencyClock';

const TICK_MILLISECONDS = 1000;

/** Seconds since the emergency began, running; null when there is none to time. */
export function useEmergencyClock(): number | null {
  const isFocused = useIsFocused();
  const [, tick] = useReducer((count: number) => count + 1, 0);
  const startedAt = useEmergencyState(() =>
    emergencyStartedAt(alertEvents(), lastAlertId(), evacuationTimes(), isEmergencyRouteRunning()),
  );
  const isRunning = isFocused && startedAt !== null;

  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(tick, TICK_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isRunning]);

  return startedAt === null ? null : elapsedSeconds(startedAt, new Date());
}
