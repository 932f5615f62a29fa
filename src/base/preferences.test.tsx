// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {haptics} from '../platform/system/haptics';
import {usePhoneReducesMotion} from '../platform/system/reducedMotion';
import {
  strongFeedback,
  tapFeedback,
  useHapticsPreference,
  useShouldReduceMotion,
} from './preferences';
import {storage} from './stores';

vi.mock('../platform/system/reducedMotion', () => ({usePhoneReducesMotion: vi.fn()}));

afterEach(() => storage.getAllKeys().forEach(storage.remove));

test.each([
  [undefined, true, true],
  [undefined, false, false],
  ['system', true, true],
  ['reduce', false, true],
  ['full', true, false],
  ['sideways', true, true],
])('motion set to %s on a phone that reduces it: %s', (preference, isReducedByPhone, isReduced) => {
  vi.mocked(usePhoneReducesMotion).mockReturnValue(isReducedByPhone);
  const {result} = renderHook(useShouldReduceMotion);
  act(() => {
    if (preference) storage.set('settings.motionPreference', preference);
  });
  expect(result.current).toBe(isReduced);
});

test('switching haptics off silences the very next press', () => {
  const selection = vi.spyOn(haptics, 'selection');
  const warning = vi.spyOn(haptics, 'warning');
  const {result} = renderHook(useHapticsPreference);
  tapFeedback();
  expect(selection).toHaveBeenCalledOnce();

  act(() => result.current.setIsHapticsEnabled(false));
  tapFeedback();
  strongFeedback();
  expect(selection).toHaveBeenCalledOnce();
  expect(warning).not.toHaveBeenCalled();
  expect(result.current.isHapticsEnabled).toBe(false);
});
