import {useEffect, useState} from 'react';
import type {AccountRole} from '../../../account/roles';
import {findSessionToken} from '../../../base/findSessionToken';
import {
  type DashboardRange,
  type DashboardStats,
  EMPTY_DASHBOARD_STATS,
  fetchDashboardStats,
} from './dashboardStats';
import {MOCK_DASHBOARD_STATS} from './sampleStats';

const DASHBOARD_POLL_MILLISECONDS = 30_000;

export type DashboardLoadState = 'loading' | 'loaded' | 'failed';

/** What the screen shows. Once there are figures, a failed poll leaves them there. */
export const dashboardView = (loadState: DashboardLoadState) => ({
  isOverlayShown: loadState === 'loading',
  isErrorShown: loadState === 'failed',
  isContentShown: loadState !== 'failed',
});

export const loadStateAfterFetch = (
  before: DashboardLoadState,
  gotStats: boolean,
): DashboardLoadState => (gotStats || before === 'loaded' ? 'loaded' : 'failed');

type Figures = {
  stats: DashboardStats;
  /** Milliseconds: the last of a week's columns belongs to that day. */
  arrivedAt: number;
  loadState: DashboardLoadState;
};

/** The figures of a range, as new as the last half minute. Without a role they are samples. */
export function useDashboardStats(range: DashboardRange, accountRole: AccountRole | null) {
  const [figures, setFigures] = useState<Figures>({
    stats: EMPTY_DASHBOARD_STATS,
    arrivedAt: 0,
    loadState: 'loading',
  });
  const [retryCount, setRetryCount] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry begins anew
  useEffect(() => {
    const show = (stats: DashboardStats | null) =>
      setFigures(before => ({
        ...(stats ? {stats, arrivedAt: Date.now()} : before),
        loadState: loadStateAfterFetch(before.loadState, stats !== null),
      }));
    if (accountRole === null) {
      show(MOCK_DASHBOARD_STATS[range]);
      return;
    }
    let isOver = false;
    const poll = async () => {
      const token = await findSessionToken();
      if (isOver) return;
      const stats = token === null ? null : await fetchDashboardStats(token, range);
      if (!isOver) show(stats);
    };
    setFigures(before => ({...before, loadState: 'loading'}));
    poll();
    const timer = setInterval(poll, DASHBOARD_POLL_MILLISECONDS);
    return () => {
      isOver = true;
      clearInterval(timer);
    };
  }, [range, accountRole, retryCount]);

  return {...figures, retry: () => setRetryCount(count => count + 1)};
}
