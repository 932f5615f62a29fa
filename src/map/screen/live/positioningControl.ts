import type {StoreApi} from 'zustand/vanilla';
import {knownBssids} from '../../../positioning/radio-map/indexRadioMap';
import {buildingRadioMap} from '../../../positioning/radio-map/liveRadioMap';
import type {ScanCleanup} from '../../../positioning/scans/liveScanCleanup';
import {saveScanCleanup} from '../../../positioning/scans/scanCleanupSettings';
import type {WifiReading} from '../../../positioning/scans/wifiScan';
import {createScanNow} from '../../settings/scanNow';
import type {MapScreenState} from '../mapScreenState';

/** The sheet that sets how positions are found, with the scan that it is tried out on. */
export function createPositioningControl(screen: StoreApi<MapScreenState>) {
  const scanNow = createScanNow(() => knownBssids(buildingRadioMap()));
  return {
    scanNow,
    openSheet: () => screen.setState({isPositioningSheetOpen: true}),
    closeSheet: () => screen.setState({isPositioningSheetOpen: false}),
    handleApply(cleanup: ScanCleanup) {
      saveScanCleanup(cleanup);
      const {isLivePositionOn} = screen.getState();
      screen.setState({isPositioningSheetOpen: false, isWaitingForScan: isLivePositionOn});
    },
    handleScanCleaned(readings: WifiReading[], known: Set<string>) {
      scanNow.setSheetScan({readings, knownBssids: known, problem: 'none'});
      screen.setState({isWaitingForScan: false});
    },
    clearScan() {
      scanNow.setSheetScan(null);
      screen.setState({isWaitingForScan: false});
    },
  };
}
