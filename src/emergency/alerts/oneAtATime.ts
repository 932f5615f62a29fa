/**
 * Runs a job again and again, but never twice at the same time. A call during a run gets a run of
 * its own right after it, shared with the other calls that wait for it.
 */
export function oneAtATime(job: () => Promise<void>): () => Promise<void> {
  let latest = Promise.resolve();
  let waiting: Promise<void> | null = null;
  const start = () => {
    waiting = null;
    return job();
  };
  return () => {
    // A run that failed must not keep the next one from starting.
    waiting ??= latest = latest.then(start, start);
    return waiting;
  };
}
