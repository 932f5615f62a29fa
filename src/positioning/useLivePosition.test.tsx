// @vitest-environment jsdom
import {renderHook, waitFor} from '@testing-library/react';
import {StrictMode} from 'react';
import {afterEach, expect, test, vi} from 'vitest';
import {surveyedRadioMaps} from '../../simulation/survey';
import {createWorld} from '../../simulation/world';
import {realClock} from '../../simulation/worldClock';
import {simulatedPhone} from '../platform/sensors/simulatedPhone';
import type {PositionFix} from './positionFix';
import {BASELINE_RADIO_MAPS} from './radio-map/baselineRadioMaps';
import {useLivePosition} from './useLivePosition';

afterEach(() => {
  vi.unstubAllGlobals();
});

test('a screen gets its position, from its newest handler, until it closes', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new Error('out of reach')));
  // Ten times as fast as life.
  const hasty = {
    ...realClock,
    after: (ms: number, act: () => void) => realClock.after(ms / 10, act),
  };
  simulatedPhone.world = createWorld('orvelane', hasty).phone;
  BASELINE_RADIO_MAPS.push(...surveyedRadioMaps('orvelane', 0));
  const [early, late, nothing] = [vi.fn(), vi.fn(), () => {}];
  const {result, rerender, unmount} = renderHook(
    ({isOn, onFix}: {isOn: boolean; onFix: (fix: PositionFix) => void}) =>
      useLivePosition(
        isOn,
        0,
        false,
        false,
        'wifi',
        onFix,
        nothing,
        nothing,
        () => false,
        nothing,
        nothing,
      ),
    {initialProps: {isOn: false, onFix: early}, wrapper: StrictMode},
  );
  expect(result.current.liveState.phase).toBe('off');
  rerender({isOn: true, onFix: early});
  rerender({isOn: true, onFix: late});
  await waitFor(() => expect(result.current.liveState.phase).toBe('tracking'), {timeout: 3000});
  expect(late).toHaveBeenCalledWith(expect.objectContaining({floorId: 'ORV-17'}));
  expect(early).not.toHaveBeenCalled();
  const {sampleCount} = result.current.stepCounts;
  expect(sampleCount).toBeGreaterThan(0);
  unmount();
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(result.current.stepCounts.sampleCount).toBe(sampleCount);
});
