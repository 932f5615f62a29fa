import type {StoreApi} from 'zustand/vanilla';
import type {MapScreenState} from '../mapScreenState';
import {liveConsentAction, savedLiveConsent, saveLiveConsent} from './liveConsent';

/** Live position starts by itself only for those who allowed it once. */
export function createConsentControl(screen: StoreApi<MapScreenState>, turnOn: () => void) {
  return {
    /** Starts live position for those who once allowed it, and asks those who never answered. */
    offer(isPermissionGranted: boolean, isRouteAtOnce: boolean) {
      const action = liveConsentAction(savedLiveConsent(), isRouteAtOnce, isPermissionGranted);
      if (action === 'auto-start') turnOn();
      // Declining wouldn't turn off what the user has just turned on.
      if (action === 'show-sheet' && !screen.getState().isLivePositionOn) {
        screen.setState({isLiveConsentSheetOpen: true});
      }
    },
    handleAllow() {
      saveLiveConsent('allowed');
      screen.setState({isLiveConsentSheetOpen: false});
      turnOn();
    },
    /** Whoever wants it on the way out is asked no more, also when the app opens again on the way. */
    allowOnWayOut() {
      if (savedLiveConsent() === 'none') saveLiveConsent('allowed');
      turnOn();
    },
    handleDecline() {
      saveLiveConsent('declined');
      screen.setState({isLiveConsentSheetOpen: false});
    },
  };
}
