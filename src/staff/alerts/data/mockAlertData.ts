import {profileInitials} from '../../../account/accountRules';
import {
  type AlertData,
  type AlertProgress,
  type AlertTeamMember,
  alertIndex,
  type Incident,
  NO_ALERT_DATA,
} from './alertData';
import {
  MOCK_ALERT_ROOM_LABELS,
  MOCK_ALERTS,
  MOCK_CHECK_INS,
  MOCK_FLOOR_ASSIGNMENTS,
  MOCK_INCIDENTS,
} from './mockAlerts';
import {MOCK_RESPONDERS} from './mockTeam';

const records: AlertData = {
  ...NO_ALERT_DATA,
  alerts: MOCK_ALERTS,
  checkIns: MOCK_CHECK_INS,
  incidents: MOCK_INCIDENTS,
  roomLabels: MOCK_ALERT_ROOM_LABELS,
  responders: MOCK_RESPONDERS,
  floorResponders: MOCK_FLOOR_ASSIGNMENTS,
  isMock: true,
};

/** What the console of an account without a role shows. */
export const MOCK_ALERT_DATA: AlertData = {
  ...records,
  progress: new Map(
    MOCK_ALERTS.map(({id}) => [id, progressOf(alertIndex(records).incidents.get(id))]),
  ),
  alertTeams: new Map(MOCK_INCIDENTS.map(incident => [incident.alertId, teamOf(incident)])),
};

function progressOf(incident: Incident | undefined): AlertProgress {
  if (!incident) return 'open';
  return incident.closedAt ? 'closed' : 'dispatched';
}

function teamOf({responderId, responderName, dispatchedAt}: Incident): AlertTeamMember[] {
  if (!responderId || !responderName || !dispatchedAt) return [];
  return [
    {
      id: responderId,
      name: responderName,
      initials: profileInitials(responderName),
      assignedAt: dispatchedAt,
      onWayAt: null,
      arrivedAt: null,
      fromFloor: false,
    },
  ];
}
