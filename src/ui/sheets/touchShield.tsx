import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';

/** Longer than a shaking thumb needs for its next tap, shorter than it takes to read on and aim. */
const SHIELD_MILLISECONDS = 400;

const shield = createStore(() => ({isUp: false}));
let timer: ReturnType<typeof setTimeout> | undefined;

function raiseShield() {
  clearTimeout(timer);
  shield.setState({isUp: true});
  timer = setTimeout(() => shield.setState({isUp: false}), SHIELD_MILLISECONDS);
}

/** Raises the shield when a window opens and when it closes, whether it is hidden or taken away. */
export function useShieldAround(isOpen: boolean): void {
  // Before the screen is drawn with the window, or without it.
  useLayoutEffect(() => {
    if (!isOpen) return;
    raiseShield();
    return raiseShield;
  }, [isOpen]);
}

/**
 * Swallows touches for a moment after a window has opened or closed: the extra taps of a shaking
 * thumb would otherwise answer a question unread, or press what lay beneath. Keys and screen readers
 * don't notice.
 */
export const TouchShield = () =>
  useStore(shield, ({isUp}) => isUp) && (
    <View
      testID="touchShield"
      collapsable={false}
      onStartShouldSetResponder={() => true}
      style={styles.shield}
    />
  );

const styles = StyleSheet.create({
  // Gestures on phones reach through a view without any colour.
  shield: {...StyleSheet.absoluteFill, backgroundColor: '#00000001'},
});
