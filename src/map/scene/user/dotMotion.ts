/*
 * Moves the dot on screen in two stages, each with its own small store. A slide turns every new
 * aim into a walk along a path, or into a jump, and updates its position on an interval. A glide
 * listens to such a position and blends its steps on animation frames. Drawing code subscribes to
 * the stores, and owners have to stop both stages, or timers and frames outlive them.
 */
import {createStore, type StoreApi} from 'zustand/vanilla';
import {type Position, pathLengthMetres} from '../../../building/geometry';
import {corridorPathBetween} from './corridorNetwork';
import {between, positionAlongPath, slideFraction, slideMilliseconds, slidePath} from './slidePath';

/** A position that changes many times a second: whoever draws it listens, no component redraws. */
export type MovingPosition = Pick<StoreApi<Position>, 'getState' | 'getInitialState' | 'subscribe'>;

export type SlideAim = {
  position: Position;
  level: number;
  isOnCorridor: boolean;
  shouldReduceMotion: boolean;
};

/**
 * A slide thus ticks 20 times a second; the finer steps come from the glide.
 */
const DOT_ANIMATION_FRAME_MILLISECONDS = 50;

/** Walks to each new aim, as the user probably did. */
export function createSlide(start: Position) {
  const shown = createStore(() => start);
  let aim: SlideAim | null = null;
  let timer: ReturnType<typeof setInterval> | undefined;

  return {
    position: shown as MovingPosition,

    /** An aim equal to the last one changes nothing: the slide under way goes on. */
    slideTo(next: SlideAim) {
      const last = aim;
      // Returns before the timer is touched, so repeating an aim does not restart its slide.
      if (last && isSameAim(last, next)) return;
      aim = next;
      clearInterval(timer);
      const from = shown.getState();
      // Without an earlier aim there is no level to differ from, so the first move may slide too.
      // A change of level offers no path at all.
      const isSameLevel = last === null || last.level === next.level;
      const path = slidePath(
        from,
        next.position,
        isSameLevel ? candidatePath(from, next) : null,
        next.shouldReduceMotion,
      );
      // No path means a jump. The old timer is already cleared, so no earlier slide can pull the
      // dot back.
      if (!path) {
        moveTo(shown, next.position);
        return;
      }

      const total = slideMilliseconds(pathLengthMetres(path));
      // Progress comes from the clock rather than from counted ticks, so a late tick catches up
      // instead of slowing the walk.
      const startedAt = Date.now();
      timer = setInterval(() => {
        const elapsed = Date.now() - startedAt;
        if (elapsed >= total) clearInterval(timer);
        moveTo(shown, positionAlongPath(path, slideFraction(elapsed, total)));
      }, DOT_ANIMATION_FRAME_MILLISECONDS);
    },

    stop() {
      clearInterval(timer);
      // Forgets the aim, so that the same one given later is acted on again.
      aim = null;
    },
  };
}

/** Smooths the frames of a slide, and its jumps, into one movement. */
export function createGlide(target: MovingPosition, durationMilliseconds: number) {
  const shown = createStore(target.getState);
  let frame: number | undefined;

  function follow() {
    // A target that moves again mid-glide replaces the frame under way, and the new glide starts
    // from where the dot is shown.
    if (frame !== undefined) cancelAnimationFrame(frame);
    const from = shown.getState();
    const to = target.getState();
    const startedAt = Date.now();
    const step = () => {
      const share = slideFraction(Date.now() - startedAt, durationMilliseconds);
      frame = share < 1 ? requestAnimationFrame(step) : undefined;
      moveTo(shown, between(from, to, share));
    };
    frame = requestAnimationFrame(step);
  }

  return {
    position: shown as MovingPosition,
    /** Follows its target until the returned function is called. */
    start() {
      // Catches up with moves the target made before anybody was listening.
      if (!isSamePosition(target.getState(), shown.getState())) follow();
      const stopFollowing = target.subscribe(follow);
      return () => {
        stopFollowing();
        if (frame !== undefined) cancelAnimationFrame(frame);
        frame = undefined;
      };
    },
  };
}

function moveTo(shown: StoreApi<Position>, next: Position) {
  // Equal coordinates are skipped to spare listeners a needless update. The true replaces the
  // state; a merge would turn the coordinate array into a plain object.
  if (!isSamePosition(next, shown.getState())) shown.setState(next, true);
}

const candidatePath = (from: Position, {position, level, isOnCorridor}: SlideAim) =>
  isOnCorridor ? corridorPathBetween(from, position, level) : [from, position];

const isSamePosition = (a: Position, b: Position) => a[0] === b[0] && a[1] === b[1];

const isSameAim = (a: SlideAim, b: SlideAim) =>
  isSamePosition(a.position, b.position) &&
  a.level === b.level &&
  a.isOnCorridor === b.isOnCorridor &&
  a.shouldReduceMotion === b.shouldReduceMotion;
