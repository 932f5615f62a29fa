import {z} from 'zod';
import {profileInitials} from '../../../account/accountRules';
import {urgencySchema} from '../../../emergency/alerts/urgencies';
import {
  type AlertData,
  type AlertProgress,
  type AlertTeamMember,
  type ConsoleAlert,
  type ConsoleCheckIn,
  type Incident,
  NO_ALERT_DATA,
} from './alertData';
import {alertRoomLabel} from './roomLabelFor';

const position = z.tuple([z.number(), z.number()]);

const staffAlertSchema = z.object({
  id: z.string(),
  // A newer backend may know more kinds. Until this app does, they are the most urgent and open.
  urgency: urgencySchema.catch('red'),
  status: z.enum(['open', 'dispatched', 'closed']).catch('open'),
  at: position,
  floorId: z.string().nullish(),
  positionAccuracy: z.number(),
  nearestExitNodeId: z.string().nullish(),
  raisedAt: z.string(),
  raisedUrgency: urgencySchema.nullish().catch(null),
  receivedAt: z.string().nullish(),
  reporter: z.string().nullish(),
  /** False when the name came without a session: anybody could have typed it. */
  isReporterSignedIn: z.boolean().nullish(),
  checkIn: z
    .object({askedAt: z.string(), answeredAt: z.string().nullish(), isSafe: z.boolean().nullish()})
    .nullish(),
  incident: z
    .object({
      id: z.string(),
      dispatchedAt: z.string().nullish(),
      responderId: z.string().nullish(),
      responderName: z.string().nullish(),
      dispatchedByName: z.string().nullish(),
      closedAt: z.string().nullish(),
      closedByName: z.string().nullish(),
      closedAutomatically: z.boolean().nullish(),
      notes: z.string().nullish(),
    })
    .nullish(),
  responders: z
    .array(
      z.object({
        id: z.string(),
        name: z.string(),
        assignedAt: z.string(),
        onWayAt: z.string().nullish(),
        arrivedAt: z.string().nullish(),
        fromFloor: z.boolean().nullish(),
      }),
    )
    .nullish(),
  // One alert's past that can't be read must not hide what happens now, here or to others.
  steps: z
    .array(
      z.object({
        kind: z.string(),
        at: z.string(),
        actorName: z.string().nullish(),
        responderName: z.string().nullish(),
        fromFloor: z.boolean().nullish(),
        urgency: urgencySchema.nullish().catch(null),
      }),
    )
    .nullish()
    .catch(null),
  evacuation: z
    .object({
      startedAt: z.string(),
      exitReachedAt: z.string().nullable(),
      safeAt: z.string().nullable(),
    })
    .nullish()
    .catch(null),
});

/** An alert as the backend tells staff about it. */
export type StaffAlert = z.infer<typeof staffAlertSchema>;

export const alertsAnswerSchema = z.object({
  alerts: z.array(staffAlertSchema),
  recentSignedOutAlertCount: z.number().nullish(),
  isSignedOutFlood: z.boolean().nullish(),
});

export const respondersAnswerSchema = z.object({
  responders: z.array(z.object({id: z.string(), name: z.string()})),
  floors: z.array(z.object({floorId: z.string(), responderIds: z.array(z.string())})),
});

export type RespondersAnswer = z.infer<typeof respondersAnswerSchema>;

const NO_NAME_TEXT = 'No name';

