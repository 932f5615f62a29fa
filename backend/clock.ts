/** The backend's time; tests move it forward instead of waiting. */
export type Clock = {
  now: () => number;
  skip: (milliseconds: number) => void;
};

export function createClock(): Clock {
  let skipped = 0;
  return {
    now: () => Date.now() + skipped,
    skip: milliseconds => {
      skipped += milliseconds;
    },
  };
}

/** The time as the API writes it. */
export const isoNow = (clock: Clock): string => new Date(clock.now()).toISOString();

export const MINUTE = 60_000;
export const DAY = 24 * 60 * MINUTE;
