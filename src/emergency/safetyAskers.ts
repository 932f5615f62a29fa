import {useEffect} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';

// Several screens ask "Are you safe?" for reasons of their own. Answering one answers them all, so
// the responders' question steps back while another screen asks.
const askers = createStore(() => ({count: 0}));

export function useAsksWhetherSafe(isAsking: boolean): void {
  useEffect(() => {
    if (!isAsking) return;
    changeCount(1);
    return () => changeCount(-1);
  }, [isAsking]);
}

export const useIsAskedWhetherSafe = (): boolean => useStore(askers, ({count}) => count > 0);

const changeCount = (change: number) => askers.setState(({count}) => ({count: count + change}));