export function alertDataFromStaffAlerts(staffAlerts: readonly StaffAlert[]): AlertData {
  const mapOf = <T>(fieldOf: (alert: StaffAlert) => T | null | undefined) =>
    new Map(
      staffAlerts.flatMap((alert): [string, T][] => {
        const value = fieldOf(alert);
        return value === null || value === undefined ? [] : [[alert.id, value]];
      }),
    );
  return {
    ...NO_ALERT_DATA,
    alerts: staffAlerts.map(consoleAlert),
    checkIns: staffAlerts.flatMap(alert => consoleCheckIn(alert) ?? []),
    incidents: staffAlerts.flatMap(alert => incidentOf(alert) ?? []),
    roomLabels: mapOf(alert => alertRoomLabel(alert, floorLevelId(alert.floorId ?? null))),
    reporterNames: mapOf(reporterName),
    progress: mapOf<AlertProgress>(({status}) => status),
    raisedUrgencies: mapOf(({raisedUrgency, urgency}) => raisedUrgency ?? urgency),
    alertSteps: mapOf(({steps}) => steps),
    receivedTimes: mapOf(({receivedAt}) => receivedAt),
    alertTeams: mapOf(teamOf),
    evacuationTimes: mapOf(({evacuation}) => evacuation),
  };
}

export function respondersFromStaffResponders({
  responders,
  floors,
}: RespondersAnswer): Pick<AlertData, 'responders' | 'floorResponders'> {
  return {
    responders: responders.map(({id, name}) => ({id, name, initials: profileInitials(name)})),
    floorResponders: new Map(
      floors.flatMap(({floorId, responderIds}): [string, string[]][] => {
        const levelId = floorLevelId(floorId);
        return levelId === null ? [] : [[levelId, responderIds]];
      }),
    ),
  };
}

/** The console names floors by their level: "ORV-17" is "17". Null: it is no floor with a level. */
export const floorLevelId = (floorId: string | null): string | null =>
  floorId?.match(/(?:^|-)([0-9]+)$/)?.[1] ?? null;

/** No alert arrives before it is raised: then the reporter's clock is fast, and the backend's counts. */
const raisedAtOf = ({raisedAt, receivedAt}: StaffAlert): string =>
  receivedAt && Date.parse(raisedAt) > Date.parse(receivedAt) ? receivedAt : raisedAt;

const consoleAlert = ({floorId, nearestExitNodeId, ...alert}: StaffAlert): ConsoleAlert => ({
  id: alert.id,
  userId: '',
  urgency: alert.urgency,
  at: alert.at,
  floorId: floorLevelId(floorId ?? null),
  positionAccuracy: alert.positionAccuracy,
  nearestExitNodeId: nearestExitNodeId ?? null,
  raisedAt: raisedAtOf(alert),
  delivery: 'sent',
});

const consoleCheckIn = ({id, checkIn}: StaffAlert): ConsoleCheckIn | null =>
  checkIn
    ? {
        alertId: id,
        askedAt: checkIn.askedAt,
        answeredAt: checkIn.answeredAt ?? null,
        safe: checkIn.isSafe ?? null,
      }
    : null;

const incidentOf = ({id, incident}: StaffAlert): Incident | null =>
  incident
    ? {
        id: incident.id,
        alertId: id,
        dispatched: Boolean(incident.dispatchedAt),
        dispatchedAt: incident.dispatchedAt ?? null,
        responderId: incident.responderId ?? null,
        responderName: incident.responderName ?? null,
        dispatchedByName: incident.dispatchedByName ?? null,
        closedAt: incident.closedAt ?? null,
        closedByName: incident.closedByName ?? null,
        closedAutomatically: incident.closedAutomatically ?? false,
        notes: incident.notes ?? '',
      }
    : null;

const teamOf = ({responders}: StaffAlert): AlertTeamMember[] =>
  (responders ?? []).map(({id, name, assignedAt, onWayAt, arrivedAt, fromFloor}) => ({
    id,
    name,
    initials: profileInitials(name),
    assignedAt,
    onWayAt: onWayAt ?? null,
    arrivedAt: arrivedAt ?? null,
    fromFloor: fromFloor ?? false,
  }));

function reporterName({reporter, isReporterSignedIn}: StaffAlert): string {
  if (!reporter) return NO_NAME_TEXT;
  return isReporterSignedIn === false ? `${reporter} (not confirmed)` : reporter;
}
