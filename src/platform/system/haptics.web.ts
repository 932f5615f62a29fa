import type {Haptics} from './haptics.types';

// Browsers on phones can vibrate, though not as finely; elsewhere the call is missing.
const vibrate = (milliseconds: number | number[]) => {
  if (typeof navigator !== 'undefined') navigator.vibrate?.(milliseconds);
};

export const haptics: Haptics = {
  selection: () => vibrate(10),
  warning: () => vibrate([60, 80, 60]),
};
