import {levelOfFloorId} from '../building/floorIds';
import type {RouteStart} from '../building/routes/routeState';
import type {LastKnownPosition} from './lastKnownPosition';

/** From this age on a saved position is named in hours, as a warning. */
export const OLD_POSITION_MINUTES = 60;

export function fallbackStart(
  hasLiveFix: boolean,
  saved: LastKnownPosition | null,
): LastKnownPosition | null {
  return hasLiveFix ? null : saved;
}

export function routeStartOf(saved: LastKnownPosition | null): RouteStart | null {
  return saved && {position: saved.at, level: levelOfFloorId(saved.floorId)};
}

/** Whole minutes that have passed; a time still to come counts as now. */
export function minutesSince(isoTime: string, now: Date | number): number {
  return Math.max(0, Math.floor((Number(now) - Date.parse(isoTime)) / 60_000));
}

export function fallbackStartText(minutes: number): string {
  if (minutes >= OLD_POSITION_MINUTES)
    return `Your last known position is ${Math.floor(minutes / 60)} h old`;
  return minutes === 0
    ? 'From your last known position, just now'
    : `From your last known position, ${minutes} min ago`;
}
