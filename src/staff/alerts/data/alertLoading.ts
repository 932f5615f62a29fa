import {findSessionToken} from '../../../base/findSessionToken';
import {type AdminAlertState, adminAlertStore, refreshAlertData} from './adminAlertStore';

/** Polls come more often: whoever waits this long has lost the backend. */
const STALE_AFTER_MILLISECONDS = 30_000;

export type AlertLoading =
  /** Nothing is known yet, which must never look like a calm building. */
  | {state: 'loading' | 'failed'}
  /** `staleSince` is when the last good answer came, once that is too long ago. */
  | {state: 'loaded'; staleSince: number | null};

export const NOT_LOADED_TEXTS = {
  loading: 'Loading alerts',
  failed: "Couldn't load the alerts.",
};

/** How much the live alerts can be trusted at a moment. */
export function alertLoading(
  {live, updatedAt, hasFailed}: AdminAlertState,
  now: number,
): AlertLoading {
  if (live.isMock) return {state: 'loaded', staleSince: null};
  if (updatedAt === null) return {state: hasFailed ? 'failed' : 'loading'};
  // Either way: a phone that sets its clock back meanwhile can't tell how long it has been.
  const isStale = Math.abs(now - updatedAt) > STALE_AFTER_MILLISECONDS;
  return {state: 'loaded', staleSince: isStale ? updatedAt : null};
}

/** For somebody who doesn't want to wait for the next poll. */
export async function loadAlertsAgain(): Promise<void> {
  adminAlertStore.setState({hasFailed: false});
  const token = await findSessionToken();
  if (token) await refreshAlertData(token);
  else adminAlertStore.setState({hasFailed: true});
}
