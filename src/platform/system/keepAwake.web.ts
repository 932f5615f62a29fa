import {useEffect} from 'react';

/** Browsers take the lock away whenever the page is hidden, so it is asked for again and again. */
export function useKeepAwake() {
  useEffect(() => {
    let lock: Promise<WakeLockSentinel | undefined> | undefined;
    const hold = () => {
      if (document.visibilityState === 'visible') {
        lock = navigator.wakeLock?.request('screen').catch(() => undefined);
      }
    };
    hold();
    document.addEventListener('visibilitychange', hold);
    return () => {
      document.removeEventListener('visibilitychange', hold);
      lock?.then(held => held?.release());
    };
  }, []);
}
