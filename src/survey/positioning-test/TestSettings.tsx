import {useEffect, useState} from 'react';
import {useStore} from 'zustand';
import {PositioningSettingsSheet} from '../../map/settings/PositioningSettingsSheet';
import {createScanNow} from '../../map/settings/scanNow';
import {toast} from '../../platform/system/toast';
import {knownBssids} from '../../positioning/radio-map/indexRadioMap';
import {useScanCleanupSettings} from '../../positioning/scans/scanCleanupSettings';
import type {PositioningTestModel} from './usePositioningTest';

/** The positioning settings, tried out on the latest reading. */
export function TestSettings({model: {tester, run, radioMap}}: {model: PositioningTestModel}) {
  const {signalCutoff, strongestCount, saveSettings} = useScanCleanupSettings();
  const [known] = useState(() => (radioMap ? knownBssids(radioMap) : new Set<string>()));
  const [scanNow] = useState(() => createScanNow(() => known));
  const {sheetScan, isScanningNow} = useStore(scanNow.store);
  const {latestReading} = run;
  useEffect(() => {
    scanNow.setSheetScan(
      latestReading && {readings: latestReading.scan, knownBssids: known, problem: 'none'},
    );
  }, [scanNow, latestReading, known]);

  const close = () => tester.show({isSettingsOpen: false});
  return (
    <PositioningSettingsSheet
      signalCutoff={signalCutoff}
      strongestCount={strongestCount}
      sheetScan={sheetScan}
      isScanningNow={isScanningNow}
      isWaitingForScan={false}
      onScanNow={scanNow.handleScanNow}
      onApply={cleanup => {
        saveSettings(cleanup);
        close();
        toast.short('Settings applied to the next readings');
      }}
      onClose={close}
    />
  );
}
