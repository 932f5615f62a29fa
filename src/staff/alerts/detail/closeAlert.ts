import {findSessionToken} from '../../../base/findSessionToken';
import {currentAlertData, reloadAlertData} from '../data/adminAlertStore';
import {type AlertData, alertIndex, type ConsoleCheckIn, teamForAlert} from '../data/alertData';
import {runAlertAction} from '../data/runAlertAction';
import {closeAlertOnServer} from '../data/staffAlertCalls';
import {closeStateFor, hasAskedForHelpSince} from '../rules/closeRule';

/**
 * Closes an alert unless its reporter needs help by now: what the screen knows may be seconds old,
 * and closing can't be undone. `checkIn` is what the reporter had said when it was decided.
 */
export async function closeAlert(
  alertId: string,
  checkIn: ConsoleCheckIn | undefined,
): Promise<'closed' | 'failed' | 'still-needed'> {
  const token = await findSessionToken();
  if (!token || !(await reloadAlertData(token))) return 'failed';
  if (isClosed(currentAlertData(), alertId)) return 'closed';
  if (!mayStillClose(currentAlertData(), alertId, checkIn)) return 'still-needed';
  const isDone = await runAlertAction(
    sessionToken => closeAlertOnServer(sessionToken, alertId),
    data => isClosed(data, alertId),
  );
  return isDone ? 'closed' : 'failed';
}

/** The live alerts hold every open one, so one that is missing was closed too. */
const isClosed = ({progress}: AlertData, alertId: string): boolean =>
  (progress.get(alertId) ?? 'closed') === 'closed';

function mayStillClose(data: AlertData, alertId: string, checkIn: ConsoleCheckIn | undefined) {
  const {alerts, checkIns} = alertIndex(data);
  const raisedAt = alerts.get(alertId)?.raisedAt ?? '';
  const latest = checkIns.get(alertId);
  const {reason} = closeStateFor(raisedAt, latest, teamForAlert(data, alertId), Date.now());
  return reason !== null && !hasAskedForHelpSince(checkIn, latest);
}
