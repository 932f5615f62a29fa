import {type ComponentProps, useState} from 'react';
import type {DebugMode} from '../src/map/controls/options/DebugToolsSheet';
import {DebugToolsSheet} from '../src/map/controls/options/DebugToolsSheet';
import {MapOptionsSheet} from '../src/map/controls/options/MapOptionsSheet';
import {ArrivalSheet, EndRouteSheet, RerouteSheet} from '../src/map/controls/route/RouteSheets';
import {GpsHandoffSheet} from '../src/map/screen/live/GpsHandoffSheet';
import {LiveConsentSheet} from '../src/map/screen/live/LiveConsentSheet';
import {LocationPermissionSheet} from '../src/map/screen/live/LocationPermissionSheet';
import {PositioningSettingsSheet} from '../src/map/settings/PositioningSettingsSheet';
import type {SheetScan} from '../src/map/settings/sheetScan';
import {newStepCounts} from '../src/positioning/tracker/stepCounts';
import {Page} from './Page';

const ignore = () => {};
const PLACE = {visible: true, roomName: 'Room 1708', floorLevel: 17};

export const Arrival = () => (
  <Page>
    <ArrivalSheet {...PLACE} onDone={ignore} />
  </Page>
);

export const EndOfRoute = () => (
  <Page>
    <EndRouteSheet {...PLACE} onEnd={ignore} onKeepGoing={ignore} />
  </Page>
);

export const Rerouting = () => (
  <Page>
    <RerouteSheet {...PLACE} onReroute={ignore} onKeepRoute={ignore} />
  </Page>
);

type Options = ComponentProps<typeof MapOptionsSheet>;

export const MapOptions3D = () => <MapOptions is3DView />;
export const MapOptionsEmergency = () => <MapOptions isEmergency />;

function MapOptions(changed: Partial<Options>) {
  const [options, setOptions] = useState({
    is3DView: false,
    isRoutePreviewShown: false,
    isCameraModeDisabled: false,
    cameraMode: (changed.is3DView ? 'user' : 'topDown') as Options['cameraMode'],
    areNamesFlat: true,
    isOtherFloorsHidden: false,
    isCampusFocused: true,
    isCampusFaded: false,
    isEmergency: false,
    isLivePositionOn: true,
    positioningChoice: 'wifi' as Options['positioningChoice'],
    areMapToolsShown: true,
    areControlsHidden: false,
    ...changed,
  });
  const toggle = (
    name:
      | 'areNamesFlat'
      | 'isOtherFloorsHidden'
      | 'isCampusFocused'
      | 'isCampusFaded'
      | 'isLivePositionOn'
      | 'areControlsHidden',
  ) => setOptions({...options, [name]: !options[name]});
  return (
    <Page>
      <MapOptionsSheet
        {...options}
        onToggleControlsHidden={() => toggle('areControlsHidden')}
        onSelectCameraMode={cameraMode => setOptions({...options, cameraMode})}
        onTiltUp={ignore}
        onTiltDown={ignore}
        onToggleNamesFlat={() => toggle('areNamesFlat')}
        onToggleOtherFloors={() => toggle('isOtherFloorsHidden')}
        onToggleCampusFocus={() => toggle('isCampusFocused')}
        onToggleCampusFade={() => toggle('isCampusFaded')}
        onToggleLivePosition={() => toggle('isLivePositionOn')}
        onSelectPositioningChoice={positioningChoice => setOptions({...options, positioningChoice})}
        onOpenPositioning={ignore}
        onOpenDebugTools={ignore}
        onClose={ignore}
      />
    </Page>
  );
}

const STEP_COUNTS = newStepCounts();

export function DebugTools() {
  const [debugMode, setDebugMode] = useState<DebugMode>('tools');
  return (
    <Page>
      <DebugToolsSheet
        debugMode={debugMode}
        areGeofencesShown
        isGpsHandoffTested={false}
        isWalkSimulated={false}
        isPreferringStairs={false}
        stepCounts={STEP_COUNTS}
        onSelectDebugMode={setDebugMode}
        onToggleGeofences={ignore}
        onToggleGpsHandoffTest={ignore}
        onToggleWalkSimulation={ignore}
        onTogglePreferStairs={ignore}
        onClose={ignore}
      />
    </Page>
  );
}

const LEVELS = [-52, -61, -66, -70, -74, -79, -84];
const READINGS = LEVELS.map((rssi, index) => ({
  bssid: `00:11:22:33:4${index}:00`,
  ssid: 'campus',
  rssi,
  frequency: 5180,
  at: '2026-01-05T09:00:00.000Z',
  osTimestamp: 0,
}));
const SCAN: SheetScan = {
  readings: READINGS,
  knownBssids: new Set(READINGS.map(({bssid}) => bssid)),
  problem: 'none',
};

export function PositioningSettings() {
  const [isScanningNow, setIsScanningNow] = useState(false);
  return (
    <Page>
      <PositioningSettingsSheet
        signalCutoff={-65}
        strongestCount={20}
        sheetScan={SCAN}
        isScanningNow={isScanningNow}
        isWaitingForScan
        onScanNow={() => {
          setIsScanningNow(true);
          setTimeout(() => setIsScanningNow(false), 1500);
        }}
        onApply={ignore}
        onClose={ignore}
      />
    </Page>
  );
}

export const Permission = () => (
  <Page>
    <LocationPermissionSheet visible onAllow={ignore} onNotNow={ignore} />
  </Page>
);

export const Consent = () => (
  <Page>
    <LiveConsentSheet visible onAllow={ignore} onNotNow={ignore} />
  </Page>
);

export const GpsFailed = () => (
  <Page>
    <GpsHandoffSheet
      visible
      content="failed"
      pill="turnOnLocation"
      onOk={ignore}
      onTurnOnLocation={ignore}
    />
  </Page>
);

export const GpsFound = () => (
  <Page>
    <GpsHandoffSheet visible content="success" pill="ok" onOk={ignore} onTurnOnLocation={ignore} />
  </Page>
);
