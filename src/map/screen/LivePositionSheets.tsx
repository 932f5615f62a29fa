import {systemSettings} from '../../platform/system/systemSettings';
import {PositioningSettingsSheet} from '../settings/PositioningSettingsSheet';
import {GpsHandoffSheet} from './live/GpsHandoffSheet';
import {gpsSheetContent, gpsSheetPill, isGpsSheetShown} from './live/gpsSheetRules';
import {LiveConsentSheet} from './live/LiveConsentSheet';
import {LocationPermissionSheet} from './live/LocationPermissionSheet';
import {isEmergencyRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

/** What live position asks and tells. */
export function LivePositionSheets({map}: {map: MapScreenModel}) {
  const {rules, screen, route, permission, loading, live} = map;
  const {positioning} = live;
  const closeGpsSheet = () => rules.screen.setState({isGpsSheetOpen: false});
  return (
    <>
      <LocationPermissionSheet
        visible={permission.isSheetVisible}
        onAllow={permission.handleAllow}
        onNotNow={permission.handleNotNow}
      />
      <GpsHandoffSheet
        visible={isGpsSheetShown(screen.isGpsSheetOpen, live.isOnGps)}
        content={gpsSheetContent(live.gpsState)}
        pill={gpsSheetPill(live.gpsState)}
        onOk={closeGpsSheet}
        onTurnOnLocation={() => {
          closeGpsSheet();
          systemSettings.openLocationSettings();
        }}
      />
      <LiveConsentSheet
        visible={screen.isLiveConsentSheetOpen && !isEmergencyRouting(route)}
        onAllow={rules.live.handleAllowConsent}
        onNotNow={rules.live.handleDeclineConsent}
      />
      {positioning.isSheetOpen && loading.isMapReady && (
        <PositioningSettingsSheet
          signalCutoff={positioning.signalCutoff}
          strongestCount={positioning.strongestCount}
          sheetScan={positioning.sheetScan}
          isScanningNow={positioning.isScanningNow}
          isWaitingForScan={positioning.isWaitingForScan}
          onScanNow={positioning.handleScanNow}
          onApply={live.handleApplySettings}
          onClose={() => positioning.setIsSheetOpen(false)}
        />
      )}
    </>
  );
}
