import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type Props = {
  children: ReactNode;
  /** Interrupts what is being said. */
  isUrgent?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * Screen readers say what changes in it. It stays while it is empty, since a text that comes
 * together with its region may go unheard.
 */
export const LiveRegion = ({children, isUrgent = false, style}: Props) => (
  <View
    // Android has no view, and so no region, for what only places its content.
    collapsable={false}
    accessibilityRole={isUrgent ? 'alert' : undefined}
    accessibilityLiveRegion={isUrgent ? 'assertive' : 'polite'}
    style={children ? style : styles.empty}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({
  // Leaves no gap between its neighbours.
  empty: {position: 'absolute'},
});
