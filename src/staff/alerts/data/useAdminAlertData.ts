import {useIsFocused} from '@react-navigation/native';
import {startTransition, useEffect, useState} from 'react';
import {type AdminAlertState, adminAlertStore} from './adminAlertStore';
import type {AlertData} from './alertData';

/** The live alerts, for a screen. */
export const useAdminAlertData = (): AlertData => useAdminAlertState().live;

/**
 * What is known about alerts, for a screen that others may cover: it is drawn anew when it is seen
 * again. However many alerts a poll brings, drawing them lets taps through.
 */
export function useAdminAlertState(): AdminAlertState {
  const isFocused = useIsFocused();
  const [state, setState] = useState(adminAlertStore.getState);
  const [wasFocused, setWasFocused] = useState(isFocused);
  // Not after the first drawing: what was known when the screen was covered would look out of date.
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused);
    if (isFocused) setState(adminAlertStore.getState());
  }
  useEffect(() => {
    if (!isFocused) return;
    const show = () => startTransition(() => setState(adminAlertStore.getState()));
    show();
    return adminAlertStore.subscribe(show);
  }, [isFocused]);
  return state;
}
