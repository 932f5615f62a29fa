import type {AccountRecord} from '../accounts/accountState';
import type {AlertReport, EvacuationTimes} from './alertSchemas';

export type Urgency = AlertReport['urgency'];

/** An alert and everything that happened to it. All times are ISO-8601. */
export type Alert = AlertReport & {
  receivedAt: string;
  /** Null: nobody was signed in on the phone. */
  reporterId: string | null;
  raisedUrgency: Urgency;
  /** The latest question whether the reporter is safe, or what they said unasked. */
  checkIn: CheckIn | null;
  evacuation: EvacuationTimes | null;
  team: TeamMember[];
  /** `byName` is null when the floor's standing team was sent by itself. */
  dispatch: {at: string; byName: string | null} | null;
  /** `byName` is null when the alert closed by its age. */
  closing: {at: string; byName: string | null; notes: string} | null;
  steps: AlertStep[];
};

/** Asked and answered at the same moment: the reporter spoke up unasked. */
export type CheckIn = {askedAt: string; answeredAt: string | null; isSafe: boolean | null};

export type TeamMember = {
  accountId: string;
  name: string;
  /** Came with the standing team of the alert's floor. */
  fromFloor: boolean;
  assignedAt: string;
  onWayAt: string | null;
  arrivedAt: string | null;
};

/** One line of the timeline that staff see. */
export type AlertStep = {
  kind: 'asked' | 'assigned' | 'removed' | 'on-way' | 'arrived' | 'safe' | 'still-needs-help';
  at: string;
  actorName?: string;
  responderName?: string;
  fromFloor?: boolean;
  urgency?: Urgency | null;
};

export type AlertState = {
  /** In the order in which they came. */
  byId: Map<string, Alert>;
  /** Milliseconds; null: old alerts stay open. */
  autoCloseSince: number | null;
  /** Account ids of each floor's standing team, by floor id. */
  floorTeams: Map<string, readonly string[]>;
};

export const createAlertState = (): AlertState => ({
  byId: new Map(),
  autoCloseSince: null,
  floorTeams: new Map(),
});

export function addAlert(
  alerts: AlertState,
  report: AlertReport,
  reporter: AccountRecord | null,
  now: string,
): Alert {
  const alert: Alert = {
    ...report,
    receivedAt: now,
    reporterId: reporter?.id ?? null,
    raisedUrgency: report.urgency,
    checkIn: null,
    evacuation: null,
    team: [],
    dispatch: null,
    closing: null,
    steps: [],
  };
  alerts.byId.set(report.id, alert);
  return alert;
}
