import type {ReactNode} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {tapFeedback} from '../base/preferences';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from './buttonEdge';
import {RIPPLE_ON_LIGHT} from './colorTokens';
import {HAS_RIPPLES} from './ripples';

type Props = {
  onPress: () => void;
  /** What a screen reader says, for a button without text. */
  label?: string;
  isDisabled?: boolean;
  /** The action runs: the button doesn't react, and says so. */
  isBusy?: boolean;
  /** For a button that opens and closes something. */
  isExpanded?: boolean;
  /** For one of several buttons of which one is chosen. */
  isSelected?: boolean;
  rippleColor?: string;
  /** Size, fill and inner layout of the button itself. */
  style?: StyleProp<ViewStyle>;
  /** Where the button stands among its neighbours. */
  frameStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A pill, or a round button: edged and clipped, with a ripple and a light tap before its action. */
export function PillButton({
  onPress,
  label,
  isDisabled = false,
  isBusy = false,
  isExpanded,
  isSelected,
  rippleColor = RIPPLE_ON_LIGHT,
  style,
  frameStyle,
  children,
}: Props) {
  return (
    // Android clips a ripple to the rounded corners of the parent only, never to the button's own.
    <View hitSlop={TOUCH_MARGIN} style={[styles.clip, frameStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        aria-disabled={isDisabled || isBusy}
        aria-busy={isBusy}
        aria-expanded={isExpanded}
        aria-selected={isSelected}
        aria-pressed={isSelected}
        disabled={isDisabled || isBusy}
        hitSlop={TOUCH_MARGIN}
        android_ripple={{color: rippleColor, foreground: true}}
        onPress={() => {
          tapFeedback();
          onPress();
        }}
        style={[styles.button, style]}
      >
        {({pressed}) => (
          <>
            {children}
            {!HAS_RIPPLES && pressed && (
              <View
                style={[
                  styles.pressed,
                  {backgroundColor: rippleColor},
                  // As on Android, where an opaque ripple lets the label through.
                  rippleColor.length === '#RRGGBB'.length && {opacity: 0.5},
                ]}
              />
            )}
          </>
        )}
      </Pressable>
    </View>
  );
}

/** Small pills answer just beside them too; no further, for some stand 6 apart. */
const TOUCH_MARGIN = 4;

const styles = StyleSheet.create({
  clip: {borderRadius: 999, overflow: 'hidden'},
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    // The clipping parent would hide a focus ring drawn outside.
    outlineOffset: -3,
  },
  pressed: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
});
