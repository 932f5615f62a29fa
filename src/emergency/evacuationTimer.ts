import {z} from 'zod';
import {emergencyStorage, readRecord} from './alerts/emergencyStorage';

const TIMER_KEY = 'emergency.evacuationTimer';
const LONGEST_EVACUATION_MILLISECONDS = 6 * 60 * 60 * 1000;

export const evacuationTimerSchema = z.object({
  startedAt: z.string(),
  /** When the user first came to one of the building's exits, and to which. */
  exitReachedAt: z.string().nullable(),
  exitNodeId: z.string().nullable(),
  safeAt: z.string().nullable(),
});

/** How a way out of the building went; all times are ISO-8601. */
export type EvacuationTimer = z.infer<typeof evacuationTimerSchema>;

export const evacuationTimes = (): EvacuationTimer | null =>
  readRecord(TIMER_KEY, evacuationTimerSchema);

export const clearEvacuationTimer = (): void => emergencyStorage.remove(TIMER_KEY);

export const isTimerFinished = (timer: EvacuationTimer, now: Date): boolean =>
  timer.safeAt !== null ||
  now.getTime() - Date.parse(timer.startedAt) > LONGEST_EVACUATION_MILLISECONDS;

/** Goes on with a timer that still runs: a new route is still the same way out. */
export function startEvacuationTimer(now: Date): void {
  const timer = evacuationTimes();
  if (timer && !isTimerFinished(timer, now)) return;
  writeTimer({
    startedAt: now.toISOString(),
    exitReachedAt: null,
    exitNodeId: null,
    safeAt: null,
  });
}

export function markExitReached(exitNodeId: string, now: Date): void {
  const timer = evacuationTimes();
  if (!timer || timer.exitReachedAt !== null || timer.safeAt !== null) return;
  writeTimer({...timer, exitReachedAt: now.toISOString(), exitNodeId});
}

export function markSafe(now: Date): EvacuationTimer | null {
  const timer = evacuationTimes();
  if (!timer || timer.safeAt !== null) return timer;
  const finished = {...timer, safeAt: now.toISOString()};
  writeTimer(finished);
  return finished;
}

const writeTimer = (timer: EvacuationTimer) =>
  emergencyStorage.set(TIMER_KEY, JSON.stringify(timer));

export const secondsBetween = (fromIsoTime: string, toIsoTime: string): number =>
  Math.max(0, Math.round((Date.parse(toIsoTime) - Date.parse(fromIsoTime)) / 1000));

/** As in "1 h 2 min", "2 min 5 s" or "42 s". */
export function durationText(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  if (minutes >= 60) return `${Math.floor(minutes / 60)} h ${minutes % 60} min`;
  return minutes > 0 ? `${minutes} min ${seconds % 60} s` : `${seconds} s`;
}

export function arrivalMessage(
  placeName: string,
  timer: EvacuationTimer | null,
  now: Date,
): string {
  if (!timer) return `You reached ${placeName}.`;
  const seconds = secondsBetween(timer.startedAt, now.toISOString());
  return `You reached ${placeName} in ${durationText(seconds)}.`;
}
