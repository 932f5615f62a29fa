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
