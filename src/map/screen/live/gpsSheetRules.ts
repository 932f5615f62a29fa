import type {GpsReason, GpsState, PositioningMode} from '../../../positioning/gps/gpsHandoff';

export type GpsSheetContent = 'searching' | 'success' | 'failed';
export type GpsSheetPill = 'ok' | 'turnOnLocation';

export const SWITCHING_TO_GPS_TITLE = 'Switching to GPS';
export const LEAVING_BUILDING_TEXT = "You're leaving the building";
export const NOW_USING_GPS_TEXT = 'Now using GPS';
export const OK_PILL_TEXT = 'OK';
export const TURN_ON_LOCATION_PILL_TEXT = 'Turn on Location';
export const BACK_ON_WIFI_TEXT = 'Back on Wi-Fi';

export function gpsSheetContent(gpsState: GpsState): GpsSheetContent {
  if (gpsState === 'failed') return 'failed';
  return gpsState === 'tracking' || gpsState === 'weak' ? 'success' : 'searching';
}

export const gpsSheetPill = (gpsState: GpsState): GpsSheetPill =>
  gpsState === 'failed' ? 'turnOnLocation' : 'ok';

export const isGpsSheetShown = (isOpen: boolean, isGpsMode: boolean) => isOpen && isGpsMode;

/**
 * Only a route's first hand-off is news: whoever waits at an exit is handed over again and again.
 * Whoever chose GPS needs no sheet about it.
 */
export function gpsSheetOpenAfterModeChange(
  previousMode: PositioningMode,
  mode: PositioningMode,
  reason: GpsReason,
  wasOpen: boolean,
  isHandoffKnown: boolean,
): boolean {
  if (mode === 'wifi' || reason === 'manual') return false;
  return previousMode === 'wifi' ? !isHandoffKnown : wasOpen;
}

export function isBackOnWifiToastShown(
  previousMode: PositioningMode,
  mode: PositioningMode,
  isLivePositionOn: boolean,
  isHandoffAllowed: boolean,
  reason: GpsReason,
  isAnnounced: boolean,
): boolean {
  if (!isLivePositionOn || previousMode !== 'gps' || mode !== 'wifi') return false;
  return isAnnounced || (reason === 'handoff' && !isHandoffAllowed);
}
