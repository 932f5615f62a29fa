import {ROOM_POIS, type RoomPoi} from '../../src/building/roomDirectory';
import {isSameWord, withoutFillerWords, withRoomWords, wordsIn} from '../../src/search/queryWords';
import {type SearchResult, searchRooms} from '../../src/search/roomSearch';
import {CATEGORY_ALIASES} from '../../src/search/searchVocabulary';

export type Resolved =
  {kind: 'room'; roomId: string; explanation: string | null} | {kind: 'emergency' | 'decline'};

/** What people say in need, beyond the words that the phone catches by itself. */
const DANGER =
  /\b(help me(?! (find|locate|get to)\b)|help\b.*\bexit|trapped|stuck in the lift|ambulance|fainted|can't breathe|heart attack|seizure|gas leak|gun|knife|attacked|burning)\b/;

/** Matters that no room is named after. */
const TOPICS: readonly {words: RegExp; roomName: string; explanation: string}[] = [
  {
    words: /\b(tova|documents?|forms?|enrol\w*|permit)\b/,
    roomName: "Dean's Office",
    explanation: "Documents are handed in at the Dean's Office.",
  },
  {
    words: /\b(counsel\w*|guidance|stress\w*|talk to someone)\b/,
    roomName: 'Guidance and Counsel Office',
    explanation: 'The counsellors listen, and keep it to themselves.',
  },
  {
    words: /\b(varsity|sports? team|athletes?)\b/,
    roomName: "Athletic's Office",
    explanation: "Teams and try-outs are the Athletic's Office's matter.",
  },
];

/**
 * Stands in for the real assistant while the app is developed: it looks for words, not for meaning,
 * and knows no more than the room directory and a few topics.
 */
export function resolveQuestion(question: string): Resolved {
  const text = question.toLowerCase();
  if (DANGER.test(text)) return {kind: 'emergency'};

  const topic = TOPICS.find(({words}) => words.test(text));
  const office = topic && roomEndingIn(topic.roomName);
  if (office) return {kind: 'room', roomId: office.id, explanation: topic.explanation};

  if (/\b(nearest|closest)\b/.test(text) && !/\d{3}/.test(text)) {
    const group = groupIn(withRoomWords(text));
    if (group) return {kind: 'room', roomId: `nearest:${group}`, explanation: null};
  }
  const wanted = withoutFillerWords(
    wordsIn(text.replace(/how do i|((can|could|would) you (please )?)?help me/, '')).join(' '),
  );
  const named = searchRooms(wanted).find(result => isNamed(result, withRoomWords(wanted)));
  if (named) return {kind: 'room', roomId: named.room.id, explanation: null};
  // Whoever needs help to find no room may need it to get out.
  return {kind: text.includes('help me') ? 'emergency' : 'decline'};
}

/** The search finds more than was asked for: to it, "eat" is a part of "theater". */
function isNamed({room, label}: SearchResult, wanted: string): boolean {
  const aliases = CATEGORY_ALIASES[room.category] ?? [];
  const known = wordsIn(['room', room.roomNumber, label, ...aliases].join(' '));
  return wordsIn(wanted).every(word => known.some(other => isSameWord(word, other)));
}

const roomEndingIn = (name: string): RoomPoi | undefined =>
  ROOM_POIS.find(room => room.name.endsWith(name));

function groupIn(text: string): string | null {
  const gender = /\b(fe)?male\b/.exec(text);
  if (gender) return `${gender[0]}-washroom`;
  return ALIASES.find(({alias}) => new RegExp(`\\b${alias}s?\\b`).test(text))?.category ?? null;
}

/** Longest first: a comfort room is no classroom, though that is a "room" too. */
const ALIASES = Object.entries(CATEGORY_ALIASES)
  .flatMap(([category, aliases]) => aliases.map(alias => ({category, alias})))
  .sort((a, b) => b.alias.length - a.alias.length);
