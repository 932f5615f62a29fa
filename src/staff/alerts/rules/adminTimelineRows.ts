import {clockTime, type TimelineRow} from '../../../emergency/alerts/alertTexts';
import {knownFloorId} from '../../../emergency/alerts/knownPlace';
import {type Urgency, urgencyLabel} from '../../../emergency/alerts/urgencies';
import type {
  AlertStep,
  AlertTeamMember,
  ConsoleAlert,
  ConsoleCheckIn,
  Incident,
} from '../data/alertData';
import {instantOf} from './alertRanges';

export type AlertRecords = {
  alert: Pick<ConsoleAlert, 'floorId' | 'positionAccuracy' | 'urgency' | 'raisedAt'>;
  checkIn?: ConsoleCheckIn | null;
  incident?: Incident | null;
  /** What the backend wrote down; without it, the records tell what they can. */
  steps?: readonly AlertStep[];
  raisedUrgency?: Urgency;
  receivedAt?: string;
};

type Entry = {at: string; title: string; detail?: string | null; urgency?: Urgency | null};

const WAITING_ROW: TimelineRow = {
  title: 'Waiting for an answer',
  detail: 'No reply from the phone yet.',
  time: '',
  urgency: null,
  isWaiting: true,
};

/** What happened with an alert, oldest first, and whether its reporter still owes an answer. */
export function alertDetailRows(records: AlertRecords): TimelineRow[] {
  const {checkIn, incident, steps = []} = records;
  const entries = [
    madeEntry(records),
    ...receivedEntries(records),
    ...steps.map(stepEntry),
    ...(steps.length === 0 ? checkInEntries(checkIn) : []),
    ...(steps.some(({kind}) => kind === 'assigned') ? [] : dispatchEntries(incident)),
    ...closeEntries(incident),
  ];
  const rows = entries.sort((a, b) => instantOf(a.at) - instantOf(b.at)).map(timelineRow);
  const isWaiting = checkIn?.answeredAt === null && !incident?.closedAt;
  return isWaiting ? [...rows, WAITING_ROW] : rows;
}

const timelineRow = ({at, title, detail = null, urgency = null}: Entry): TimelineRow => ({
  title,
  detail,
  time: clockTime(at),
  urgency,
  isWaiting: false,
});

function madeEntry({alert, raisedUrgency = alert.urgency}: AlertRecords): Entry {
  const floorId = knownFloorId(alert);
  const place = floorId === null ? '' : `, Floor ${floorId}`;
  return {
    at: alert.raisedAt,
    title: 'Alert made',
    detail: urgencyLabel(raisedUrgency) + place,
    urgency: raisedUrgency,
  };
}

/** Only worth a line when the alert was held up on its way. */
function receivedEntries({alert, receivedAt}: AlertRecords): Entry[] {
  if (!receivedAt || !(Date.parse(receivedAt) - Date.parse(alert.raisedAt) >= 60_000)) return [];
  return [{at: receivedAt, title: 'Alert received'}];
}

function stepEntry({kind, at, actorName, responderName, fromFloor, urgency}: AlertStep): Entry {
  const name = responderName ?? 'A responder';
  const by = actorName ? `By ${actorName}` : null;
  switch (kind) {
    case 'asked':
      return {at, title: "Asked if they're safe", detail: by};
    case 'assigned':
    case 'removed':
      return {at, title: `${name} ${kind}`, detail: fromFloor ? 'Floor team' : by};
    case 'on-way':
      return {at, title: `${name} is on the way`};
    case 'arrived':
      return {at, title: `${name} arrived`};
    case 'safe':
      return {at, title: "Said they're safe"};
    default: {
      const detail = urgency ? urgencyLabel(urgency) : null;
      return {at, title: 'Said they still need help', detail, urgency};
    }
  }
}

function checkInEntries(checkIn: ConsoleCheckIn | null | undefined): Entry[] {
  if (!checkIn) return [];
  const {askedAt, answeredAt, safe} = checkIn;
  const entries: Entry[] = [];
  // Some reporters say that they are safe without having been asked.
  if (askedAt !== answeredAt) entries.push({at: askedAt, title: "Asked if they're safe"});
  if (answeredAt !== null) {
    entries.push({at: answeredAt, title: safe ? "Said they're safe" : 'Said they still need help'});
  }
  return entries;
}

function dispatchEntries(incident: Incident | null | undefined): Entry[] {
  if (!incident?.dispatchedAt) return [];
  const {dispatchedAt, responderName, dispatchedByName} = incident;
  const by = dispatchedByName && `${responderName ? 'sent' : 'Sent'} by ${dispatchedByName}`;
  return [
    {
      at: dispatchedAt,
      title: 'Responders dispatched',
      detail: [responderName, by].filter(Boolean).join(', ') || null,
    },
  ];
}

function closeEntries(incident: Incident | null | undefined): Entry[] {
  if (!incident?.closedAt) return [];
  return [{at: incident.closedAt, title: 'Incident closed', detail: closeDetail(incident)}];
}

function closeDetail({closedAutomatically, closedByName, notes}: Incident): string | null {
  if (closedAutomatically) return 'Closed automatically';
  return [closedByName && `By ${closedByName}`, notes].filter(Boolean).join(': ') || null;
}

/** An alert's headline: the first of these that holds. */
export function alertDetailStatus(
  checkIn: ConsoleCheckIn | null | undefined,
  incident: Incident | null | undefined,
  team: readonly AlertTeamMember[] = [],
): {title: string} {
  const states: [holds: boolean, title: string][] = [
    [Boolean(incident?.closedAt), 'Incident closed'],
    [checkIn?.answeredAt === null, 'No answer to the check-in'],
    [checkIn?.safe === false, 'Still needs help'],
    [team.some(({arrivedAt}) => arrivedAt), 'Responder arrived'],
    [team.some(({onWayAt}) => onWayAt), 'Responders on the way'],
    [Boolean(incident?.dispatched), 'Responders assigned'],
    [checkIn?.safe === true, "Says they're safe"],
  ];
  return {title: states.find(([holds]) => holds)?.[1] ?? 'Alert open'};
}
