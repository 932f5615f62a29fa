import {useEffect, useMemo, useRef} from 'react';
import type {Position} from '../../../building/geometry';
import type {SourceHandle, SourceProps} from '../../kit/Source';
import type {MovingPosition} from './dotMotion';

/**
 * Props for a source whose content goes with a moving position: it changes on the map alone, no
 * component redraws. `dataAt` needs to stay the same function while it gives the same answers.
 */
export function useFollowingSource<D extends NonNullable<SourceProps['data']>>(
  moving: MovingPosition,
  dataAt: (position: Position) => D,
) {
  const ref = useRef<SourceHandle>(null);
  const drawnAt = useRef<Position>(null);
  const data = useMemo(() => {
    drawnAt.current = moving.getState();
    return dataAt(drawnAt.current);
  }, [moving, dataAt]);

  useEffect(() => {
    const follow = () => {
      drawnAt.current = moving.getState();
      ref.current?.setData(dataAt(drawnAt.current));
    };
    // It may have moved while the map was drawing.
    if (drawnAt.current !== moving.getState()) follow();
    return moving.subscribe(follow);
  }, [moving, dataAt]);

  return {ref, data};
}
