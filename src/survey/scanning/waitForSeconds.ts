import type {Clock} from '../../base/clock';

/** Waits second by second, up to a stop; tells how many passed. */
export async function waitForSeconds(
  limit: number,
  isStopped: () => boolean,
  clock: Clock,
  onSecond?: (secondsLeft: number) => void,
): Promise<number> {
  let seconds = 0;
  while (seconds < limit && !isStopped()) {
    onSecond?.(limit - seconds);
    await new Promise<void>(resolve => clock.after(1000, resolve));
    seconds++;
  }
  return seconds;
}
