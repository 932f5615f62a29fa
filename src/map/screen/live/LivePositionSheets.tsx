import {useStore} from 'zustand';
import {systemSettings} from '../../../platform/system/systemSettings';
import {useScanCleanupSettings} from '../../../positioning/scans/scanCleanupSettings';
import type {LocationPermission} from '../../controls/useLocationPermission';
import {PositioningSettingsSheet} from '../../settings/PositioningSettingsSheet';
import type {MapRules} from '../mapRules';
import {isEmergencyRouting, isOnGps} from '../mapScreenState';
import {GpsHandoffSheet} from './GpsHandoffSheet';
import {gpsSheetContent, gpsSheetPill, isGpsSheetShown} from './gpsSheetRules';
import {LiveConsentSheet} from './LiveConsentSheet';
import {LocationPermissionSheet} from './LocationPermissionSheet';

type Props = {map: MapRules; permission: LocationPermission; isMapReady: boolean};

/** What live position asks and tells. */
export function LivePositionSheets({map, permission, isMapReady}: Props) {
  const {screen, route, live, consent} = map;
  const gpsState = useStore(live.position, state => state.gpsState);
  const isEmergency = useStore(route, isEmergencyRouting);
  const isConsentAsked = useStore(screen, state => state.isLiveConsentSheetOpen);
  const isPositioningShown = useStore(screen, state => state.isPositioningSheetOpen);
  const closeGpsSheet = () => screen.setState({isGpsSheetOpen: false});
  return (
    <>
      <LocationPermissionSheet
        visible={permission.isSheetVisible}
        onAllow={permission.handleAllow}
        onNotNow={permission.handleNotNow}
      />
      <GpsHandoffSheet
        visible={useStore(screen, state => isGpsSheetShown(state.isGpsSheetOpen, isOnGps(state)))}
        content={gpsSheetContent(gpsState)}
        pill={gpsSheetPill(gpsState)}
        onOk={closeGpsSheet}
        onTurnOnLocation={() => {
          closeGpsSheet();
          systemSettings.openLocationSettings();
        }}
      />
      <LiveConsentSheet
        visible={isConsentAsked && !isEmergency}
        onAllow={consent.handleAllow}
        onNotNow={consent.handleDecline}
      />
      {isPositioningShown && isMapReady && <PositioningSheet map={map} />}
    </>
  );
}

function PositioningSheet({map: {screen, live}}: {map: MapRules}) {
  const {scanNow, closeSheet} = live.positioning;
  const {signalCutoff, strongestCount} = useScanCleanupSettings();
  return (
    <PositioningSettingsSheet
      {...useStore(scanNow.store)}
      signalCutoff={signalCutoff}
      strongestCount={strongestCount}
      isWaitingForScan={useStore(screen, state => state.isWaitingForScan)}
      onScanNow={scanNow.handleScanNow}
      onApply={live.handleApplySettings}
      onClose={closeSheet}
    />
  );
}
