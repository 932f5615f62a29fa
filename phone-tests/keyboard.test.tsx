import {expect, test} from '@jest/globals';
import {render, screen} from '@testing-library/react-native';
import {StyleSheet, Text, View} from 'react-native';
import {AboveKeyboard} from '../src/ui/AboveKeyboard';
import {closeKeyboard, KEYBOARD_HEIGHT, openKeyboard} from './android/keyboard';

test('what stands above the keyboard ends at its edge, and fills the screen again after it', () => {
  render(
    <AboveKeyboard>
      <Text>Invite</Text>
    </AboveKeyboard>,
  );
  const [, content] = screen.UNSAFE_getAllByType(View);
  const gap = () => StyleSheet.flatten(content.props.style).marginBottom;

  openKeyboard();
  expect(gap()).toBe(KEYBOARD_HEIGHT);
  closeKeyboard();
  expect(gap()).toBe(0);
});
