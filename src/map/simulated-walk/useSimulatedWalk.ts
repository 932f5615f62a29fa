import {useEffect, useRef, useState} from 'react';
import type {PositionFix} from '../../positioning/positionFix';

export type SimulatedWalk = {
  /** The latest replayed scan disagreed with the estimate. */
  isReevaluating: boolean;
};

/** Replays a walk along floor 17 while switched on; `onEnd` is called once, when it's over. */
export function useSimulatedWalk(
  isOn: boolean,
  onFix: (fix: PositionFix) => void,
  onEnd: () => void,
): SimulatedWalk {
  const [isReevaluating, setIsReevaluating] = useState(false);
  const latest = useRef({onFix, onEnd});
  useEffect(() => {
    latest.current = {onFix, onEnd};
  });

  useEffect(() => {
    if (!isOn) return;
    let isStopped = false;
    let stopWalk = () => {};
    const end = () => {
      if (!isStopped) latest.current.onEnd();
    };
    // The recorded survey is large, and hardly anybody ever walks it.
    import('./playWalk').then(({playRecordedWalk}) => {
      if (isStopped) return;
      stopWalk = playRecordedWalk({
        onFix: fix => latest.current.onFix(fix),
        onReevaluating: setIsReevaluating,
        onEnd: end,
      });
    }, end);
    return () => {
      isStopped = true;
      stopWalk();
      setIsReevaluating(false);
    };
  }, [isOn]);

  return {isReevaluating: isOn && isReevaluating};
}
