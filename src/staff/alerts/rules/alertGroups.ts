import {groupBy} from '../../../base/groupBy';
import {isPositionKnown, knownFloorId} from '../../../emergency/alerts/knownPlace';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import type {AlertRange} from '../../../routes';
import {
  type AlertData,
  activeAlerts,
  alertIndex,
  type ConsoleAlert,
  type Responder,
  teamForFloor,
} from '../data/alertData';
import {OUTSIDE_TEXT, POSITION_UNKNOWN_TEXT} from '../data/roomLabelFor';
import {alertsInRange} from './alertRanges';
import {URGENCY_RANKS} from './alertRows';

export type UrgencyCounts = Record<Urgency, number>;

export type LiveAlertStats = {
  activeAlertCount: number;
  urgencyCounts: UrgencyCounts;
  /** These two count closed alerts too, for as long as the backend lists them. */
  unansweredCheckInCount: number;
  openIncidentCount: number;
  /** Alerts that still wait on their reporters' phones. */
  queuedOnPhoneCount: number;
};

export function getLiveAlertStats(data: AlertData): LiveAlertStats {
  const active = activeAlerts(data);
  return {
    activeAlertCount: active.length,
    urgencyCounts: countUrgencies(active),
    unansweredCheckInCount: data.checkIns.filter(({answeredAt}) => answeredAt === null).length,
    openIncidentCount: data.incidents.filter(({closedAt}) => closedAt === null).length,
    queuedOnPhoneCount: active.filter(({delivery}) => delivery === 'queued').length,
  };
}

/** An alert that nobody else on its floor would draw attention to. */
export type OutlierAlert = {alert: ConsoleAlert; reasonLabel: string; isUnanswered: boolean};

/** Several alerts on one floor. */
export type FloorGroup = {
  floorId: string;
  alertCount: number;
  urgencyCounts: UrgencyCounts;
  unansweredCount: number;
  /** The floor's standing team. */
  team: Responder[];
};

export type AlertGroups = {
  outliers: OutlierAlert[];
  floors: FloorGroup[];
  /** The number of alerts on those floors. */
  groupedCount: number;
};

/** The open alerts of a range, each of them either an outlier or part of its floor's group. */
export function getAlertGroups(data: AlertData, range: AlertRange, now: number): AlertGroups {
  const alerts = alertsInRange(activeAlerts(data), range, now);
  const alertsByFloor = groupBy(alerts, knownFloorId);
  const isOutlier = (alert: ConsoleAlert) => {
    const floorId = knownFloorId(alert);
    return floorId === null || alertsByFloor.get(floorId)?.length === 1;
  };

  const alone = alerts.filter(isOutlier);
  // After a fire there may be dozens of them, and they have no floor whose list would sort them.
  const unplaced = alone
    .filter(alert => !isPositionKnown(alert))
    .sort((a, b) => URGENCY_RANKS[a.urgency] - URGENCY_RANKS[b.urgency]);
  const outliers = [...alone.filter(isPositionKnown), ...unplaced].map(alert => ({
    alert,
    reasonLabel: reasonLabel(alert),
    isUnanswered: isCheckInUnanswered(data, alert.id),
  }));
  const floors = [...alertsByFloor]
    .flatMap(([floorId, onFloor]) =>
      floorId === null || onFloor.length === 1 ? [] : floorGroup(data, floorId, onFloor),
    )
    .sort(byNeed);
  return {outliers, floors, groupedCount: alerts.length - outliers.length};
}

function reasonLabel(alert: ConsoleAlert): string {
  if (alert.floorId === null) return OUTSIDE_TEXT;
  const floorId = knownFloorId(alert);
  return floorId === null ? POSITION_UNKNOWN_TEXT : `Floor ${floorId}, alone`;
}

const floorGroup = (
  data: AlertData,
  floorId: string,
  alerts: readonly ConsoleAlert[],
): FloorGroup => ({
  floorId,
  alertCount: alerts.length,
  urgencyCounts: countUrgencies(alerts),
  unansweredCount: alerts.filter(({id}) => isCheckInUnanswered(data, id)).length,
  team: teamForFloor(data, floorId),
});

/** Floors that nobody looks after lead the list. */
const byNeed = (a: FloorGroup, b: FloorGroup) =>
  Number(a.team.length > 0) - Number(b.team.length > 0) ||
  b.alertCount - a.alertCount ||
  Number(a.floorId) - Number(b.floorId);

/** Somebody asked whether they are safe, and the phone hasn't answered. */
export const isCheckInUnanswered = (data: AlertData, alertId: string): boolean =>
  alertIndex(data).checkIns.get(alertId)?.answeredAt === null;

function countUrgencies(alerts: readonly ConsoleAlert[]): UrgencyCounts {
  const counts = {red: 0, orange: 0, yellow: 0};
  for (const {urgency} of alerts) counts[urgency]++;
  return counts;
}
