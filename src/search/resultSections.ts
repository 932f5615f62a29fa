import {groupBy} from '../base/groupBy';
import type {SearchResult} from './roomSearch';

export type ResultSection = {
  level: number;
  /** Rows in the sections above. */
  firstRow: number;
  data: SearchResult[];
};

/** The results by floor, the floor of the best one first; within a floor they keep their order. */
export function resultSections(results: readonly SearchResult[]): ResultSection[] {
  let firstRow = 0;
  return [...groupBy(results, ({room}) => room.level)].map(([level, data]) => {
    const section = {level, firstRow, data};
    firstRow += data.length;
    return section;
  });
}

/** What a row says below the room's name: its number, unless the name holds it already. */
export function resultDetail({room: {roomNumber}, label, categoryName}: SearchResult): string {
  return roomNumber === null || label.includes(roomNumber) ? categoryName : `Room ${roomNumber}`;
}
