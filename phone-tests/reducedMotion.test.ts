import {expect, jest, test} from '@jest/globals';
import {act, renderHook} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {useShouldReduceMotion} from '../src/base/preferences';

jest.unmock('react-native/Libraries/Components/AccessibilityInfo/AccessibilityInfo');

test('motion follows the phone while the app is open', () => {
  const {result} = renderHook(useShouldReduceMotion);
  for (const isReduced of [true, false]) {
    expect(result.current).toBe(!isReduced);
    act(() => void DeviceEventEmitter.emit('reduceMotionDidChange', isReduced));
    expect(result.current).toBe(isReduced);
  }
});
