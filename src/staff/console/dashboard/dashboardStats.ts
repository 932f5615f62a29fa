import {z} from 'zod';
import {apiRequest} from '../../../base/apiRequest';
import {floorLevelId} from '../../alerts/data/staffAlerts';

/** In the order of their buttons. */
export const DASHBOARD_RANGES = ['Today', 'Week', 'Month', 'Year'] as const;
export type DashboardRange = (typeof DASHBOARD_RANGES)[number];

const count = z.number().int().nonnegative();
const median = z.number().nullable();

const bucketSchema = z.object({label: z.string(), red: count, orange: count, yellow: count});

/** One column of the chart: the alerts of a part of the range, by urgency. */
export type DashboardBucket = z.infer<typeof bucketSchema>;

const statsSchema = z.object({
  /** Oldest first; of a week, today comes last. */
  buckets: z.array(bucketSchema),
  totalCount: count,
  /** Of the range of the same length before. */
  previousTotalCount: count,
  /** Highest count first. */
  floors: z.array(z.object({floorId: z.string(), count})),
  medianSecondsToDispatch: median,
  medianSecondsToClose: median,
  /** Metres. */
  medianPositionAccuracy: median,
});

export type DashboardStats = z.infer<typeof statsSchema>;

export const EMPTY_DASHBOARD_STATS: DashboardStats = {
  buckets: [],
  totalCount: 0,
  previousTotalCount: 0,
  floors: [],
  medianSecondsToDispatch: null,
  medianSecondsToClose: null,
  medianPositionAccuracy: null,
};

export async function fetchDashboardStats(
  sessionToken: string,
  range: DashboardRange,
): Promise<DashboardStats | null> {
  const path = `/admin/stats?range=${range.toLowerCase()}`;
  const {status, body} = await apiRequest(path, statsSchema, {token: sessionToken});
  return status === 200 ? body : null;
}

const RANGE_COMPARISON_LABELS: Record<DashboardRange, string> = {
  Today: 'vs yesterday',
  Week: 'vs last week',
  Month: 'vs last 4 weeks',
  Year: 'vs last year',
};

/** As in "+3 vs last week". */
export function changeLabel(stats: DashboardStats, range: DashboardRange): string {
  const change = stats.totalCount - stats.previousTotalCount;
  return `${change < 0 ? '' : '+'}${change} ${RANGE_COMPARISON_LABELS[range]}`;
}

/** An en dash. */
export const NO_VALUE = '–';

export function formatDuration(seconds: number | null): string {
  if (seconds === null) return NO_VALUE;
  // Rounded first: 119.6 seconds are 2 minutes, not 1 minute and 60 seconds.
  const wholeSeconds = Math.round(seconds);
  const minutes = Math.floor(wholeSeconds / 60);
  const rest = wholeSeconds % 60;
  return rest === 0 ? `${minutes}m` : `${minutes}m ${rest}s`;
}

export const formatAccuracy = (metres: number | null): string =>
  metres === null ? NO_VALUE : `±${metres.toFixed(1)} m`;

const WEEKDAY_LABELS = ['S', 'M', 'T', 'W', 'Th', 'F', 'S'];

/** The site has no daylight saving. */
const SITE_UTC_OFFSET_MILLISECONDS = 8 * 3_600_000;

/** The weekday at the site, whatever the phone's time zone is; 0 is Sunday. */
export const siteWeekday = (time: number): number =>
  new Date(time + SITE_UTC_OFFSET_MILLISECONDS).getUTCDay();

/** The last seven days, today last, in the order of a calendar week. */
export function sundayFirstBuckets(
  buckets: readonly DashboardBucket[],
  todayWeekday: number,
): readonly DashboardBucket[] {
  if (buckets.length !== 7) return buckets;
  return WEEKDAY_LABELS.map((label, weekday) => {
    const daysAgo = (todayWeekday - weekday + 7) % 7;
    return {...buckets[6 - daysAgo], label};
  });
}

const MAXIMUM_PIXELS_PER_ALERT = 15;
export const MAXIMUM_BAR_HEIGHT = 96;

export const bucketTotal = ({red, orange, yellow}: DashboardBucket): number =>
  red + orange + yellow;

/** The scale at which the tallest column still fits. */
export function pixelsPerAlert(buckets: readonly DashboardBucket[]): number {
  const highest = Math.max(0, ...buckets.map(bucketTotal));
  if (highest === 0) return MAXIMUM_PIXELS_PER_ALERT;
  return Math.min(MAXIMUM_PIXELS_PER_ALERT, MAXIMUM_BAR_HEIGHT / highest);
}

/** Running sums are rounded, not the parts, so that the parts add up to the column. */
export function stackedHeights(
  {red, orange, yellow}: DashboardBucket,
  scale: number,
  roundToPixel: (height: number) => number,
): {yellow: number; orange: number; red: number} {
  const yellowTop = roundToPixel(yellow * scale);
  const orangeTop = roundToPixel((yellow + orange) * scale);
  const redTop = roundToPixel((yellow + orange + red) * scale);
  return {yellow: yellowTop, orange: orangeTop - yellowTop, red: redTop - orangeTop};
}

export type FloorBarRow = {floorLabel: string; count: number};

export const floorCounts = ({floors}: DashboardStats): FloorBarRow[] =>
  floors.map(({floorId, count}) => ({floorLabel: `F${floorLevelId(floorId) ?? floorId}`, count}));

/** The width of a floor's bar beside that of the busiest floor. */
export const barPercent = (count: number, highest: number): number =>
  highest === 0 ? 0 : (count / highest) * 100;
