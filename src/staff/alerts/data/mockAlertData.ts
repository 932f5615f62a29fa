import {profileInitials} from '../../../account/accountRules';
import {
  type AlertData,
  type AlertProgress,
  type AlertTeamMember,
  alertIndex,
  type Incident,
  NO_ALERT_DATA,
  teamForAlert,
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

/** Sends responders to a built-in alert. */
export function withMockTeam(
  data: AlertData,
  alertId: string,
  responderIds: readonly string[],
): AlertData {
  const assignedAt = new Date().toISOString();
  const known = teamForAlert(data, alertId);
  const team = responderIds.flatMap(id => {
    const responder = data.responders.find(candidate => candidate.id === id);
    const added = responder && newMember(responder, assignedAt);
    return known.find(member => member.id === id) ?? added ?? [];
  });
  const dispatch = alertIndex(data).incidents.get(alertId) ?? {
    id: `incident-of-${alertId}`,
    alertId,
    dispatched: true,
    dispatchedAt: assignedAt,
    responderId: team[0]?.id ?? null,
    responderName: team[0]?.name ?? null,
    closedAt: null,
    notes: '',
  };
  return {
    ...data,
    alertTeams: new Map(data.alertTeams).set(alertId, team),
    progress: new Map(data.progress).set(alertId, 'dispatched'),
    incidents: [...data.incidents.filter(incident => incident !== dispatch), dispatch],
  };
}

function progressOf(incident: Incident | undefined): AlertProgress {
  if (!incident) return 'open';
  return incident.closedAt ? 'closed' : 'dispatched';
}

function teamOf({responderId, responderName, dispatchedAt}: Incident): AlertTeamMember[] {
  if (!responderId || !responderName || !dispatchedAt) return [];
  return [newMember({id: responderId, name: responderName}, dispatchedAt)];
}

function newMember({id, name}: {id: string; name: string}, assignedAt: string): AlertTeamMember {
  return {
    id,
    name,
    initials: profileInitials(name),
    assignedAt,
    onWayAt: null,
    arrivedAt: null,
    fromFloor: false,
  };
}
