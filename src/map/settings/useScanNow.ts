/*
 * Runs a scan on request and keeps the result in React state, where a failed scan can retain the
 * readings before it.
 */
import {useState} from 'react';
import {scanWithFailure} from '../../positioning/scans/wifiScan';
import {nextSheetScan, problemFromFailure, type SheetScan} from './sheetScan';

/** The one scan that a positioning sheet asks for. */
export function useScanNow(knownBssidsOf: () => Set<string>) {
  const [sheetScan, setSheetScan] = useState<SheetScan | null>(null);
  const [isScanningNow, setIsScanningNow] = useState(false);

  async function handleScanNow() {
    setIsScanningNow(true);
    try {
      const {readings, failure} = await scanWithFailure();
      // Read outside the updater, which React may run more than once.
      const known = knownBssidsOf();
      // The updater gets the latest scan, not the one from the render that started this call.
      setSheetScan(last => nextSheetScan(last, readings, known, problemFromFailure(failure)));
    } finally {
      setIsScanningNow(false);
    }
  }

  return {sheetScan, setSheetScan, isScanningNow, handleScanNow};
}
