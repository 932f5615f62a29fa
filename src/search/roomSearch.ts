import Fuse from 'fuse.js';
import {ROOM_POIS, type RoomPoi} from '../building/roomDirectory';
import {nameWithoutFloor} from '../building/roomLabels';
import {isSameWord, VAGUE_WORDS, withoutFillerWords, withRoomWords, wordsIn} from './queryWords';
import {BROWSE_CATEGORIES, CATEGORY_ALIASES, CATEGORY_NAMES} from './searchVocabulary';

export type SearchResult = {
  room: RoomPoi;
  /** The room's name, with its floor where several rooms share the name. */
  label: string;
  categoryName: string;
};

type Entry = {
  room: RoomPoi;
  label: string;
  roomNumber: string;
  aliases: readonly string[];
  /** Of its name and aliases. */
  words: string[];
};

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

/** One slip in six letters: "thank" is no "think". */
const WORD_SETTINGS = {threshold: 0.17, ignoreLocation: true};

/** Floors and the numbers in names have fewer digits. */
const ROOM_NUMBER = /\d{3}/;

/** The surest first: in "2nd exit on the 18th floor" and "exit 18th floor 2", 18 is the floor. */
const SAID_FLOORS = [
  /(\d+)(?:st|nd|rd|th) floor/,
  /\b(?:floor|level) (\d+)/,
  /(\d+)(?:\/?f|st|nd|rd|th| floor)\b/,
];

/** The matcher compares so many letters at a time. */
const MATCHED_LETTERS = 32;

/** Longer than any name. Comparing a pasted page with every room would hold up the app. */
export const MAX_QUERY_LENGTH = 100;

/** The rooms that a student may mean, best first. */
export function searchRooms(query: string): SearchResult[] {
  const wanted = withoutFillerWords(query.trim().toLowerCase()).replace(/^rm(?!\p{L})/u, 'room');
  if (wanted === '' || wanted.length > MAX_QUERY_LENGTH) return [];
  return entriesFor(wanted).map(({room}) => resultForRoom(room));
}

/** By number, else like the whole query, else by its single words. */
function entriesFor(wanted: string): Entry[] {
  const digits = roomNumberIn(wanted);
  if (digits !== null) return entriesNumbered(digits);
  const inRoomWords = withRoomWords(wanted);
  // Other words than the rooms' own are like a room by chance, and so are room numbers: "iot" is
  // near "iOS", and 1803 near 1801.
  const isNamed = inRoomWords === wanted && !ROOM_NUMBER.test(wanted);
  const alike = isNamed ? entriesLike(wanted) : [];
  return alike.length > 0 ? alike : entriesWithWords(inRoomWords);
}

