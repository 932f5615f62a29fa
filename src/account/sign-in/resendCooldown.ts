import {useEffect, useState} from 'react';

export const RESEND_COOLDOWN_SECONDS = 60;

/**
 * Whole seconds until another code may be requested, both times in milliseconds. A clock that was
 * set back doesn't lengthen the wait.
 */
export function secondsUntilResend(lastSentAt: number, now: number): number {
  const elapsedSeconds = Math.floor((now - lastSentAt) / 1000);
  return Math.min(RESEND_COOLDOWN_SECONDS, Math.max(0, RESEND_COOLDOWN_SECONDS - elapsedSeconds));
}

/** The seconds left since `lastSentAt`, counted down on screen; 0 when no code was sent. */
export function useSecondsUntilResend(lastSentAt: number | null): number {
  const [now, setNow] = useState(Date.now);
  const secondsLeft = lastSentAt === null ? 0 : secondsUntilResend(lastSentAt, now);
  const isRunning = secondsLeft > 0;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new code starts the countdown again
  useEffect(() => {
    if (!isRunning) return;
    let latest = Date.now();
    setNow(latest);
    const timer = setInterval(() => {
      // Every tick counts at least a second, so that a clock set back meanwhile can't stop it.
      latest = Math.max(Date.now(), latest + 1000);
      setNow(latest);
    }, 1000);
    return () => clearInterval(timer);
  }, [lastSentAt, isRunning]);

  return secondsLeft;
}
