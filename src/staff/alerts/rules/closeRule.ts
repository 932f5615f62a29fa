import {dateAndTime} from '../../../emergency/alerts/alertTexts';
import type {AlertTeamMember, ConsoleCheckIn} from '../data/alertData';

export const CLOSE_UNLOCK_DAYS = 3;

const DAY_MILLISECONDS = 86_400_000;

/** Why an alert may be closed: its reporter is safe, somebody is with them, or it is old. */
export type CloseReason = 'safe' | 'arrived' | 'old';

export type CloseState = {
  /** Null: it must stay open. */
  reason: CloseReason | null;
  /** Who was there first, when that is the reason. */
  arrivedName: string | null;
  /** When it becomes old. Null when nobody can tell since when it has been open. */
  unlocksAt: string | null;
};

export function closeStateFor(
  raisedAt: string,
  checkIn: ConsoleCheckIn | undefined,
  team: readonly AlertTeamMember[],
  now: number,
): CloseState {
  const unlockTime = Date.parse(raisedAt) + CLOSE_UNLOCK_DAYS * DAY_MILLISECONDS;
  const unlocksAt = Number.isNaN(unlockTime) ? null : new Date(unlockTime).toISOString();
  const stateFor = (reason: CloseReason | null, arrivedName: string | null = null) => ({
    reason,
    arrivedName,
    unlocksAt,
  });
  if (checkIn?.safe) return stateFor('safe');
  const arrived = firstArrived(team);
  if (arrived) return stateFor('arrived', arrived.name);
  return stateFor(now >= unlockTime ? 'old' : null);
}

function firstArrived(team: readonly AlertTeamMember[]): AlertTeamMember | null {
  let first: AlertTeamMember | null = null;
  let earliest = Number.POSITIVE_INFINITY;
  for (const member of team) {
    const time = Date.parse(member.arrivedAt ?? '');
    if (time < earliest) [first, earliest] = [member, time];
  }
  return first;
}

export function closeConfirmMessage({reason, arrivedName}: CloseState): string {
  if (reason === 'safe') return "They said they're safe.";
  return reason === 'arrived' ? `${arrivedName} arrived.` : 'Raised over 3 days ago.';
}

export const closeUnlocksLabel = ({unlocksAt}: CloseState): string | null =>
  unlocksAt && `Close unlocks ${dateAndTime(unlocksAt)}`;

/**
 * Whether the reporter has asked for help since the check-in was as `earlier`: whoever was about to
 * close the alert has to think again, also when another reason remains.
 */
export const hasAskedForHelpSince = (
  earlier: ConsoleCheckIn | undefined,
  now: ConsoleCheckIn | undefined,
): boolean => now?.safe === false && now.answeredAt !== earlier?.answeredAt;
