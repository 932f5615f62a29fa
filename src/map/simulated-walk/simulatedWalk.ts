import type {WalkListener} from './playWalk';

/** Replays a walk along floor 17 while switched on; `onEnd` is called once, when it's over. */
export function createSimulatedWalk(listener: WalkListener) {
  let stopWalk: (() => void) | null = null;

  function start() {
    let isStopped = false;
    let stopPlaying = () => {};
    stopWalk = () => {
      isStopped = true;
      stopPlaying();
    };
    const end = () => {
      if (!isStopped) listener.onEnd();
    };
    // The recorded survey is large, and hardly anybody ever walks it.
    import('./playWalk').then(({playRecordedWalk}) => {
      if (!isStopped) stopPlaying = playRecordedWalk({...listener, onEnd: end});
    }, end);
  }

  return {
    start,
    stop() {
      stopWalk?.();
      stopWalk = null;
    },
  };
}
