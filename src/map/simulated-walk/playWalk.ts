/*
 * Replays recorded scans and steps through a real tracker. The survey yields both the radio map
 * and the events; `play` applies one event, reports the outcome and sets a timer for the next. The
 * tracker carries its state from event to event, so they have to run in order.
 */
import type {PositionFix} from '../../positioning/positionFix';
import {isReevaluating, newTracker, setTrackerMoving} from '../../positioning/tracker/tracker';
import survey from './level17Survey.generated.json';
import type {RecordedSurvey} from './recordedSurvey.types';
import {applyWalkEvent, replayPoints, replayRadioMap, walkEvents, walkPath} from './walkReplay';

export type WalkListener = {
  onFix: (fix: PositionFix) => void;
  onReevaluating: (isReevaluating: boolean) => void;
  onEnd: () => void;
};

/** Plays the recorded walk in real time, its first event at once. Returns how to stop it. */
export function playRecordedWalk({onFix, onReevaluating, onEnd}: WalkListener): () => void {
  const recorded = survey as unknown as RecordedSurvey;
  const radioMap = replayRadioMap(recorded);
  const events = walkEvents(walkPath(), replayPoints(recorded));
  const tracker = newTracker(true);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;

  function play(index: number) {
    const event = events[index];
    // Reached only when there are no events at all, as later calls are scheduled only for an event
    // that exists.
    if (!event) return onEnd();
    // The tracker has to know whether the walker moves before it takes in the event.
    setTrackerMoving(tracker, event.isMoving);
    const fix = applyWalkEvent(tracker, event, radioMap);
    onReevaluating(isReevaluating(tracker));
    if (fix) onFix(fix);
    // A listener may have stopped the walk just now; without this check a new timer would be set
    // after the old one was cleared.
    if (isStopped) return;
    const next = events[index + 1];
    // Waits for the gap between the two events: from 4 s to 4.5 s is 500 ms, if times are in
    // milliseconds as `setTimeout` needs.
    if (next) timer = setTimeout(play, next.time - event.time, index + 1);
    else onEnd();
  }

  // Runs before the stop function is returned, so the first fix, or the end of an empty walk,
  // reaches the listener during this call.
  play(0);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}
