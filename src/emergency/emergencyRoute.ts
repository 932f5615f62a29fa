import {z} from 'zod';
import {keyForAccount} from '../base/keyForAccount';
import {currentAccountId} from '../base/session';
import {lastAlertId} from './alerts/alertQueue';
import {emergencyStorage, readRecord} from './alerts/emergencyStorage';
import {clearEvacuationTimer} from './evacuationTimer';

export const ROUTE_KEY = 'emergency.routeDestination';

const emergencyRouteSchema = z.object({
  roomName: z.string(),
  level: z.number(),
  /** Only for a way to the assembly area. */
  evacuationKind: z.enum(['footbridge', 'gates']).optional(),
});

/** Where the map leads somebody in an emergency, also after the app was closed. */
export type EmergencyRoute = z.infer<typeof emergencyRouteSchema>;

let hasRouteEnded = false;

export const saveEmergencyRoute = (route: EmergencyRoute): void =>
  emergencyStorage.set(keyForAccount(ROUTE_KEY, currentAccountId()), JSON.stringify(route));

export const savedEmergencyRoute = (): EmergencyRoute | null =>
  readRecord(keyForAccount(ROUTE_KEY, currentAccountId()), emergencyRouteSchema);

/** Without an alert that goes on, the emergency ends with its route. */
export function clearEmergencyRoute(): void {
  emergencyStorage.remove(keyForAccount(ROUTE_KEY, currentAccountId()));
  // Or its timer would go on in the next emergency.
  if (!isInEmergencyMode()) clearEvacuationTimer();
}

export const isEmergencyRouteRunning = (): boolean => savedEmergencyRoute() !== null;

/** Ends the emergency from outside the map, which learns it through `takeRouteEnd`. */
export function endEmergency(): void {
  if (isEmergencyRouteRunning()) hasRouteEnded = true;
  clearEmergencyRoute();
}

/** True once after an emergency with a route was ended elsewhere. */
export function takeRouteEnd(): boolean {
  const hasEnded = hasRouteEnded;
  hasRouteEnded = false;
  return hasEnded;
}

export const isInEmergencyMode = (): boolean =>
  lastAlertId() !== undefined || isEmergencyRouteRunning();
