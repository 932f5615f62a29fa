import {useEffect} from 'react';
import type {AccountRole} from '../../../account/roles';
import {findSessionToken} from '../../../base/findSessionToken';
import {adminAlertStore, clearAlertData, refreshAlertData, setAlertData} from './adminAlertStore';
import {MOCK_ALERT_DATA} from './mockAlertData';

export const POLL_MILLISECONDS = 10_000;

/** Keeps the staff alerts up to date while the console is open. */
export function useAlertPolling(accountRole: AccountRole | null): void {
  useEffect(() => startAlertPolling(accountRole), [accountRole]);
}

/** An account without a role sees the built-in alerts. The result stops the polling. */
export function startAlertPolling(accountRole: AccountRole | null): () => void {
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout>;

  if (accountRole === null) setAlertData(MOCK_ALERT_DATA);
  else pollInTurn();

  return () => {
    isStopped = true;
    clearTimeout(timer);
    clearAlertData();
  };

  /** The next poll begins on time, but never before this one has ended. */
  async function pollInTurn() {
    const pause = new Promise<void>(resolve => {
      timer = setTimeout(resolve, POLL_MILLISECONDS);
    });
    await poll();
    await pause;
    if (!isStopped) pollInTurn();
  }

  async function poll() {
    const token = await findSessionToken();
    if (isStopped) return;
    if (token) await refreshAlertData(token);
    else adminAlertStore.setState({hasFailed: true});
  }
}
