import {useSyncExternalStore} from 'react';

const query =
  typeof matchMedia === 'function' ? matchMedia('(prefers-reduced-motion: reduce)') : null;

function subscribe(listener: () => void) {
  query?.addEventListener('change', listener);
  return () => query?.removeEventListener('change', listener);
}

const isReduced = () => query?.matches ?? false;

export const usePhoneReducesMotion = () => useSyncExternalStore(subscribe, isReduced, isReduced);
