/** Repeatable chance: the same seed gives the same world. */
export type Random = {
  /** From 0 to below 1. */
  next(): number;
  /** Around 0, with a standard deviation of 1. */
  normal(): number;
};

export function createRandom(seed: string | number): Random {
  let state = hashOf(String(seed));
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    return scrambled(state) / 2 ** 32;
  };
  return {
    next,
    normal: () => Math.sqrt(-2 * Math.log(1 - next())) * Math.cos(2 * Math.PI * next()),
  };
}

/** A normally distributed number that belongs to a spot of a lattice for good. */
export function latticeNormal(seed: number, column: number, row: number): number {
  const a = scrambled(seed ^ Math.imul(column, 0x27d4eb2d) ^ Math.imul(row, 0x165667b1));
  const b = scrambled(a ^ 0x9e3779b9);
  return Math.sqrt(-2 * Math.log((a + 1) / 2 ** 32)) * Math.cos((2 * Math.PI * b) / 2 ** 32);
}

export function hashOf(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return scrambled(hash);
}

function scrambled(value: number): number {
  let mixed = Math.imul(value ^ (value >>> 15), value | 1);
  mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
  return (mixed ^ (mixed >>> 14)) >>> 0;
}
