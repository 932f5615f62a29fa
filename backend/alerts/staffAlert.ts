import type {AccountState} from '../accounts/accountState';
import type {Alert} from './alertState';

/** An alert as staff get it: without the phone or the account that it came from. */
export function staffAlert(alert: Alert, accounts: AccountState) {
  const {id, urgency, raisedUrgency, at, floorId, positionAccuracy, nearestExitNodeId} = alert;
  const {raisedAt, receivedAt, checkIn, evacuation, steps, closing, dispatch} = alert;
  const reporter = accounts.byId.get(alert.reporterId ?? '');
  return {
    id,
    urgency,
    raisedUrgency,
    at,
    floorId,
    positionAccuracy,
    nearestExitNodeId,
    raisedAt,
    receivedAt,
    checkIn,
    evacuation,
    steps,
    reporter: reporter?.displayName ?? alert.reporterName,
    isReporterSignedIn: reporter !== undefined,
    status: closing ? 'closed' : dispatch ? 'dispatched' : 'open',
    incident: dispatch || closing ? incidentOf(alert) : null,
    responders: alert.team.map(({accountId, ...member}) => ({id: accountId, ...member})),
  };
}

const incidentOf = ({id, dispatch, closing, team}: Alert) => ({
  id: `incident-${id}`,
  dispatchedAt: dispatch?.at ?? null,
  dispatchedByName: dispatch?.byName ?? null,
  responderId: team[0]?.accountId ?? null,
  responderName: team[0]?.name ?? null,
  closedAt: closing?.at ?? null,
  closedByName: closing?.byName ?? null,
  closedAutomatically: closing !== null && closing.byName === null,
  notes: closing?.notes ?? '',
});
