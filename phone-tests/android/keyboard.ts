import {act, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, View} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';

export const KEYBOARD_HEIGHT = 300;
const [WIDTH, HEIGHT, STATUS_BAR, NAVIGATION_BAR] = [400, 800, 40, 24];

/** Android tells where the visible part ends: above an open keyboard, and later how high it is. */
const tell = (event: string, screenY: number) =>
  act(() => {
    DeviceEventEmitter.emit(event, {
      endCoordinates: {screenX: 0, screenY, width: WIDTH, height: 0},
    });
  });

/** For views that fill the screen, as all do here. */
export function openKeyboard() {
  for (const {instance} of screen.UNSAFE_getAllByType(View)) {
    Object.assign(instance, {
      measure: (done: (...numbers: number[]) => void) => done(0, 0, WIDTH, HEIGHT, 0, 0),
      // Counted from below the status bar.
      measureInWindow: (done: (...numbers: number[]) => void) =>
        done(0, -STATUS_BAR, WIDTH, HEIGHT),
    });
  }
  tell('keyboardDidShow', HEIGHT - KEYBOARD_HEIGHT);
}

export const closeKeyboard = () => tell('keyboardDidHide', HEIGHT - STATUS_BAR - NAVIGATION_BAR);

/** Whether what is on a text field's screen gives way to the keyboard, and comes back. */
export function givesWayToKeyboard(field: ReactTestInstance) {
  let place = field;
  while (place.parent && !('aria-hidden' in place.props)) place = place.parent;
  const look = () => JSON.stringify(place.findAllByType(View).map(({props}) => props.style));
  const before = look();
  openKeyboard();
  const isMoved = look() !== before;
  closeKeyboard();
  return isMoved && look() === before;
}
