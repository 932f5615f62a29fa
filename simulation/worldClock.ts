/** Time as the world and the app under test share it. */
export type WorldClock = {
  now(): number;
  after(milliseconds: number, action: () => void): () => void;
};

export const realClock: WorldClock = {
  now: () => Date.now(),
  after(milliseconds, action) {
    const timer = setTimeout(action, milliseconds);
    return () => clearTimeout(timer);
  },
};

type Timer = {time: number; action: () => void};

/** A clock that stands still until it is moved; minutes pass in a moment. */
export function createManualClock(start = Date.UTC(2026, 0, 5, 9)) {
  let now = start;
  const timers = new Set<Timer>();

  /** Runs everything that falls due, with the promises that it settles. */
  async function advance(milliseconds: number): Promise<void> {
    const end = now + milliseconds;
    await settle();
    for (let next = earliest(timers); next && next.time <= end; next = earliest(timers)) {
      timers.delete(next);
      now = next.time;
      next.action();
      await settle();
    }
    now = end;
  }

  return {
    now: () => now,
    after(milliseconds: number, action: () => void) {
      const timer = {time: now + milliseconds, action};
      timers.add(timer);
      return () => {
        timers.delete(timer);
      };
    },
    advance,
    /** Lets time pass for as long as the work takes. */
    async runUntil(work: Promise<void>): Promise<void> {
      let isDone = false;
      const end = () => {
        isDone = true;
      };
      work.then(end, end);
      while (!isDone) await advance(1000);
      await work;
    },
  };
}

function earliest(timers: Set<Timer>): Timer | undefined {
  let first: Timer | undefined;
  for (const timer of timers) if (!first || timer.time < first.time) first = timer;
  return first;
}

// Whatever a timer has set off goes on in promises, which all run before the next macrotask.
const settle = () =>
  new Promise<void>(resolve => {
    if ('setImmediate' in globalThis) {
      setImmediate(resolve);
      return;
    }
    const {port1, port2} = new MessageChannel();
    port1.onmessage = () => resolve();
    port2.postMessage(null);
  });
