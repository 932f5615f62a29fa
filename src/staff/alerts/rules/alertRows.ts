import {knownFloorId} from '../../../emergency/alerts/knownPlace';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import {type AlertData, alertIndex, type ConsoleAlert} from '../data/alertData';
import {POSITION_ONLY_TEXT} from '../data/roomLabelFor';
import {instantOf} from './alertRanges';

export type AlertRowModel = {
  alert: ConsoleAlert;
  roomLabel: string;
  accuracyLabel: string;
  exitLabel: string | null;
  /** Neither this nor the next: nobody asked whether they are safe. */
  isUnanswered: boolean;
  isAnswered: boolean;
};

export function getAlertRow(data: AlertData, alertId: string): AlertRowModel | null {
  const alert = alertIndex(data).alerts.get(alertId);
  return alert ? alertRow(data, alert) : null;
}

function alertRow(data: AlertData, alert: ConsoleAlert): AlertRowModel {
  const checkIn = alertIndex(data).checkIns.get(alert.id);
  return {
    alert,
    roomLabel: data.roomLabels.get(alert.id) ?? POSITION_ONLY_TEXT,
    accuracyLabel: accuracyLabel(alert.positionAccuracy),
    exitLabel: exitLabel(alert.nearestExitNodeId),
    isUnanswered: checkIn !== undefined && checkIn.answeredAt === null,
    isAnswered: checkIn !== undefined && checkIn.answeredAt !== null,
  };
}

export const accuracyLabel = (metres: number): string => `±${Math.round(metres)} m`;

/** "exit-18-stair-a" is "Stair A". */
function exitLabel(exitNodeId: string | null): string | null {
  const words = exitNodeId?.split('-').slice(2) ?? [];
  return words.map(word => word.charAt(0).toUpperCase() + word.slice(1)).join(' ') || null;
}

/** The floor's open alerts: the most urgent first, then who gave no answer, then the longest wait. */
export const getFloorAlertRows = (data: AlertData, levelId: string): AlertRowModel[] =>
  alertIndex(data)
    .active.filter(alert => knownFloorId(alert) === levelId)
    .map(alert => alertRow(data, alert))
    .sort(
      (a, b) =>
        URGENCY_RANKS[a.alert.urgency] - URGENCY_RANKS[b.alert.urgency] ||
        Number(b.isUnanswered) - Number(a.isUnanswered) ||
        instantOf(a.alert.raisedAt) - instantOf(b.alert.raisedAt),
    );

/** Lower is more urgent. */
export const URGENCY_RANKS: Record<Urgency, number> = {red: 0, orange: 1, yellow: 2};

export type FloorAlertFilter = 'all' | Urgency | 'unanswered' | 'answered';

export type FloorFilterCounts = Record<FloorAlertFilter, number>;

export const filterFloorAlertRows = (
  rows: readonly AlertRowModel[],
  filter: FloorAlertFilter,
): readonly AlertRowModel[] => rows.filter(row => passes(row, filter));

export function getFloorFilterCounts(rows: readonly AlertRowModel[]): FloorFilterCounts {
  const count = (filter: FloorAlertFilter) => filterFloorAlertRows(rows, filter).length;
  return {
    all: rows.length,
    red: count('red'),
    orange: count('orange'),
    yellow: count('yellow'),
    unanswered: count('unanswered'),
    answered: count('answered'),
  };
}

function passes(row: AlertRowModel, filter: FloorAlertFilter): boolean {
  if (filter === 'all') return true;
  if (filter === 'unanswered') return row.isUnanswered;
  if (filter === 'answered') return row.isAnswered;
  return row.alert.urgency === filter;
}

/** How long ago an alert was raised. Empty when its time can't be read. */
export function formatTimeAgo(time: string, now: number): string {
  const minutes = Math.round((now - Date.parse(time)) / 60_000);
  if (Number.isNaN(minutes)) return '';
  if (minutes < 1) return 'just now';
  if (minutes < 60) return `${minutes} min`;
  const hours = Math.floor(minutes / 60);
  if (hours >= 24) return `${Math.floor(hours / 24)} d`;
  return minutes % 60 === 0 ? `${hours} h` : `${hours} h ${minutes % 60} min`;
}
