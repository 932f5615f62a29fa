import {minutesAndSeconds, twoDigits} from '../../base/dates';
import {type AlertEvent, eventsForAlert} from '../alerts/alertHistory';
import type {EvacuationTimer} from '../evacuationTimer';

/** When the emergency began that the account is in; null when there is none to time. */
export function emergencyStartedAt(
  events: readonly AlertEvent[],
  lastAlertId: string | null | undefined,
  evacuationTimer: EvacuationTimer | null,
  isRouteRunning: boolean,
): string | null {
  const alert = lastAlertId ? eventsForAlert(events, lastAlertId) : [];
  if (alert.some(({kind}) => kind === 'safe' || kind === 'closed')) return null;
  const made = alert.findLast(({kind}) => kind === 'made');
  if (made) return made.at;
  return isRouteRunning && evacuationTimer?.safeAt === null ? evacuationTimer.startedAt : null;
}

export const elapsedSeconds = (startedAt: string, now: Date): number =>
  Math.max(0, Math.floor((now.getTime() - Date.parse(startedAt)) / 1000));

/** As in "1:15" or "2 h 01 min". */
export function bannerClockText(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return minutesAndSeconds(seconds);
  return `${Math.floor(minutes / 60)} h ${twoDigits(minutes % 60)} min`;
}
