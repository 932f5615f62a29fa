import {useEffect, useState} from 'react';
import {findSessionToken} from '../../../base/findSessionToken';
import {refreshAlertHistory} from '../data/adminAlertStore';
import {mergedAlertData} from '../data/mergedAlertData';
import {useAdminAlertState} from '../data/useAdminAlertData';
import {type HistorySection, historyEntries, historySections} from '../rules/closedAlerts';

export type AlertHistory = {
  sections: HistorySection[];
  state: 'loading' | 'loaded' | 'failed';
  reload: () => void;
};

export const HISTORY_FAILED_TEXT = 'Could not reach the server';

/** The closed alerts, loaded anew each time that they are shown. */
export function useAlertHistory(isShown: boolean, now: number): AlertHistory {
  const {live, history} = useAdminAlertState();
  const {isMock} = live;
  const [state, setState] = useState<AlertHistory['state']>('loading');
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt loads again
  useEffect(() => {
    if (!isShown || isMock) return;
    let isWanted = true;
    setState('loading');
    loadHistory().then(isLoaded => {
      if (isWanted) setState(isLoaded ? 'loaded' : 'failed');
    });
    return () => {
      isWanted = false;
    };
  }, [isShown, isMock, attempt]);

  return {
    sections: isShown ? historySections(historyEntries(mergedAlertData(live, history)), now) : [],
    state: isMock ? 'loaded' : state,
    reload: () => setAttempt(attempt + 1),
  };
}

async function loadHistory(): Promise<boolean> {
  const token = await findSessionToken();
  return token !== null && refreshAlertHistory(token);
}
