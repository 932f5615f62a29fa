import type {RoomCategory} from '../building/layers';

// The words by which students know the building's rooms.

export const CATEGORY_NAMES: Partial<Record<RoomCategory, string>> = {
  classroom: 'Classroom',
  laboratory: 'Laboratory',
  library: 'Library',
  office: 'Office',
  auditorium: 'Auditorium',
  gymnasium: 'Gymnasium',
  washroom: 'Washroom',
  'fire-exit': 'Fire exit',
  stairwell: 'Stairs',
  lift: 'Lift',
  lobby: 'Lobby',
  'lost-and-found': 'Lost and found',
  'assembly-area': 'Assembly area',
};

export const CATEGORY_ALIASES: Partial<Record<RoomCategory, readonly string[]>> = {
  classroom: ['classroom', 'class', 'room'],
  laboratory: ['laboratory', 'lab', 'comlab', 'computer lab'],
  library: ['library', 'lib', 'books'],
  office: ['office'],
  auditorium: ['auditorium', 'audi', 'theater', 'theatre'],
  gymnasium: ['gymnasium', 'gym', 'court', 'basketball'],
  washroom: ['washroom', 'cr', 'comfort room', 'banyo', 'toilet', 'restroom', 'bathroom'],
  'fire-exit': ['fire exit', 'exit', 'emergency exit', 'stairs', 'fire stairs'],
  stairwell: ['stairs', 'stairway', 'staircase'],
  lift: ['lift', 'elevator'],
  lobby: ['lobby', 'waiting area'],
  'lost-and-found': ['lost and found', 'lost', 'technician'],
  'assembly-area': ['assembly area', 'evacuation area'],
};

/** Say nothing about the room that somebody asks for. */
export const FILLER_WORDS: readonly string[] =
  'where is are the a an find nearest closest how to go get i can my please'.split(' ');

/** Borne by so many rooms that they say nothing beside other words. */
export const VAGUE_WORDS: readonly string[] = 'room area floor of and show'.split(' ');

const OTHER_WORDS = {
  cr: 'wc',
  male: 'males men mens boy boys gents lalaki',
  female: 'women womens woman ladies girls',
  faculty: 'prof profs professor professors teacher teachers',
  security: 'guard guards',
  counsel: 'counselor counsellor counselling',
  exit: 'out',
  internet: 'iot',
};

/** What students say, and the word that the rooms bear instead. */
export const ROOM_WORDS: ReadonlyMap<string, string> = new Map(
  Object.entries(OTHER_WORDS).flatMap(([roomWord, others]) =>
    others.split(' ').map(other => [other, roomWord] as const),
  ),
);

export type BrowseCategory = {label: string; query: string; category: RoomCategory};

export const BROWSE_CATEGORIES: readonly BrowseCategory[] = [
  {label: 'Washrooms', query: 'washroom', category: 'washroom'},
  {label: 'Fire exits', query: 'fire exit', category: 'fire-exit'},
  {label: 'Labs', query: 'laboratory', category: 'laboratory'},
  {label: 'Classrooms', query: 'classroom', category: 'classroom'},
  {label: 'Offices', query: 'office', category: 'office'},
  {label: 'Library', query: 'library', category: 'library'},
  {label: 'Lobbies', query: 'lobby', category: 'lobby'},
];
