import {dayAndMonth} from '../../../base/dates';
import type {StatusText, TimelineRow} from '../../../emergency/alerts/alertTexts';

export type MapChange = {
  id: string;
  /** The level as text. */
  floorId: string;
  /** What changed, in a few lower-case words. */
  summary: string;
  authorName: string;
  /** ISO-8601. */
  changedAt: string;
  status: 'pending' | 'published';
  version: number;
};

const DAY_MILLISECONDS = 86_400_000;

const daysAgo = (days: number) => new Date(Date.now() - days * DAY_MILLISECONDS).toISOString();

// The backend doesn't tell who changed a plan, so these samples show what the history will be.
const MOCK_MAP_CHANGES: readonly MapChange[] = [
  {
    id: 'change-1',
    floorId: '16',
    summary: 'new plan',
    authorName: 'J. Santos',
    changedAt: daysAgo(0),
    status: 'pending',
    version: 1,
  },
  {
    id: 'change-2',
    floorId: '18',
    summary: 'renamed 3 rooms',
    authorName: 'I. Moreau',
    changedAt: daysAgo(10),
    status: 'published',
    version: 4,
  },
  {
    id: 'change-3',
    floorId: '20',
    summary: 'new plan',
    authorName: 'I. Moreau',
    changedAt: daysAgo(20),
    status: 'published',
    version: 1,
  },
];

export const getAllMapChanges = (): readonly MapChange[] => MOCK_MAP_CHANGES;

export const getPendingMapChanges = (): readonly MapChange[] =>
  MOCK_MAP_CHANGES.filter(({status}) => status === 'pending');

/** Counts days as spans of 24 hours, whatever the calendar says. */
export function formatChangeDate(isoTime: string): string {
  const date = new Date(isoTime);
  const days = Math.floor((Date.now() - date.getTime()) / DAY_MILLISECONDS);
  if (days < 1) return 'today';
  return days === 1 ? 'yesterday' : dayAndMonth(date);
}

export function mapHistoryStatus(changes: readonly MapChange[]): StatusText {
  const count = changes.filter(({status}) => status === 'pending').length;
  if (count === 0) {
    return {title: 'Every map is published', detail: 'No changes waiting for review.'};
  }
  return {
    title: `${count} ${count === 1 ? 'change' : 'changes'} to review`,
    detail: 'Published maps stay live until then.',
  };
}

/** Oldest first. */
export const mapHistoryRows = (changes: readonly MapChange[]): TimelineRow[] =>
  [...changes]
    .sort((a, b) => Date.parse(a.changedAt) - Date.parse(b.changedAt))
    .map(({floorId, version, status, summary, authorName, changedAt}) => ({
      title: `Floor ${floorId}, version ${version}`,
      detail: `${status === 'pending' ? 'Waiting for review' : 'Published'}: ${summary}, by ${authorName}`,
      time: formatChangeDate(changedAt),
      urgency: null,
      isWaiting: status === 'pending',
    }));