export function resultForRoom(room: RoomPoi): SearchResult {
  return {
    room,
    label: labelOf(room, directory().nameCounts),
    categoryName: CATEGORY_NAMES[room.category] ?? 'Room',
  };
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

const roomNumberIn = (query: string): string | null =>
  /^(?:room)?[\p{P} ]*([0-9]+)[\p{P} ]*$/u.exec(query)?.[1] ?? null;

const entriesNumbered = (digits: string) =>
  directory()
    .entries.filter(({roomNumber}) => roomNumber.startsWith(digits))
    .sort((a, b) => a.roomNumber.localeCompare(b.roomNumber));

function entriesLike(query: string): Entry[] {
  const {index, longNameIndex} = directory();
  const found = (query.length > MATCHED_LETTERS ? longNameIndex : index)
    .search(query)
    .map(({item}) => item);
  // To the matcher, "male" is a part of "female".
  const isForMen = /\bmale\b/.test(query);
  const fitting = isForMen ? found.filter(({room}) => !room.name.includes('Female')) : found;
  // "fire exit 18" means that floor; one digit may belong to a name, as in "Computer Lab 1".
  const level = Number(/\b\d\d\b/.exec(query)?.[0]);
  const isOnFloor = ({room}: Entry) => Number(room.level === level);
  return fitting.sort((a, b) => isOnFloor(b) - isOnFloor(a));
}

/** "1804 lab", "where do I find the mac lab": the rooms that fit every word that fits any room. */
function entriesWithWords(query: string): Entry[] {
  const words = wordsIn(query);
  const fitting = words
    .filter(word => !isNumber(word) && !VAGUE_WORDS.includes(word))
    .map(entriesWithWord)
    .filter(entries => entries.length > 0);
  const fitsWords = (entry: Entry) => fitting.every(entries => entries.includes(entry));

  const numbers = words.filter(isNumber);
  const roomNumber = numbers.filter(digits => ROOM_NUMBER.test(digits)).at(-1);
  if (roomNumber) return preferring(entriesNumbered(roomNumber), fitsWords);
  if (fitting.length === 0) return [];

  const found = directory().entries.filter(fitsWords);
  const floor = floorAmong(numbers, query, found);
  if (!floor) return found.filter(({words}) => numbers.every(number => words.includes(number)));
  const inName = numbers.filter((_, index) => index !== numbers.indexOf(floor));
  return preferring(
    found.filter(({room}) => room.level === Number(floor)),
    ({words}) => inName.every(number => words.includes(number)),
  );
}

/** The entries that fit, or all of them where none does. */
function preferring(entries: Entry[], fits: (entry: Entry) => boolean): Entry[] {
  const fitting = entries.filter(fits);
  return fitting.length > 0 ? fitting : entries;
}

/** In "fire exit 2 floor 18", 2 belongs to the name. Unsaid, the floor is the highest number. */
function floorAmong(numbers: string[], query: string, found: Entry[]): string | undefined {
  const said = SAID_FLOORS.map(wording => wording.exec(query)).find(match => match !== null);
  const possible = said ? [said[1]] : [...numbers].sort((a, b) => Number(b) - Number(a));
  return possible.find(number => found.some(({room}) => room.level === Number(number)));
}

function entriesWithWord(word: string): Entry[] {
  const {entries, wordIndex} = directory();
  const isBorne = entries.filter(({words}) => words.some(known => isSameWord(known, word)));
  if (isBorne.length > 0 || word.length < 3) return isBorne;
  // Its beginning, or a slip of the thumb; the matcher would also take "eat" for "theater".
  const alike = wordIndex
    .search(word)
    .map(({item}) => item)
    .filter(known => known[0] === word[0]);
  return entries.filter(({words}) => words.some(known => alike.includes(known)));
}

const isNumber = (word: string) => /^\d/.test(word);

type Directory = {
  entries: Entry[];
  nameCounts: Map<string, number>;
  index: Fuse<Entry>;
  /** All that can fit a longer query than the matcher compares at a time. */
  longNameIndex: Fuse<Entry>;
  wordIndex: Fuse<string>;
};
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
      words: wordsIn([nameWithoutFloor(room.name), ...aliasesOf(room)].join(' ')),
    }))
    .sort(
      (a, b) =>
        a.room.level - b.room.level || a.label.localeCompare(b.label, undefined, {numeric: true}),
    );
  const shortest = MATCHED_LETTERS * (1 - FUZZY_SETTINGS.threshold);
  return {
    entries,
    nameCounts,
    index: new Fuse(entries, FUZZY_SETTINGS),
    longNameIndex: new Fuse(
      entries.filter(({label}) => label.length >= shortest),
      FUZZY_SETTINGS,
    ),
    wordIndex: new Fuse([...new Set(entries.flatMap(({words}) => words))], WORD_SETTINGS),
  };
}

function labelOf({name, level}: RoomPoi, nameCounts: Map<string, number>): string {
  const shortName = nameWithoutFloor(name);
  return (nameCounts.get(shortName) ?? 0) > 1 ? `${level}F ${shortName}` : shortName;
}

function aliasesOf({category, name}: RoomPoi): readonly string[] {
  const aliases = CATEGORY_ALIASES[category] ?? [];
  return category === 'washroom' ? [...aliases, ...washroomAliases(name)] : aliases;
}
