import {monthAndDay} from '../../base/dates';
import {type AlertEvent, type AlertEventKind, eventsForAlert} from './alertHistory';
import type {AlertWait} from './queuedAlerts';
import {type Urgency, urgencyLabel} from './urgencies';

export type StatusText = {title: string; detail: string};

/** One row of the timeline list, for students and staff alike. */
export type TimelineRow = {
  title: string;
  detail: string | null;
  /** As shown; empty for a step that is still to come. */
  time: string;
  urgency: Urgency | null;
  isWaiting: boolean;
};

export type AlertSummary = {alertId: string; urgencyLabel: string; madeAt: string};

/** While nobody has answered an alert, this depends on where it is. */
export const WAIT_TEXTS: Record<AlertWait, StatusText> = {
  kept: {title: 'Waiting for signal', detail: "It sends once you're back online."},
  'kept-while-open': {
    title: 'Waiting for signal',
    detail: "Your phone is full. Keep this app open until you're back online.",
  },
  gone: {
    title: "Your alert wasn't sent",
    detail: 'Call Security now, or alert responders again.',
  },
};

/** Sending also goes on by itself, but later: Android lets a sleeping phone send now and then only. */
export const KEEP_OPEN_TEXT = 'Keep this app open until then.';

export const PLACE_UNKNOWN_TEXT =
  "Your position isn't known. Call KVU Security and say where you are.";

export const CLOSED_TEXT = 'Responders closed this alert.';

const STAY_DETAIL = 'Stay where you are if it is safe, and keep this phone with you.';

/** The first kind that has happened gives the headline. */
const HEADLINES: readonly (StatusText & {kind: AlertEventKind})[] = [
  {kind: 'closed', title: 'Alert closed', detail: CLOSED_TEXT},
  {kind: 'safe', title: "You're marked safe", detail: 'Responders were told.'},
  {
    kind: 'responderArrived',
    title: 'A responder has arrived',
    detail: 'Keep this phone with you.',
  },
  {kind: 'responderOnWay', title: 'A responder is on the way', detail: STAY_DETAIL},
  {kind: 'dispatched', title: 'Responders assigned', detail: STAY_DETAIL},
  {
    kind: 'delivered',
    title: 'Responders have your alert',
    detail: 'Keep this phone with you.',
  },
  {
    kind: 'refused',
    title: "Your alert wasn't accepted",
    detail: 'Call Security now, or alert responders again.',
  },
];

/** Responders look for the student from the first of these on, until one has arrived. */
const SEARCH_KINDS: readonly AlertEventKind[] = ['delivered', 'dispatched', 'responderOnWay'];

/** The headline of one alert's events; null when there are none. */
export function alertStatus(
  events: readonly AlertEvent[],
  wait: AlertWait = 'kept',
): StatusText | null {
  if (events.length === 0) return null;
  const has = (kind: AlertEventKind) => events.some(event => event.kind === kind);
  const headline = HEADLINES.find(({kind}) => has(kind));
  if (!headline) return WAIT_TEXTS[wait];
  const {kind, title, detail} = headline;
  // Whoever was safe before the alert went out took it back: there was nobody to tell.
  if (kind === 'safe' && !has('delivered')) return {title, detail: 'Your alert was withdrawn.'};
  // Nobody should wait where no responder will look.
  if (SEARCH_KINDS.includes(kind) && isPlaceGuessed(events)) {
    return {title, detail: PLACE_UNKNOWN_TEXT};
  }
  return {title, detail};
}

/** Phones always send a floor, but note none where it is only a guess. */
const isPlaceGuessed = (events: readonly AlertEvent[]) =>
  events.some(({kind, floorId}) => kind === 'made' && floorId === null);

/** Whether to offer a new alert beside this one's events: there is none, or nobody has it. */
export const canAlertAgain = (events: readonly AlertEvent[], wait: AlertWait = 'kept'): boolean =>
  events.length === 0 ||
  events.some(({kind}) => kind === 'refused') ||
  (wait === 'gone' && isUnanswered(events));

