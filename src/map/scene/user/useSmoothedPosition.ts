import {useLayoutEffect, useState} from 'react';
import {createGlide, type MovingPosition} from './dotMotion';

/** The same position, smooth from frame to frame. */
export function useSmoothedPosition(
  position: MovingPosition,
  durationMilliseconds: number,
): MovingPosition {
  const [glide] = useState(() => createGlide(position, durationMilliseconds));
  useLayoutEffect(() => glide.start(), [glide]);
  return glide.position;
}
