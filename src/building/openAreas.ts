import type {RoomCategory} from './layers';

/** Clear space that the area around the user's dot keeps from walls. */
export const HALO_WALL_GAP_METRES = 0.3;

const OPEN_CATEGORIES: RoomCategory[] = ['corridor', 'lobby', 'entrance'];

/** Rooms that people walk through; all others have doors to wait at. */
export const isOpenArea = (category: RoomCategory) => OPEN_CATEGORIES.includes(category);

/** Names the open areas of a level, taken together, among the halo's areas. */
export const openAreasKey = (level: number) => `${level}:corridors`;
