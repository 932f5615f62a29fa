import {useEffect} from 'react';
import {Pressable, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {tapFeedback} from '../../../base/preferences';
import {KNOB_TRAVEL, styles} from './pillSwitchStyles';

export type SwitchAccent = 'brand' | 'emergency';

const SLIDE_DURATION = 150;

type Props = {
  label: string;
  isOn: boolean;
  accent: SwitchAccent;
  isDisabled?: boolean;
  onToggle: () => void;
};

export function PillSwitch({label, isOn, accent, isDisabled = false, onToggle}: Props) {
  const target = isOn ? KNOB_TRAVEL : 0;
  const knobOffset = useSharedValue(target);
  useEffect(
    () => knobOffset.set(withTiming(target, {duration: SLIDE_DURATION})),
    [knobOffset, target],
  );
  const knobStyle = useAnimatedStyle(() => ({transform: [{translateX: knobOffset.get()}]}));

  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={isOn}
      disabled={isDisabled}
      onPress={() => {
        tapFeedback();
        onToggle();
      }}
      style={styles.touchArea}
    >
      <View
        style={[
          styles.track,
          isOn && (accent === 'emergency' ? styles.trackOnEmergency : styles.trackOn),
        ]}
      >
        <Animated.View style={[styles.knob, knobStyle]} />
      </View>
    </Pressable>
  );
}
