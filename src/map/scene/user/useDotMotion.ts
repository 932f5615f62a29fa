import {useEffect, useLayoutEffect, useState} from 'react';
import type {Position} from '../../../building/geometry';
import {createGlide, createSlide, type MovingPosition} from './dotMotion';

/** The position that slides to each new target, at walking speed. It starts at rest on the first. */
export function useAnimatedPosition(
  targetPosition: Position,
  level: number,
  isOnCorridor: boolean,
  shouldReduceMotion: boolean,
): MovingPosition {
  const [slide] = useState(() => createSlide(targetPosition));
  const [longitude, latitude] = targetPosition;
  useEffect(() => {
    slide.slideTo({position: [longitude, latitude], level, isOnCorridor, shouldReduceMotion});
  }, [slide, longitude, latitude, level, isOnCorridor, shouldReduceMotion]);
  useEffect(() => slide.stop, [slide]);
  return slide.position;
}

/** The same position, smooth from frame to frame. */
export function useSmoothedPosition(
  position: MovingPosition,
  durationMilliseconds: number,
): MovingPosition {
  const [glide] = useState(() => createGlide(position, durationMilliseconds));
  useLayoutEffect(() => glide.start(), [glide]);
  return glide.position;
}
