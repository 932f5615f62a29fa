import {durationText, secondsBetween} from '../../../emergency/evacuationTimer';
import type {EvacuationTimes} from '../data/alertData';

export type DetailRow = {label: string; value: string};

/** How long the reporter took to get out; nothing before they are safe. */
export function evacuationRows(times: EvacuationTimes | undefined): DetailRow[] {
  if (!times?.safeAt) return [];
  const {startedAt, exitReachedAt, safeAt} = times;
  const timeTo = (end: string) => durationText(secondsBetween(startedAt, end));
  return [
    ...(exitReachedAt ? [{label: 'To the exit', value: timeTo(exitReachedAt)}] : []),
    {label: 'Until safe', value: timeTo(safeAt)},
  ];
}
