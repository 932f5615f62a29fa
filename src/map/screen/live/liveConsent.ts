import {storage} from '../../../base/stores';

/** Whether live position may start by itself; "none" until the user has answered. */
export type LiveConsent = 'allowed' | 'declined' | 'none';
export type LiveConsentAction = 'auto-start' | 'show-sheet' | 'nothing';

export const LIVE_CONSENT_TITLE = 'Show where you are on the map?';
export const LIVE_CONSENT_DETAIL =
  'Brookvane scans Wi-Fi on your phone to place you. Your location stays on your phone unless you send an alert.';
export const LIVE_CONSENT_ALLOW_TEXT = 'Allow';
export const LIVE_CONSENT_DECLINE_TEXT = 'Not now';

const CONSENT_KEY = 'livePosition.consent';

export function savedLiveConsent(): LiveConsent {
  const saved = storage.getString(CONSENT_KEY);
  return saved === 'allowed' || saved === 'declined' ? saved : 'none';
}

export const saveLiveConsent = (consent: Exclude<LiveConsent, 'none'>) =>
  storage.keep(CONSENT_KEY, consent);

/** Nobody who has to get out is asked a question first. */
export function liveConsentAction(
  consent: LiveConsent,
  isRouteAtOnce: boolean,
  isPermissionGranted: boolean,
): LiveConsentAction {
  if (!isPermissionGranted) return 'nothing';
  if (consent === 'allowed') return 'auto-start';
  return consent === 'declined' || isRouteAtOnce ? 'nothing' : 'show-sheet';
}
