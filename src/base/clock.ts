/** Time and timers, so that a walk of minutes can be tried out in a moment. */
export type Clock = {
  /** Milliseconds since the epoch. */
  now(): number;
  /** Runs the action once, later; the returned function calls it off. */
  after(milliseconds: number, action: () => void): () => void;
};

export const deviceClock: Clock = {
  now: () => Date.now(),
  after(milliseconds, action) {
    const timer = setTimeout(action, milliseconds);
    return () => clearTimeout(timer);
  },
};
