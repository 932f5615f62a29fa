import {useCallback} from 'react';
import type {Position} from '../../../building/geometry';
import type {Feature, Point} from '../../../building/layers';
import type {MovingPosition} from './dotMotion';
import {useFollowingSource} from './useFollowingSource';
import {userHalo} from './userHalo';

/** What the user's dot needs, in 2D as in 3D. */
export type UserPositionProps = {
  position: MovingPosition;
  level: number;
  isHaloShown: boolean;
  isHaloClipped: boolean;
  accuracyMetres: number | null;
  isDotShown: boolean;
  /** Degrees clockwise from north. */
  headingDegrees: number | null;
  dotScreenPixels: number;
  /** Null while the dot keeps its size on screen. */
  dotDiameterMetres: number | null;
};

export type HaloInputs = Pick<UserPositionProps, 'isHaloClipped' | 'level' | 'accuracyMetres'>;

export function useHaloSource(
  position: MovingPosition,
  {isHaloClipped, level, accuracyMetres}: HaloInputs,
) {
  const haloAt = useCallback(
    (place: Position) => userHalo(isHaloClipped, place, level, accuracyMetres),
    [isHaloClipped, level, accuracyMetres],
  );
  return useFollowingSource(position, haloAt);
}

/** One point for the dot and its cone, which therefore never part. */
export function useDotSource(position: MovingPosition, headingDegrees: number | null) {
  const dotAt = useCallback(
    (coordinates: Position): Feature<Point, {heading: number}> => ({
      type: 'Feature',
      properties: {heading: headingDegrees ?? 0},
      geometry: {type: 'Point', coordinates},
    }),
    [headingDegrees],
  );
  return useFollowingSource(position, dotAt);
}
