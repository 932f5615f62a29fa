import type {AlertRange} from '../../../routes';
import {type AlertSection, alertSections, instantOf} from '../rules/alertRanges';
import {type AlertRowModel, type FloorAlertFilter, filterFloorAlertRows} from '../rules/alertRows';

/** What a floor lists: with the filter "all", the newest alert leads. */
export function floorSections(
  rows: readonly AlertRowModel[],
  filter: FloorAlertFilter,
  range: AlertRange,
  now: number,
): AlertSection<AlertRowModel>[] {
  const sections = alertSections(filterFloorAlertRows(rows, filter), range, now);
  return filter === 'all' ? newestFirst(sections) : sections;
}

const NEWEST_SECTION_TITLE = 'Latest';

function newestFirst(sections: AlertSection<AlertRowModel>[]): AlertSection<AlertRowModel>[] {
  const rows = sections.flatMap(section => section.rows);
  if (rows.length === 0) return sections;
  const newest = rows.reduce((best, row) =>
    instantOf(row.alert.raisedAt) > instantOf(best.alert.raisedAt) ? row : best,
  );
  const others = sections
    .map(section => ({...section, rows: section.rows.filter(row => row !== newest)}))
    .filter(section => section.rows.length > 0);
  return [{title: NEWEST_SECTION_TITLE, rows: [newest]}, ...others];
}
