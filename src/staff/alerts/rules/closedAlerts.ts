import {dayAndMonth} from '../../../base/dates';
import {clockTime} from '../../../emergency/alerts/alertTexts';
import type {Urgency} from '../../../emergency/alerts/urgencies';
import {type AlertData, alertIndex, type ConsoleAlert} from '../data/alertData';
import {OUTSIDE_TEXT, POSITION_ONLY_TEXT} from '../data/roomLabelFor';
import {instantOf} from './alertRanges';

export type HistoryEntry = {
  alertId: string;
  urgency: Urgency;
  roomLabel: string;
  /** Null outside the building. */
  floorId: string | null;
  closedAt: string;
  timeLabel: string;
};

export type HistorySection = {title: string; entries: HistoryEntry[]};

/** The closed alerts, those closed last first. */
export function historyEntries(data: AlertData): HistoryEntry[] {
  return data.alerts
    .filter(({id}) => data.progress.get(id) === 'closed')
    .map(alert => historyEntry(data, alert))
    .sort((a, b) => instantOf(b.closedAt) - instantOf(a.closedAt));
}

function historyEntry(data: AlertData, {id, urgency, floorId, raisedAt}: ConsoleAlert) {
  const closedAt = alertIndex(data).incidents.get(id)?.closedAt ?? raisedAt;
  const roomLabel = data.roomLabels.get(id) ?? POSITION_ONLY_TEXT;
  return {alertId: id, urgency, roomLabel, floorId, closedAt, timeLabel: clockTime(closedAt)};
}

/** One section a day, of entries in order. */
export function historySections(entries: readonly HistoryEntry[], now: number): HistorySection[] {
  const sections: HistorySection[] = [];
  for (const entry of entries) {
    const title = closingDayTitle(entry.closedAt, now);
    const last = sections.at(-1);
    if (last?.title === title) last.entries.push(entry);
    else sections.push({title, entries: [entry]});
  }
  return sections;
}

/** "Today", "Yesterday", or as in "Tue 3 Mar". */
export function closingDayTitle(time: string, now: number): string {
  const day = new Date(time);
  if (Number.isNaN(day.getTime())) return 'Earlier';
  const today = new Date(now);
  const yesterday = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 1);
  if (day.toDateString() === today.toDateString()) return 'Today';
  if (day.toDateString() === yesterday.toDateString()) return 'Yesterday';
  return `${WEEKDAYS[day.getDay()]} ${dayAndMonth(day)}`;
}

const WEEKDAYS = 'Sun Mon Tue Wed Thu Fri Sat'.split(' ');

/** A closed alert's place: its room, else its floor. */
export function historyTitle(roomLabel: string, levelId: string | null): string {
  if (roomLabel !== POSITION_ONLY_TEXT) return roomLabel;
  return levelId === null ? OUTSIDE_TEXT : `Floor ${levelId}`;
}
