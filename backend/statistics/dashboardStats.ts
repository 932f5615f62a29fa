import {knownFloorId} from '../../src/emergency/alerts/knownPlace';
import type {Alert} from '../alerts/alertState';
import {DAY} from '../clock';

export const RANGES = ['today', 'week', 'month', 'year'] as const;
export type StatsRange = (typeof RANGES)[number];

/** The site's days begin at its own midnight, wherever this runs. */
const SITE_OFFSET = 8 * 60 * 60_000;

type Period = {label: string; start: number; end: number};

/** How many alerts were raised in a range of time, where, and how fast staff responded. */
export function dashboardStats(alerts: readonly Alert[], range: StatsRange, now: number) {
  const [periods, previousStart] = periodsOf(range, now);
  const start = periods[0].start;
  const raisedBetween = (from: number, to: number) =>
    alerts.filter(alert => raisedTime(alert) >= from && raisedTime(alert) < to);
  const raised = raisedBetween(start, periods[periods.length - 1].end);
  const byStaff = raised.flatMap(alert => (alert.closing?.byName ? [alert] : []));
  return {
    buckets: periods.map(({label, start, end}) => {
      const inPeriod = raisedBetween(start, end);
      const count = (urgency: string) => inPeriod.filter(alert => alert.urgency === urgency).length;
      return {label, red: count('red'), orange: count('orange'), yellow: count('yellow')};
    }),
    totalCount: raised.length,
    previousTotalCount: raisedBetween(previousStart, start).length,
    floors: floorCounts(raised),
    medianSecondsToDispatch: median(secondsTo(raised, ({dispatch}) => dispatch?.at)),
    // What closed by itself after days says nothing about the staff.
    medianSecondsToClose: median(secondsTo(byStaff, ({closing}) => closing?.at)),
    medianPositionAccuracy: median(raised.map(({positionAccuracy}) => positionAccuracy)),
  };
}

/** No alert arrives before it is raised: then the reporter's clock is fast. */
const raisedTime = ({raisedAt, receivedAt}: Alert) =>
  Math.min(Date.parse(raisedAt), Date.parse(receivedAt));

/** The range's columns, oldest first, and where the range before it begins. */
function periodsOf(range: StatsRange, now: number): [Period[], previousStart: number] {
  const today = siteMidnight(now);
  if (range === 'today') {
    return [periods(today, DAY / 6, ['12a', '4a', '8a', '12p', '4p', '8p']), today - DAY];
  }
  if (range === 'week') {
    const start = today - 6 * DAY;
    const labels = days(start, 1, 7).map(day => 'SMTWTFS'[siteDate(day).getUTCDay()]);
    return [periods(start, DAY, labels), start - 7 * DAY];
  }
  if (range === 'month') {
    const start = today - 27 * DAY;
    return [periods(start, 7 * DAY, days(start, 7, 4).map(dayLabel)), start - 28 * DAY];
  }
  const firstOfMonth = (monthsAgo: number) => {
    const date = siteDate(now);
    return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() - monthsAgo) - SITE_OFFSET;
  };
  const months = Array.from({length: 12}, (_, i) => ({
    label: MONTHS[siteDate(firstOfMonth(11 - i)).getUTCMonth()][0],
    start: firstOfMonth(11 - i),
    end: firstOfMonth(10 - i),
  }));
  return [months, firstOfMonth(23)];
}

const periods = (start: number, length: number, labels: string[]): Period[] =>
  labels.map((label, i) => ({
    label,
    start: start + i * length,
    end: start + (i + 1) * length,
  }));

const days = (start: number, step: number, count: number) =>
  Array.from({length: count}, (_, i) => start + i * step * DAY);

const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

const dayLabel = (time: number) =>
  `${MONTHS[siteDate(time).getUTCMonth()]} ${siteDate(time).getUTCDate()}`;

/** Its UTC fields are the site's date and time. */
const siteDate = (time: number) => new Date(time + SITE_OFFSET);

const siteMidnight = (time: number) => Math.floor((time + SITE_OFFSET) / DAY) * DAY - SITE_OFFSET;

function floorCounts(alerts: readonly Alert[]) {
  const counts = new Map<string, number>();
  for (const alert of alerts) {
    const floorId = knownFloorId(alert);
    if (floorId) counts.set(floorId, (counts.get(floorId) ?? 0) + 1);
  }
  return [...counts]
    .map(([floorId, count]) => ({floorId, count}))
    .sort((a, b) => b.count - a.count);
}

const secondsTo = (alerts: readonly Alert[], timeOf: (alert: Alert) => string | undefined) =>
  alerts.flatMap(alert => {
    const time = timeOf(alert);
    return time ? [Math.max(0, (Date.parse(time) - raisedTime(alert)) / 1000)] : [];
  });

function median(values: number[]): number | null {
  if (values.length === 0) return null;
  const sorted = values.sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 ? sorted[middle] : (sorted[middle - 1] + sorted[middle]) / 2;
}