/** An alert's events, oldest first, and what it still waits for. */
export function timelineRows(
  events: readonly AlertEvent[],
  wait: AlertWait = 'kept',
): TimelineRow[] {
  const rows = inOrder(events).map(timelineRow);
  if (events.length > 0 && isUnanswered(events)) {
    rows.push({...WAIT_TEXTS[wait], time: '', urgency: null, isWaiting: wait !== 'gone'});
  }
  return rows;
}

const RESPONDER_ACTS: readonly AlertEventKind[] = [
  'asked',
  'dispatched',
  'responderOnWay',
  'responderArrived',
  'closed',
];

/**
 * By time. The phone hears that its alert arrived a little later than a floor's team is sent, and its
 * clock may be wrong; but responders do nothing about an alert that they don't have.
 */
function inOrder(events: readonly AlertEvent[]): AlertEvent[] {
  const acts = events.filter(({kind}) => RESPONDER_ACTS.includes(kind));
  const beforeActs = Math.min(...acts.map(({at}) => Date.parse(at))) - 1;
  const timeOf = ({kind, at}: AlertEvent) =>
    kind === 'made' || kind === 'delivered' ? Math.min(Date.parse(at), beforeActs) : Date.parse(at);
  return [...events].sort((a, b) => timeOf(a) - timeOf(b));
}

/** Whether the alert is on the phone, and goes out by itself. */
export const isWaitingForSignal = (events: readonly AlertEvent[], wait: AlertWait): boolean =>
  wait === 'kept' && events.length > 0 && isUnanswered(events);

const isUnanswered = (events: readonly AlertEvent[]) =>
  !events.some(({kind}) => ['delivered', 'safe', 'refused'].includes(kind));

const ROW_TITLES: Record<AlertEventKind, string> = {
  made: 'Alert made',
  delivered: 'Responders received it',
  refused: "It wasn't accepted",
  asked: "Responders asked if you're safe",
  urgencyChanged: 'Urgency changed',
  dispatched: 'Responders assigned',
  responderOnWay: 'A responder is on the way',
  responderArrived: 'A responder has arrived',
  closed: 'Responders closed the alert',
  safe: "You said you're safe",
};

function timelineRow(event: AlertEvent): TimelineRow {
  return {
    title: ROW_TITLES[event.kind],
    detail: rowDetail(event),
    time: clockTime(event.at),
    urgency: event.urgency ?? null,
    isWaiting: false,
  };
}

function rowDetail({kind, urgency, floorId, responderName}: AlertEvent): string | null {
  if (kind === 'made') {
    return [urgencyLabel(urgency), floorLabel(floorId)].filter(Boolean).join(', ');
  }
  if (kind === 'urgencyChanged') return urgencyLabel(urgency);
  if (kind === 'dispatched') return responderName ?? null;
  if (kind === 'refused') return 'Call Security.';
  return null;
}

/** The alerts that were made, newest first. */
export const alertSummaries = (events: readonly AlertEvent[]): AlertSummary[] =>
  events
    .filter(({kind}) => kind === 'made')
    .map(({alertId, urgency, at}) => ({alertId, urgencyLabel: urgencyLabel(urgency), madeAt: at}))
    .reverse();

export function alertTitle(events: readonly AlertEvent[], alertId: string): string {
  const made = eventsForAlert(events, alertId).find(({kind}) => kind === 'made');
  return made ? dateAndTime(made.at) : 'Alert';
}

export const floorLabel = (floorId: string | null | undefined): string | null =>
  floorId ? `Floor ${floorId.replace('ORV-', '')}` : null;

/** As in "2:03 pm", in the phone's time zone. Empty when the time can't be read. */
export function clockTime(isoTime: string): string {
  const time = new Date(isoTime);
  const hours = time.getHours();
  if (Number.isNaN(hours)) return '';
  const minutes = String(time.getMinutes()).padStart(2, '0');
  return `${hours % 12 || 12}:${minutes} ${hours < 12 ? 'am' : 'pm'}`;
}

/** As in "Mar 7, 9:05 am". */
export const dateAndTime = (isoTime: string): string =>
  `${monthAndDay(isoTime)}, ${clockTime(isoTime)}`;
