import {expect, test} from 'vitest';
import {
  arrivalMessage,
  clearEvacuationTimer,
  durationText,
  evacuationTimes,
  markExitReached,
  markSafe,
  secondsBetween,
  startEvacuationTimer,
} from './evacuationTimer';

const START = Date.parse('2026-03-07T10:00:00.000Z');
const after = (seconds: number) => new Date(START + seconds * 1000);

test.each([
  [10 * 60, 0],
  [6 * 3600, 0],
  [6 * 3600 + 0.001, 6 * 3600 + 0.001],
])('a start %d s after the first counts from %d s', (seconds, from) => {
  clearEvacuationTimer();
  startEvacuationTimer(after(0));
  startEvacuationTimer(after(seconds));
  expect(evacuationTimes()?.startedAt).toBe(after(from).toISOString());
});

test('the first exit and the first "safe" count', () => {
  clearEvacuationTimer();
  expect(markSafe(after(0))).toBeNull();
  startEvacuationTimer(after(0));
  markExitReached('ORV-1-EXIT-1', after(95));
  markExitReached('ORV-1-EXIT-4', after(99));
  markSafe(after(250));
  expect(markSafe(after(300))).toEqual({
    startedAt: after(0).toISOString(),
    exitReachedAt: after(95).toISOString(),
    exitNodeId: 'ORV-1-EXIT-1',
    safeAt: after(250).toISOString(),
  });
  expect(arrivalMessage('the field', evacuationTimes(), after(95))).toBe(
    'You reached the field in 1 min 35 s.',
  );
});

test.each([
  [0, '0 s'],
  [59, '59 s'],
  [60, '1 min 0 s'],
  [3599, '59 min 59 s'],
  [3600, '1 h 0 min'],
  [7265, '2 h 1 min'],
])('%i s read %s', (seconds, text) => expect(durationText(seconds)).toBe(text));

test('seconds are rounded, and never negative', () => {
  const [from, to] = [after(0).toISOString(), after(1.5).toISOString()];
  expect([secondsBetween(from, to), secondsBetween(to, from)]).toEqual([2, 0]);
});
