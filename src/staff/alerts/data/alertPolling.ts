import {useEffect} from 'react';
import {useStore} from 'zustand';
import type {AccountRole} from '../../../account/roles';
import {findSessionToken} from '../../../base/findSessionToken';
import {adminAlertStore, clearAlertData, refreshAlertData, setAlertData} from './adminAlertStore';
import {MOCK_ALERT_DATA} from './mockAlertData';

export const POLL_MILLISECONDS = 10_000;

/**
 * Keeps the staff alerts up to date while the console is open. `onRefused`: the session has ended,
 * or the account is no longer on the staff.
 */
export function useAlertPolling(accountRole: AccountRole | null, onRefused: () => void): void {
  useEffect(() => startAlertPolling(accountRole), [accountRole]);
  const refusalCount = useStore(adminAlertStore, state => state.refusalCount);
  useEffect(() => {
    if (refusalCount > 0) onRefused();
  }, [refusalCount, onRefused]);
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
