import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

/**
 * Lies behind what a window shows, and hears taps beside it. Only taps: screen readers and keys
 * have the buttons and the system's back.
 */
export const TapBeside = ({onTap, style}: {onTap: () => void; style?: StyleProp<ViewStyle>}) => (
  <View
    onStartShouldSetResponder={() => true}
    onResponderRelease={onTap}
    style={[StyleSheet.absoluteFill, style]}
  />
);
