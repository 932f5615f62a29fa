/*
 * Joins the saved cleanup settings with short-lived state for the sheet and for live positioning.
 * Scans reach the sheet in two ways: `handleScanNow` asks for one, and `handleScanCleaned` takes
 * one from outside. Applying settings raises the waiting flag, which the next cleaned scan lowers.
 */
import {useState} from 'react';
import {knownBssids} from '../../positioning/radio-map/indexRadioMap';
import {buildingRadioMap} from '../../positioning/radio-map/liveRadioMap';
import type {ScanCleanup} from '../../positioning/scans/liveScanCleanup';
import {useScanCleanupSettings} from '../../positioning/scans/scanCleanupSettings';
import type {WifiReading} from '../../positioning/scans/wifiScan';
import {headingDifference} from '../../positioning/tracker/headings';
import {useScanNow} from './useScanNow';

/** A compass trembles; smaller turns than this don't show. */
const HEADING_STEP_DEGREES = 5;

/** What the map knows from live positioning, and the sheet that sets it. */
export function usePositioningSettings(isLivePositionOn: boolean) {
  const {signalCutoff, strongestCount, saveSettings} = useScanCleanupSettings();
  const {sheetScan, setSheetScan, isScanningNow, handleScanNow} = useScanNow(knownBssidsNow);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const [isWaitingForScan, setIsWaitingForScan] = useState(false);
  const [accuracyMetres, setAccuracyMetres] = useState<number | null>(null);
  const [headingDegrees, setHeadingDegrees] = useState<number | null>(null);

  return {
    signalCutoff,
    strongestCount,
    isSheetOpen,
    setIsSheetOpen,
    sheetScan,
    isScanningNow,
    handleScanNow,
    /** New settings were saved, and no scan has used them yet. */
    isWaitingForScan,
    accuracyMetres,
    setAccuracyMetres,
    headingDegrees,

    handleApply(cleanup: ScanCleanup) {
      saveSettings(cleanup);
      // Without live position the flag stays down, since the scan behind `handleScanNow` would not
      // lower it.
      setIsWaitingForScan(isLivePositionOn);
    },
    handleScanCleaned(readings: WifiReading[], known: Set<string>) {
      // Replaces the sheet's scan outright, which also clears the problem of an earlier failed
      // one.
      setSheetScan({readings, knownBssids: known, problem: 'none'});
      setIsWaitingForScan(false);
    },
    handleHeading(degrees: number) {
      // Compares with the heading held, so slow turning adds up: steps of 2 degrees from 0 show at
      // 6. `headingDifference` has to handle the wrap at north.
      setHeadingDegrees(held =>
        held === null || Math.abs(headingDifference(held, degrees)) >= HEADING_STEP_DEGREES
          ? degrees
          : held,
      );
    },
    // Leaves the saved settings and the open sheet as they are.
    clearLiveResults() {
      setSheetScan(null);
      setAccuracyMetres(null);
      setHeadingDegrees(null);
      setIsWaitingForScan(false);
    },
  };
}

/**
 * Passed as a function so that the radio map is read when a scan ends, not when the hook renders.
 */
const knownBssidsNow = () => knownBssids(buildingRadioMap());
