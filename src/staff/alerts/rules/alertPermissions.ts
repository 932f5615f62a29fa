import type {AccountRole} from '../../../account/roles';
import type {AlertProgress, AlertTeamMember, ConsoleCheckIn} from '../data/alertData';
import type {TeamProgressStep} from '../data/staffAlertCalls';

// Who is offered what. The built-in alerts can be given responders, since that stays on the phone,
// but nobody can ask or close what doesn't exist. An alert that isn't loaded has no progress.

const DISPATCHING_ROLES: readonly (AccountRole | null)[] = ['super_admin', 'admin', 'dispatcher'];

export const canAssignFloors = (role: AccountRole | null, isMock: boolean): boolean =>
  isMock || DISPATCHING_ROLES.includes(role);

export const canAssignForAlert = (
  progress: AlertProgress | undefined,
  role: AccountRole | null,
  isMock: boolean,
): boolean => progress !== 'closed' && canAssignFloors(role, isMock);

export const canCloseAlerts = (role: AccountRole | null, isMock: boolean): boolean =>
  !isMock && DISPATCHING_ROLES.includes(role);

/** Responders may ask too. Whoever still needs help can be asked again. */
export function canAskSafety(
  progress: AlertProgress | undefined,
  checkIn: ConsoleCheckIn | undefined,
  role: AccountRole | null,
  isMock: boolean,
): boolean {
  if (isMock || role === null || role === 'student') return false;
  if (progress === undefined || progress === 'closed') return false;
  return checkIn?.safe !== true;
}

export const askSafetyLabel = (checkIn: ConsoleCheckIn | undefined): string =>
  checkIn ? 'Ask again if safe' : "Ask if they're safe";

/** What somebody on the alert's team reports next, whatever their role. */
export function teamProgressFor(
  progress: AlertProgress | undefined,
  team: readonly AlertTeamMember[],
  accountId: string | null,
): TeamProgressStep | null {
  const member = team.find(({id}) => id === accountId);
  if (progress !== 'dispatched' || !member || member.arrivedAt) return null;
  return member.onWayAt ? 'arrived' : 'on-way';
}

export const teamProgressLabel = (step: TeamProgressStep): string =>
  step === 'on-way' ? 'On my way' : 'Arrived';
