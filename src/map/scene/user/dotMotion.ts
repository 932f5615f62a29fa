import type {Position} from '../../../building/geometry';
import {pathLengthMetres} from '../../../building/geometry';
import {corridorPathBetween} from './corridorNetwork';
import {between, positionAlongPath, slideFraction, slideMilliseconds, slidePath} from './slidePath';

/** A position that changes many times a second: whoever draws it listens, no component redraws. */
export type MovingPosition = {
  current(): Position;
  subscribe(listener: () => void): () => void;
};

export type SlideAim = {
  position: Position;
  level: number;
  isOnCorridor: boolean;
  shouldReduceMotion: boolean;
};

const DOT_ANIMATION_FRAME_MILLISECONDS = 50;

/** Walks to each new aim, as the user probably did. */
export function createSlide(start: Position) {
  const shown = createMovingPosition(start);
  let aim: SlideAim | null = null;
  let timer: ReturnType<typeof setInterval> | undefined;

  return {
    position: shown.reader,

    /** An aim equal to the last one changes nothing: the slide under way goes on. */
    slideTo(next: SlideAim) {
      const last = aim;
      if (last && isSameAim(last, next)) return;
      aim = next;
      clearInterval(timer);
      const from = shown.reader.current();
      const isSameLevel = last === null || last.level === next.level;
      const path = slidePath(
        from,
        next.position,
        isSameLevel ? candidatePath(from, next) : null,
        next.shouldReduceMotion,
      );
      if (!path) {
        shown.set(next.position);
        return;
      }

      const total = slideMilliseconds(pathLengthMetres(path));
      const startedAt = Date.now();
      timer = setInterval(() => {
        const elapsed = Date.now() - startedAt;
        if (elapsed >= total) clearInterval(timer);
        shown.set(positionAlongPath(path, slideFraction(elapsed, total)));
      }, DOT_ANIMATION_FRAME_MILLISECONDS);
    },

    stop() {
      clearInterval(timer);
      aim = null;
    },
  };
}

/** Smooths the frames of a slide, and its jumps, into one movement. */
export function createGlide(target: MovingPosition, durationMilliseconds: number) {
  const shown = createMovingPosition(target.current());
  let frame: number | undefined;

  function follow() {
    if (frame !== undefined) cancelAnimationFrame(frame);
    const from = shown.reader.current();
    const to = target.current();
    const startedAt = Date.now();
    const step = () => {
      const share = slideFraction(Date.now() - startedAt, durationMilliseconds);
      frame = share < 1 ? requestAnimationFrame(step) : undefined;
      shown.set(between(from, to, share));
    };
    frame = requestAnimationFrame(step);
  }

  return {
    position: shown.reader,
    /** Follows its target until the returned function is called. */
    start() {
      if (!isSamePosition(target.current(), shown.reader.current())) follow();
      const stopFollowing = target.subscribe(follow);
      return () => {
        stopFollowing();
        if (frame !== undefined) cancelAnimationFrame(frame);
        frame = undefined;
      };
    },
  };
}

function createMovingPosition(start: Position) {
  let position = start;
  const listeners = new Set<() => void>();
  const reader: MovingPosition = {
    current: () => position,
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  return {
    reader,
    set(next: Position) {
      if (isSamePosition(next, position)) return;
      position = next;
      for (const listener of listeners) listener();
    },
  };
}

const candidatePath = (from: Position, {position, level, isOnCorridor}: SlideAim) =>
  isOnCorridor ? corridorPathBetween(from, position, level) : [from, position];

const isSamePosition = (a: Position, b: Position) => a[0] === b[0] && a[1] === b[1];

const isSameAim = (a: SlideAim, b: SlideAim) =>
  isSamePosition(a.position, b.position) &&
  a.level === b.level &&
  a.isOnCorridor === b.isOnCorridor &&
  a.shouldReduceMotion === b.shouldReduceMotion;
