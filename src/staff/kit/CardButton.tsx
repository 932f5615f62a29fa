import type {ReactNode} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {RIPPLE_ON_LIGHT, SURFACE} from '../../ui/colorTokens';
import {HAS_RIPPLES} from '../../ui/ripples';

type Props = {
  onPress: () => void;
  /** What a screen reader says in place of the row's texts. */
  label?: string;
  rippleColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A rounded row of a list that opens something. */
export const CardButton = ({
  onPress,
  label,
  rippleColor = RIPPLE_ON_LIGHT,
  style,
  children,
}: Props) => (
  // Android clips a ripple to the rounded corners of the parent only.
  <View style={styles.clip}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      android_ripple={{color: rippleColor, foreground: true}}
      onPress={() => {
        tapFeedback();
        onPress();
      }}
      style={({pressed}) => [
        styles.row,
        style,
        !HAS_RIPPLES && pressed && {opacity: PRESSED_OPACITY},
      ]}
    >
      {children}
    </Pressable>
  </View>
);

const PRESSED_OPACITY = 0.8;

const styles = StyleSheet.create({
  clip: {borderRadius: 16, overflow: 'hidden'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: SURFACE,
    outlineOffset: -3,
  },
});
