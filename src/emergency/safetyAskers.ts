import {createPresence, isAnyOpen, useAnnounce, useIsAnyOpen} from './presence';

// Several screens ask "Are you safe?" for reasons of their own. Answering one answers them all, so
// the responders' question steps back while another screen asks.
const askers = createPresence();

export const useAsksWhetherSafe = (isAsking: boolean): void => useAnnounce(askers, isAsking);

export const useIsAskedWhetherSafe = (): boolean => useIsAnyOpen(askers);

// Whoever still needs help reads first what became of the call; every other question waits for that.
const answers = createPresence();

export const useAnswersWhetherSafe = (isAnswering: boolean): void =>
  useAnnounce(answers, isAnswering);

export const isAnsweringWhetherSafe = (): boolean => isAnyOpen(answers);

export const useIsAnsweringWhetherSafe = (): boolean => useIsAnyOpen(answers);
