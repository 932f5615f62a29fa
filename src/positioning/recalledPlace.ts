import type {Clock} from '../base/clock';
import {lastKnownPosition} from './lastKnownPosition';
import type {PositionFix} from './positionFix';
import type {Step} from './tracker/stepDetector';
import {newTracker, trackStep, trackWifiFix} from './tracker/tracker';

/** After so long Android allows another scan. */
const RECALLED_MILLISECONDS = 120_000;

/**
 * Whoever leaves the map and comes back has spent the scans that Android allows. Until one places
 * them they go on by steps from where they were a moment ago.
 */
export function createRecalledPlace(onRecall: (place: PositionFix) => void, clock: Clock) {
  let tracker = newTracker(true);
  const handOn = (place: PositionFix | null) => place && onRecall(place);
  return {
    recall(): void {
      const seen = lastKnownPosition();
      const now = clock.now();
      // When the phone's clock is set back, the time lies ahead.
      if (!seen || Math.abs(now - Date.parse(seen.savedAt)) > RECALLED_MILLISECONDS) return;
      handOn(trackWifiFix(tracker, {...seen, source: 'fused', timestamp: seen.savedAt}, now));
    },
    handleStep(step: Step): void {
      handOn(trackStep(tracker, step));
    },
    forget(): void {
      tracker = newTracker(true);
    },
  };
}
