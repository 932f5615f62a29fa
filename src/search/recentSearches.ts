import {z} from 'zod';
import {readStoredRecord, writeStoredRecord} from '../base/storedRecord';
import {storage} from '../base/stores';
import {ROOM_POIS} from '../building/roomDirectory';
import type {SearchResult} from './roomSearch';

const KEY = 'search.recentRooms';
export const RECENT_SEARCH_LIMIT = 5;

const recentSearchSchema = z.object({roomName: z.string(), label: z.string(), level: z.number()});

/** A room that was picked, by the name that the map knows. */
export type RecentSearch = z.infer<typeof recentSearchSchema>;

/** Newest first, without rooms that an update renamed: the map knows them no more. */
export const getRecentSearches = (): RecentSearch[] =>
  (readStoredRecord(KEY, z.array(recentSearchSchema)) ?? []).filter(({roomName, level}) =>
    ROOM_POIS.some(room => room.name === roomName && room.level === level),
  );

export function addRecentSearch({room, label}: SearchResult): void {
  const picked: RecentSearch = {roomName: room.name, label, level: room.level};
  const others = getRecentSearches().filter(({roomName}) => roomName !== picked.roomName);
  try {
    writeStoredRecord(KEY, [picked, ...others].slice(0, RECENT_SEARCH_LIMIT));
  } catch {
    // A full phone remembers no searches, but still leads to the room.
  }
}

export const clearRecentSearches = (): void => storage.remove(KEY);
