import {createPresence, useAnnounce, useIsAnyOpen} from './presence';

// Several screens ask "Are you safe?" for reasons of their own. Answering one answers them all, so
// the responders' question steps back while another screen asks.
const askers = createPresence();

export const useAsksWhetherSafe = (isAsking: boolean): void => useAnnounce(askers, isAsking);

export const useIsAskedWhetherSafe = (): boolean => useIsAnyOpen(askers);
