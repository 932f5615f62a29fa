import {type Clock, MINUTE} from './clock';
import {Refusal} from './endpoint';

/** Counts events per key; past the limit, calls are refused until the window has passed. */
export type TryLimit = {
  refuseWhenSpent: (key: string) => void;
  count: (key: string) => void;
  forget: (key: string) => void;
};

// The app tells people to wait this long.
export const TRY_WINDOW = 15 * MINUTE;

export function createTryLimit(clock: Clock, maxTries: number): TryLimit {
  const windows = new Map<string, {startedAt: number; tries: number}>();
  const windowOf = (key: string) => {
    const window = windows.get(key);
    return window && clock.now() - window.startedAt < TRY_WINDOW ? window : null;
  };
  return {
    refuseWhenSpent: key => {
      if ((windowOf(key)?.tries ?? 0) >= maxTries) throw new Refusal(429, 'too-many-tries');
    },
    count: key => {
      const window = windowOf(key) ?? {startedAt: clock.now(), tries: 0};
      window.tries += 1;
      windows.set(key, window);
    },
    forget: key => {
      windows.delete(key);
    },
  };
}
