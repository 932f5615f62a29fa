import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useKeyboardLift} from './useKeyboardLift';

/**
 * Fills its parent down to the on-screen keyboard. React Native's own view for this leaves a gap on
 * Android once the keyboard has gone, as high as the system's bars.
 */
export function AboveKeyboard({children}: {children: ReactNode}) {
  const place = useRef<View>(null);
  const marginBottom = useKeyboardLift(place);
  return (
    <View ref={place} style={styles.fill}>
      <View style={[styles.fill, {marginBottom}]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
