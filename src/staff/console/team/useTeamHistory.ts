import {useCallback, useMemo, useState} from 'react';
import {useLoaded} from '../../kit/useLoaded';
import {HISTORY_LOAD_FAILED_TEXT, historyRows, loadTeamHistoryOnServer} from './teamHistory';

/** The sheet with the team's history; it loads each time it opens. */
export function useTeamHistory() {
  const {
    value: events,
    isLoading,
    hasFailed,
    reload,
  } = useLoaded(loadTeamHistoryOnServer, {
    startsLoading: false,
  });
  const [isOpen, setIsOpen] = useState(false);
  return {
    isOpen,
    rows: useMemo(() => historyRows(events ?? []), [events]),
    isLoading,
    errorText: hasFailed ? HISTORY_LOAD_FAILED_TEXT : '',
    open: useCallback(() => {
      setIsOpen(true);
      reload();
    }, [reload]),
    retry: () => void reload(),
    close: () => setIsOpen(false),
  };
}
