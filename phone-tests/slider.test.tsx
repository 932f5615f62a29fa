import {expect, jest, test} from '@jest/globals';
import NativeSlider from '@react-native-community/slider';
import {render, screen} from '@testing-library/react-native';
import {SliderRow} from '../src/ui/rows/SettingRows';

test('a slider keeps what a screen reader sets, and of a drag only its end', () => {
  const keep = jest.fn();
  render(
    <SliderRow label="Size" value={2} unit=" m" minimum={1} maximum={9} step={1} onCommit={keep} />,
  );
  const slider = () => screen.UNSAFE_getByType(NativeSlider).props;
  // Android tells of no start and no end when no finger moves it.
  slider().onValueChange?.(3);
  expect(keep.mock.calls).toEqual([[3]]);

  slider().onSlidingStart?.(3);
  slider().onValueChange?.(4);
  slider().onValueChange?.(5);
  slider().onSlidingComplete?.(5);
  expect(keep.mock.calls).toEqual([[3], [5]]);
});
