/*
 * Runs one scan on request and keeps its outcome in a vanilla store, which works without React.
 * When the scan ends, its result is merged into the sheet scan held at that moment, so a failure
 * can keep earlier readings.
 */
import {createStore} from 'zustand/vanilla';
import {scanWithFailure} from '../../positioning/scans/wifiScan';
import {nextSheetScan, problemFromFailure, type SheetScan} from './sheetScan';

type ScanNowState = {sheetScan: SheetScan | null; isScanningNow: boolean};

/** The one scan that a positioning sheet asks for. */
export function createScanNow(knownBssidsOf: () => Set<string>) {
  const store = createStore<ScanNowState>(() => ({sheetScan: null, isScanningNow: false}));
  return {
    store,
    setSheetScan: (sheetScan: SheetScan | null) => store.setState({sheetScan}),
    async handleScanNow() {
      store.setState({isScanningNow: true});
      try {
        const {readings, failure} = await scanWithFailure();
        const problem = problemFromFailure(failure);
        // Reads the state only now, so a sheet scan set during the wait is the one a failure
        // keeps.
        store.setState(({sheetScan}) => ({
          sheetScan: nextSheetScan(sheetScan, readings, knownBssidsOf(), problem),
        }));
      } finally {
        // Also runs when the scan throws; the error still reaches the caller.
        store.setState({isScanningNow: false});
      }
    },
  };
}
