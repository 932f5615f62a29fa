import {monthAndDay} from '../../../base/dates';
import type {AlertRange} from '../../../routes';
import type {ConsoleAlert} from '../data/alertData';

// Days, hours and midnights are the phone's own.

type RangeTexts = {range: AlertRange; label: string; emptyTitle: string};

const RANGES: readonly RangeTexts[] = [
  {range: 'today', label: 'Today', emptyTitle: 'No active alerts'},
  {range: 'yesterday', label: 'Yesterday', emptyTitle: 'No alerts yesterday'},
  {range: 'twoDaysAgo', label: '2 days ago', emptyTitle: 'No alerts 2 days ago'},
  {range: 'older', label: 'Over 3 days', emptyTitle: 'No alerts over 3 days old'},
];

/** In the order of the menu. */
export const ALERT_RANGES: readonly AlertRange[] = RANGES.map(({range}) => range);

export const alertRangeLabel = (range: AlertRange): string => textsOf(range).label;

export const alertRangeEmptyTitle = (range: AlertRange): string => textsOf(range).emptyTitle;

const textsOf = (range: AlertRange) => RANGES.find(texts => texts.range === range) ?? RANGES[0]!;

/** "Today" holds every alert: nobody who still waits for help may drop out of sight at midnight. */
export function isInRange(time: string, range: AlertRange, now: number): boolean {
  const days = daysBefore(time, now);
  if (range === 'yesterday') return days === 1;
  if (range === 'twoDaysAgo') return days === 2;
  if (range === 'older') return days >= 3;
  return true;
}

export const alertsInRange = (
  alerts: readonly ConsoleAlert[],
  range: AlertRange,
  now: number,
): readonly ConsoleAlert[] => alerts.filter(({raisedAt}) => isInRange(raisedAt, range, now));

export type AlertSection<Row> = {title: string; rows: Row[]};

export const EARLIER_SECTION_TITLE = 'Earlier, still open';

/** Rows under their three hours of the day, the oldest under their days; the newest come first. */
export function alertSections<Row extends {alert: Pick<ConsoleAlert, 'raisedAt'>}>(
  rows: readonly Row[],
  range: AlertRange,
  now: number,
): AlertSection<Row>[] {
  const earlier: Row[] = [];
  const sections = new Map<number, AlertSection<Row>>();
  for (const row of [...rows].sort(byNewestAlert)) {
    const {raisedAt} = row.alert;
    // An alert without a readable time must show somewhere, too.
    if (range === 'today' && !(daysBefore(raisedAt, now) <= 0)) {
      earlier.push(row);
      continue;
    }
    const start = range === 'older' ? startOfDay(raisedAt) : startOfClockBlock(raisedAt);
    const section = sections.get(start);
    if (section) section.rows.push(row);
    else {
      const title = range === 'older' ? monthAndDay(raisedAt) : clockBlockTitle(raisedAt);
      sections.set(start, {title, rows: [row]});
    }
  }
  const dated = [...sections.values()];
  return earlier.length > 0 ? [{title: EARLIER_SECTION_TITLE, rows: earlier}, ...dated] : dated;
}

/** As in "3 pm – 6 pm". */
export function clockBlockTitle(time: string): string {
  const start = blockHour(time);
  return `${hourLabel(start)} – ${hourLabel((start + BLOCK_HOURS) % 24)}`;
}

const BLOCK_HOURS = 3;

const hourLabel = (hour: number) => `${hour % 12 || 12} ${hour < 12 ? 'am' : 'pm'}`;

const blockHour = (time: string) => {
  const hour = new Date(time).getHours();
  return hour - (hour % BLOCK_HOURS);
};

const startOfClockBlock = (time: string) => new Date(time).setHours(blockHour(time), 0, 0, 0);

const startOfDay = (time: string | number) => new Date(time).setHours(0, 0, 0, 0);

/** Rounded, as the days on which the clocks change have 23 or 25 hours. */
const daysBefore = (time: string, now: number) =>
  Math.round((startOfDay(now) - startOfDay(time)) / 86_400_000);

const byNewestAlert = (
  a: {alert: Pick<ConsoleAlert, 'raisedAt'>},
  b: {alert: Pick<ConsoleAlert, 'raisedAt'>},
) => instantOf(b.alert.raisedAt) - instantOf(a.alert.raisedAt);

/** Times are compared as instants: their texts may name different time zones. Unreadable is oldest. */
export const instantOf = (time: string): number => Date.parse(time) || 0;
