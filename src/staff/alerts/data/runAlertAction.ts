import {findSessionToken} from '../../../base/findSessionToken';
import {consoleVisit, currentAlertData, reloadAlertData} from './adminAlertStore';
import type {AlertData} from './alertData';

/**
 * Has the backend do something and reloads the alerts, whatever came of it. When the answer got
 * lost, or somebody else was quicker, the alerts show whether it is done.
 */
export async function runAlertAction(
  send: (token: string) => Promise<boolean>,
  isDone: (data: AlertData) => boolean,
  /** Shows what the backend has taken before the reload does. */
  showDone = () => {},
): Promise<boolean> {
  const visit = consoleVisit();
  const token = await findSessionToken();
  if (!token) return false;
  const wasConfirmed = await send(token);
  if (visit !== consoleVisit()) return wasConfirmed;
  if (wasConfirmed) showDone();
  const isReloaded = await reloadAlertData(token);
  return wasConfirmed || (isReloaded && isDone(currentAlertData()));
}
