import {useEffect, useState} from 'react';
import {useStore} from 'zustand';
import {findSessionToken} from '../../../base/findSessionToken';
import {
  adminAlertStore,
  currentAlertData,
  lastRefreshNumber,
  refreshAlertData,
  refreshAlertHistory,
} from '../data/adminAlertStore';

export type MissingAlert = 'loading' | 'unreachable' | 'gone';

/**
 * What to say in place of an alert that isn't loaded. Somebody may come from a message that is
 * newer than the latest poll, so only alerts loaded since then count; the history has the last word.
 */
export function useMissingAlert(): MissingAlert {
  const [openedAfter] = useState(lastRefreshNumber);
  const [isGone, setIsGone] = useState(false);
  const refreshNumber = useStore(adminAlertStore, state => state.refreshNumber);
  const hasFailed = useStore(adminAlertStore, state => state.hasFailed);
  const isMock = useStore(adminAlertStore, ({live}) => live.isMock);
  const isOverdue = refreshNumber > openedAfter;

  // Seconds count for somebody who opened a message, so this doesn't wait for the next poll.
  useEffect(() => {
    findSessionToken().then(token => {
      if (token && !currentAlertData().isMock) refreshAlertData(token);
    });
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each refresh is a new try
  useEffect(() => {
    if (!isOverdue || isGone) return;
    let isCurrent = true;
    findSessionToken().then(async token => {
      if (token && (await refreshAlertHistory(token)) && isCurrent) setIsGone(true);
    });
    return () => {
      isCurrent = false;
    };
  }, [isOverdue, isGone, refreshNumber]);

  if (isMock || (isGone && isOverdue)) return 'gone';
  return hasFailed ? 'unreachable' : 'loading';
}
