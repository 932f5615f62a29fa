import Fuse from 'fuse.js';
import {ROOM_POIS, type RoomPoi} from '../building/roomDirectory';
import {nameWithoutFloor} from '../building/roomLabels';
import {
  BROWSE_CATEGORIES,
  CATEGORY_ALIASES,
  CATEGORY_NAMES,
  FILLER_WORDS,
} from './searchVocabulary';

export type SearchResult = {
  room: RoomPoi;
  /** The room's name, with its floor where several rooms share the name. */
  label: string;
  categoryName: string;
};

type Entry = {room: RoomPoi; label: string; roomNumber: string; aliases: readonly string[]};

/** Nobody looks for these. */
const UNSEARCHED_CATEGORIES = ['corridor', 'driveway', 'entrance'];

const FUZZY_SETTINGS = {
  keys: [
    {name: 'label', weight: 2},
    {name: 'roomNumber', weight: 2},
    {name: 'aliases', weight: 1},
  ],
  threshold: 0.2,
  ignoreLocation: true,
};

/** Longer than any name. Comparing a pasted page with every room would hold up the app. */
export const MAX_QUERY_LENGTH = 100;

/** The rooms that a student may mean, best first. */
export function searchRooms(query: string): SearchResult[] {
  const wanted = withoutFillerWords(query.trim().toLowerCase());
  if (wanted === '' || wanted.length > MAX_QUERY_LENGTH) return [];
  const digits = roomNumberIn(wanted);
  const entries = digits === null ? entriesLike(wanted) : entriesNumbered(digits);
  return entries.map(({room}) => resultForRoom(room));
}

export function resultForRoom(room: RoomPoi): SearchResult {
  return {
    room,
    label: labelOf(room, directory().nameCounts),
    categoryName: CATEGORY_NAMES[room.category] ?? 'Room',
  };
}

/** A question of filler words alone stays as it is. */
export function withoutFillerWords(text: string): string {
  const words = text.split(' ').filter(word => word !== '');
  const kept = words.filter(word => !FILLER_WORDS.includes(word));
  return (kept.length > 0 ? kept : words).join(' ');
}

/** A washroom's aliases for whoever names a gender, such as "male cr". */
export function washroomAliases(name: string): string[] {
  const gender = name.includes('Female') ? 'female' : name.includes('Male') ? 'male' : null;
  return gender ? (CATEGORY_ALIASES.washroom ?? []).map(alias => `${gender} ${alias}`) : [];
}

/** The label of a browse chip stands for the chip's query, also when it was typed. */
export function browseQueryFor(text: string): string {
  const label = text.trim().toLowerCase();
  return BROWSE_CATEGORIES.find(chip => chip.label.toLowerCase() === label)?.query ?? text;
}

function roomNumberIn(query: string): string | null {
  const digits = query.replace(/^room /, '').replace(/\p{P}+$/u, '');
  return /^[0-9]+$/.test(digits) ? digits : null;
}

const entriesNumbered = (digits: string) =>
  directory()
    .entries.filter(({roomNumber}) => roomNumber.startsWith(digits))
    .sort((a, b) => a.roomNumber.localeCompare(b.roomNumber));

function entriesLike(query: string): Entry[] {
  const found = directory()
    .index.search(query)
    .map(({item}) => item);
  // To the matcher, "male" is a part of "female".
  const isForMen = query.split(' ').includes('male');
  return isForMen ? found.filter(({room}) => !room.name.includes('Female')) : found;
}

type Directory = {entries: Entry[]; nameCounts: Map<string, number>; index: Fuse<Entry>};
let builtDirectory: Directory | null = null;

function directory(): Directory {
  builtDirectory ??= buildDirectory();
  return builtDirectory;
}

function buildDirectory(): Directory {
  const rooms = ROOM_POIS.filter(
    ({category, isAccessible}) => isAccessible && !UNSEARCHED_CATEGORIES.includes(category),
  );
  const nameCounts = new Map<string, number>();
  for (const {name} of rooms) {
    const shortName = nameWithoutFloor(name);
    nameCounts.set(shortName, (nameCounts.get(shortName) ?? 0) + 1);
  }
  const entries = rooms
    .map(room => ({
      room,
      label: labelOf(room, nameCounts),
      roomNumber: room.roomNumber ?? '',
      aliases: aliasesOf(room),
    }))
    .sort(
      (a, b) =>
        a.room.level - b.room.level || a.label.localeCompare(b.label, undefined, {numeric: true}),
    );
  return {entries, nameCounts, index: new Fuse(entries, FUZZY_SETTINGS)};
}

function labelOf({name, level}: RoomPoi, nameCounts: Map<string, number>): string {
  const shortName = nameWithoutFloor(name);
  return (nameCounts.get(shortName) ?? 0) > 1 ? `${level}F ${shortName}` : shortName;
}

function aliasesOf({category, name}: RoomPoi): readonly string[] {
  const aliases = CATEGORY_ALIASES[category] ?? [];
  return category === 'washroom' ? [...aliases, ...washroomAliases(name)] : aliases;
}
