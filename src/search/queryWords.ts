// What students type or ask, word by word.

/** Say nothing about the room that somebody asks for. */
const FILLER_WORDS: readonly string[] =
  'where is are the a an find nearest closest how to go get i can my please'.split(' ');

/** Borne by so many rooms that they say nothing beside other words. */
export const VAGUE_WORDS: readonly string[] = 'room area floor of and show'.split(' ');

const OTHER_WORDS = {
  cr: 'wc',
  male: 'males men mens boy boys gents lalaki',
  female: 'women womens woman ladies girls girl',
  faculty: 'prof profs professor professors teacher teachers',
  security: 'guard guards',
  counsel: 'counselor counsellor counselling',
  exit: 'out',
  internet: 'iot',
};

/** What students say, and the word that the rooms bear instead. */
const ROOM_WORDS: ReadonlyMap<string, string> = new Map(
  Object.entries(OTHER_WORDS).flatMap(([roomWord, others]) =>
    others.split(' ').map(other => [other, roomWord] as const),
  ),
);

/** A question of filler words alone stays as it is. */
export function withoutFillerWords(text: string): string {
  const words = text.split(' ').filter(word => word !== '');
  const kept = words.filter(word => !FILLER_WORDS.includes(word));
  return (kept.length > 0 ? kept : words).join(' ');
}

/** "ladies' toilet" in the words that the rooms bear: "female toilet". */
export const withRoomWords = (text: string): string =>
  text.replace(/[\p{L}'’]+/gu, word => ROOM_WORDS.get(word.replace(/['’]/g, '')) ?? word);

export const wordsIn = (text: string): string[] =>
  text
    .toLowerCase()
    .replace(/[.'’]/g, '')
    .match(/\p{L}+|\d+/gu) ?? [];

export const isSameWord = (a: string, b: string) => a === b || a === `${b}s` || `${a}s` === b;
