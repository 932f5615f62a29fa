import {Platform, StyleSheet, Text, View, type ViewStyle} from 'react-native';
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated';
import {WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY} from '../../ui/typography';
import {assistivePress} from './assistivePress';

const BUTTON_SIZE = 208;
const BUTTON_LABEL = 'Hold for two seconds to alert responders';

type Props = {
  isHolding: boolean;
  /** From 0 to 1. */
  fill: SharedValue<number>;
  onPressIn: () => void;
  onPressOut: () => void;
  /** Pressed by a screen reader, a switch or the keyboard, which can't hold. */
  onAssistivePress: () => void;
};

/** The big round button. Only lifting the finger ends a press: a shaking thumb may slide. */
export function HoldButton({isHolding, fill, onPressIn, onPressOut, onAssistivePress}: Props) {
  const fillStyle = useAnimatedStyle(() => ({height: `${fill.get() * 100}%`}));

  return (
    <View
      accessible
      accessibilityRole="button"
      accessibilityLabel={BUTTON_LABEL}
      accessibilityHint="Or double-tap and confirm"
      {...assistivePress(onAssistivePress)}
      onStartShouldSetResponder={() => true}
      onResponderGrant={() => {
        onPressIn();
        // Keeps Android's scroll views from taking the touch.
        return true;
      }}
      onResponderTerminationRequest={() => false}
      onResponderRelease={onPressOut}
      onResponderTerminate={onPressOut}
      style={[styles.button, isHolding && styles.pressed, Platform.OS === 'web' && HELD_IN_BROWSER]}
    >
      <Animated.View style={[styles.fill, fillStyle]} />
      <Text allowFontScaling={false} style={styles.label}>
        !
      </Text>
    </View>
  );
}

// Browsers would otherwise scroll, or select the label, under a finger that rests.
const HELD_IN_BROWSER = {touchAction: 'none', userSelect: 'none'} as ViewStyle;

const styles = StyleSheet.create({
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUTTON_SIZE / 2,
    borderWidth: 4,
    borderColor: '#7A1F1F',
    overflow: 'hidden',
    backgroundColor: '#1A1A1D',
  },
  pressed: {borderColor: '#FF4B4B'},
  fill: {position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: '#C0392B'},
  label: {fontFamily: FONT_FAMILY, fontSize: 48, fontWeight: '700', color: WHITE},
});
