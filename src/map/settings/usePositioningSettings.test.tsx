// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {scanWithFailure, type WifiReading} from '../../positioning/scans/wifiScan';
import {usePositioningSettings} from './usePositioningSettings';

// Replaces the scan alone and keeps the module's other exports real. Vitest hoists this call above
// the imports, so the hook gets the mock as well.
vi.mock('../../positioning/scans/wifiScan', async original => ({
  ...(await original<object>()),
  scanWithFailure: vi.fn(),
}));

/**
 * Two fields are enough, as the hook only stores the reading here.
 */
const reading = {bssid: 'a', rssi: -50} as WifiReading;

test('small turns of the phone are dropped, also across north', () => {
  const {result} = renderHook(() => usePositioningSettings(true));
  // Each turn is measured from the heading shown, not from the last one received. From 358 to 1 is
  // 3 degrees and is dropped; from 358 to 3 is 5 and shows; 6 is 3 away from 3, and 8 is 5 away.
  const shown = [358, 1, 3, 6, 8].map(degrees => {
    act(() => result.current.handleHeading(degrees));
    return result.current.headingDegrees;
  });
  expect(shown).toEqual([358, 358, 3, 3, 8]);
});

test('a refused scan keeps what the last good one heard', async () => {
  const {result} = renderHook(() => usePositioningSettings(false));
  vi.mocked(scanWithFailure).mockResolvedValueOnce({readings: [reading], failure: null});
  await act(() => result.current.handleScanNow());
  vi.mocked(scanWithFailure).mockResolvedValueOnce({readings: [], failure: 'no-permission'});
  await act(() => result.current.handleScanNow());
  // The readings come from the first scan and the problem from the second.
  expect(result.current.sheetScan).toMatchObject({readings: [reading], problem: 'noPermission'});
  expect(result.current.isScanningNow).toBe(false);
});

test('new settings wait for a scan only while live position runs', () => {
  const {result, rerender} = renderHook(isOn => usePositioningSettings(isOn), {initialProps: true});
  act(() => result.current.handleApply({signalCutoff: -75, strongestCount: 12}));
  expect(result.current).toMatchObject({signalCutoff: -75, isWaitingForScan: true});
  act(() => result.current.handleScanCleaned([reading], new Set()));
  expect(result.current.isWaitingForScan).toBe(false);
  // The flag is taken from the hook's argument when settings are applied, so live position has to
  // be off before the next `handleApply`.
  rerender(false);
  act(() => result.current.handleApply({signalCutoff: -70, strongestCount: 12}));
  expect(result.current.isWaitingForScan).toBe(false);
});
