export type Hitbox = {width: number; height: number};

/** Around a touch, where a source names no other. */
export const DEFAULT_HITBOX: Hitbox = {width: 44, height: 44};
