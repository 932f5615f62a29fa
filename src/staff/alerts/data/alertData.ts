import type {Position} from '../../../building/geometry';
import type {Urgency} from '../../../emergency/alerts/urgencies';

// What the console knows about alerts. Floors are levels as text ("17"), times are ISO-8601.

/** An alert is active until it is closed. */
export type AlertProgress = 'open' | 'dispatched' | 'closed';

/** Only the built-in alerts are anything but sent: others reach staff through the backend. */
export type Delivery = 'sent' | 'queued' | 'failed';

export type ConsoleAlert = {
  id: string;
  /** Empty for alerts of the backend: staff see a name at most. */
  userId: string;
  urgency: Urgency;
  at: Position;
  /** Null outside the building. */
  floorId: string | null;
  /** Metres. */
  positionAccuracy: number;
  nearestExitNodeId: string | null;
  raisedAt: string;
  delivery: Delivery;
};

/** `safe` is null until the reporter has answered. */
export type ConsoleCheckIn = {
  alertId: string;
  askedAt: string;
  answeredAt: string | null;
  safe: boolean | null;
};

/** What staff did with an alert: the dispatch and the closing. */
export type Incident = {
  id: string;
  alertId: string;
  dispatched: boolean;
  dispatchedAt: string | null;
  responderId: string | null;
  responderName: string | null;
  dispatchedByName?: string | null;
  closedAt: string | null;
  closedByName?: string | null;
  closedAutomatically?: boolean;
  notes: string;
};

export type AlertTeamMember = {
  id: string;
  name: string;
  initials: string;
  assignedAt: string;
  onWayAt: string | null;
  arrivedAt: string | null;
  /** Came with the standing team of the alert's floor. */
  fromFloor: boolean;
};

export type Responder = {id: string; name: string; initials: string};

/** The reporter's way out of the building. */
export type EvacuationTimes = {
  startedAt: string;
  exitReachedAt: string | null;
  safeAt: string | null;
};

/**
 * A line of the backend's own timeline. Kinds: "asked", "assigned", "removed", "on-way", "arrived"
 * and "safe"; any other says that the reporter still needs help.
 */
export type AlertStep = {
  kind: string;
  at: string;
  actorName?: string | null;
  responderName?: string | null;
  fromFloor?: boolean | null;
  urgency?: Urgency | null;
};

/**
 * All alerts at one moment. Snapshots are replaced, never edited, so that what is worked out from
 * one can be kept with it. The maps have alert ids as keys.
 */
export type AlertData = {
  alerts: readonly ConsoleAlert[];
  checkIns: readonly ConsoleCheckIn[];
  incidents: readonly Incident[];
  roomLabels: ReadonlyMap<string, string>;
  reporterNames: ReadonlyMap<string, string>;
  progress: ReadonlyMap<string, AlertProgress>;
  raisedUrgencies: ReadonlyMap<string, Urgency>;
  alertSteps: ReadonlyMap<string, readonly AlertStep[]>;
  receivedTimes: ReadonlyMap<string, string>;
  alertTeams: ReadonlyMap<string, readonly AlertTeamMember[]>;
  evacuationTimes: ReadonlyMap<string, EvacuationTimes>;
  /** Everybody who can be sent. */
  responders: readonly Responder[];
  /** The standing team of each floor: level to responder ids. */
  floorResponders: ReadonlyMap<string, readonly string[]>;
  recentSignedOutAlertCount: number;
  isSignedOutFlood: boolean;
  /** The built-in alerts: nothing that is done to them leaves the phone. */
  isMock: boolean;
};

export const NO_ALERT_DATA: AlertData = {
  alerts: [],
  checkIns: [],
  incidents: [],
  roomLabels: new Map(),
  reporterNames: new Map(),
  progress: new Map(),
  raisedUrgencies: new Map(),
  alertSteps: new Map(),
  receivedTimes: new Map(),
  alertTeams: new Map(),
  evacuationTimes: new Map(),
  responders: [],
  floorResponders: new Map(),
  recentSignedOutAlertCount: 0,
  isSignedOutFlood: false,
  isMock: false,
};

/** What screens look up in a snapshot again and again; made once for each. */
export type AlertIndex = {
  active: readonly ConsoleAlert[];
  alerts: ReadonlyMap<string, ConsoleAlert>;
  checkIns: ReadonlyMap<string, ConsoleCheckIn>;
  incidents: ReadonlyMap<string, Incident>;
};

const indexes = new WeakMap<AlertData, AlertIndex>();

export function alertIndex(data: AlertData): AlertIndex {
  let index = indexes.get(data);
  if (!index) {
    index = {
      active: data.alerts.filter(({id}) => data.progress.get(id) !== 'closed'),
      alerts: firstByKey(data.alerts, ({id}) => id),
      checkIns: firstByKey(data.checkIns, ({alertId}) => alertId),
      incidents: firstByKey(data.incidents, ({alertId}) => alertId),
    };
    indexes.set(data, index);
  }
  return index;
}

function firstByKey<T>(entries: readonly T[], keyOf: (entry: T) => string): Map<string, T> {
  const byKey = new Map<string, T>();
  for (const entry of entries) {
    const key = keyOf(entry);
    if (!byKey.has(key)) byKey.set(key, entry);
  }
  return byKey;
}

/** The id as the backend writes it: a message may spell it in other letters. */
export const knownAlertId = ({alerts}: AlertData, alertId: string): string =>
  alerts.find(({id}) => id.toLowerCase() === alertId.toLowerCase())?.id ?? alertId;

export const activeAlerts = (data: AlertData): readonly ConsoleAlert[] => alertIndex(data).active;

/** The floor's standing team, without those who are no responders any more. */
export const teamForFloor = (data: AlertData, levelId: string): Responder[] =>
  (data.floorResponders.get(levelId) ?? []).flatMap(
    id => data.responders.find(responder => responder.id === id) ?? [],
  );

export const teamForAlert = (data: AlertData, alertId: string): readonly AlertTeamMember[] =>
  data.alertTeams.get(alertId) ?? [];

/** On how many open alerts each responder is. */
export function assignedAlertCounts(data: AlertData): Map<string, number> {
  const counts = new Map<string, number>();
  for (const [alertId, team] of data.alertTeams) {
    if (data.progress.get(alertId) === 'closed') continue;
    for (const {id} of team) counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return counts;
}

export function assignedAlertsLabel(count: number | undefined): string | null {
  if (!count) return null;
  return count === 1 ? '1 alert' : `${count} alerts`;
}
