import {expect, test} from '@jest/globals';
import {act, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, StyleSheet, Text, View} from 'react-native';
import {AboveKeyboard} from '../src/ui/AboveKeyboard';

const [HEIGHT, STATUS_BAR, NAVIGATION_BAR, KEYBOARD] = [800, 40, 24, 300];

/** As Android counts: the visible part's end while the keyboard is open, its height afterwards. */
const tell = (event: string, screenY: number) =>
  act(() => {
    DeviceEventEmitter.emit(event, {endCoordinates: {screenX: 0, screenY, width: 400, height: 0}});
  });

test('what stands above the keyboard ends at its edge, and fills the screen again after it', () => {
  render(
    <AboveKeyboard>
      <Text>Invite</Text>
    </AboveKeyboard>,
  );
  const [place, content] = screen.UNSAFE_getAllByType(View);
  Object.assign(place.instance, {
    measure: (done: (...numbers: number[]) => void) => done(0, 0, 400, HEIGHT, 0, 0),
    measureInWindow: (done: (...numbers: number[]) => void) => done(0, -STATUS_BAR, 400, HEIGHT),
  });
  const gap = () => StyleSheet.flatten(content.props.style).marginBottom;

  tell('keyboardDidShow', HEIGHT - KEYBOARD);
  expect(gap()).toBe(KEYBOARD);
  tell('keyboardDidHide', HEIGHT - STATUS_BAR - NAVIGATION_BAR);
  expect(gap()).toBe(0);
});
