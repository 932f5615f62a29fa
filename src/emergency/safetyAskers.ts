import {useEffect, useSyncExternalStore} from 'react';

// Several screens ask "Are you safe?" for reasons of their own. Answering one answers them all, so
// the responders' question steps back while another screen asks.
let askers = 0;
const listeners = new Set<() => void>();

export function useAsksWhetherSafe(isAsking: boolean): void {
  useEffect(() => {
    if (!isAsking) return;
    changeAskers(1);
    return () => changeAskers(-1);
  }, [isAsking]);
}

export const useIsAskedWhetherSafe = (): boolean =>
  useSyncExternalStore(subscribe, isAsked, isAsked);

const isAsked = () => askers > 0;

function changeAskers(change: number) {
  askers += change;
  for (const listener of [...listeners]) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
