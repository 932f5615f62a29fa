import {floorIdOf} from '../../../building/floorIds';
import type {DashboardBucket, DashboardRange, DashboardStats} from './dashboardStats';

/** Figures for the test sign-in, which has no backend. */
export const MOCK_DASHBOARD_STATS: Record<DashboardRange, DashboardStats> = {
  Today: {
    buckets: bucketsOf('12a 0/0/0, 4a 0/0/0, 8a 1/1/0, 12p 0/2/1, 4p 1/0/1, 8p 0/0/0'),
    totalCount: 7,
    previousTotalCount: 4,
    floors: floorsOf({18: 3, 1: 2, 20: 2}),
    medianSecondsToDispatch: 95,
    medianSecondsToClose: 960,
    medianPositionAccuracy: 4.2,
  },
  Week: {
    buckets: bucketsOf('M 1/2/1, T 0/1/2, W 1/1/0, T 2/3/1, F 1/1/0, S 0/0/1, S 1/1/1'),
    totalCount: 21,
    previousTotalCount: 18,
    floors: floorsOf({18: 9, 1: 5, 20: 3, 17: 2, 19: 2}),
    medianSecondsToDispatch: 100,
    medianSecondsToClose: 1080,
    medianPositionAccuracy: 4.5,
  },
  Month: {
    buckets: bucketsOf('Sep 8 3/6/4, Sep 15 2/5/6, Sep 22 4/8/3, Sep 29 6/9/6'),
    totalCount: 62,
    previousTotalCount: 55,
    floors: floorsOf({18: 24, 1: 14, 20: 10, 17: 8, 19: 6}),
    medianSecondsToDispatch: 110,
    medianSecondsToClose: 1140,
    medianPositionAccuracy: 4.6,
  },
  Year: {
    buckets: bucketsOf(
      'N 4/9/7, D 2/5/4, J 5/10/8, F 6/12/9, M 7/13/10, A 3/6/5, M 2/4/3, J 4/8/6, J 6/11/9, A 7/14/11, S 8/15/12, O 1/2/1',
    ),
    totalCount: 249,
    previousTotalCount: 0,
    floors: floorsOf({18: 92, 1: 57, 20: 42, 17: 33, 19: 25}),
    medianSecondsToDispatch: 105,
    medianSecondsToClose: 1110,
    medianPositionAccuracy: 4.4,
  },
};

/** From "label red/orange/yellow", joined by commas. */
function bucketsOf(text: string): DashboardBucket[] {
  return text.split(', ').map(column => {
    const [, label, counts] = column.match(/^(.+) (\S+)$/)!;
    const [red, orange, yellow] = counts.split('/').map(Number);
    return {label, red, orange, yellow};
  });
}

function floorsOf(counts: Record<number, number>) {
  return Object.entries(counts)
    .map(([level, count]) => ({floorId: floorIdOf(Number(level)), count}))
    .sort((a, b) => b.count - a.count);
}
