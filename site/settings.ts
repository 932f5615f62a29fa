import type {Position} from '../src/building/geometry';

/**
 * Where the building stands: every position of the site is measured from here. Out at sea, away
 * from real streets, until the building's true place replaces it.
 */
export const ORIGIN: Position = [-38.25, 15.1];

export const BUILDING = 'Orvelane';

/** The building's walls run along this bearing and square to it. */
export const GRID_BEARING = 48;
/** Metres east and north from the origin to the grid's zero, the building's south corner. */
export const GRID_ZERO: [east: number, north: number] = [26.4, 0];
