import {createPresence, isAnyOpen, useAnnounce, useIsAnyOpen} from '../presence';

// Where somebody is about to alert responders, nothing may cover the screen.
const alertScreens = createPresence();

export const useAnnounceAlertScreen = (): void => useAnnounce(alertScreens, true);

export const isAlertScreenOpen = (): boolean => isAnyOpen(alertScreens);

export const useIsAlertScreenOpen = (): boolean => useIsAnyOpen(alertScreens);
