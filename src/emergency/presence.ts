import {useEffect} from 'react';
import {useStore} from 'zustand';
import {createStore, type StoreApi} from 'zustand/vanilla';

/** How many screens of a kind are open, so that others can step back while there are any. */
export type Presence = StoreApi<{count: number}>;

export const createPresence = (): Presence => createStore(() => ({count: 0}));

export function useAnnounce(presence: Presence, isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return;
    changeCount(presence, 1);
    return () => changeCount(presence, -1);
  }, [presence, isOpen]);
}

export const isAnyOpen = (presence: Presence): boolean => presence.getState().count > 0;

export const useIsAnyOpen = (presence: Presence): boolean =>
  useStore(presence, ({count}) => count > 0);

const changeCount = (presence: Presence, change: number) =>
  presence.setState(({count}) => ({count: count + change}));
