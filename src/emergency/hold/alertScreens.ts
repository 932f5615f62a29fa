import {createPresence, isAnyOpen, useAnnounce, useIsAnyOpen} from '../presence';

// Where somebody is about to alert responders, nothing may cover the screen.
const alertScreens = createPresence();

export const useAnnounceAlertScreen = (isOpen = true): void => useAnnounce(alertScreens, isOpen);

export const isAlertScreenOpen = (): boolean => isAnyOpen(alertScreens);

export const useIsAlertScreenOpen = (): boolean => useIsAnyOpen(alertScreens);
