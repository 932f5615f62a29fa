import type {ReactNode} from 'react';
import {Platform, Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {RIPPLE_ON_LIGHT} from '../../ui/colorTokens';
import {controlStyles, MAP_CONTROL_SIZE} from './mapControlStyles';

type Props = {
  label: string;
  hint?: string;
  onPress: () => void;
  /** Makes the control a switch that is on or off. */
  isOn?: boolean;
  /** For one of several controls of which one is chosen. */
  isSelected?: boolean;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Stands on the control's corner, beyond its edge. */
  badge?: ReactNode;
  children: ReactNode;
};

/** A round button on a map. */
export function MapControl({
  label,
  hint,
  onPress,
  isOn,
  isSelected,
  isDisabled = false,
  style,
  badge,
  children,
}: Props) {
  return (
    <View>
      <Pressable
        accessibilityRole={isOn === undefined ? 'button' : 'switch'}
        accessibilityLabel={label}
        accessibilityHint={hint}
        aria-checked={isOn}
        accessibilityState={isSelected === undefined ? undefined : {selected: isSelected}}
        aria-pressed={isSelected}
        aria-disabled={isDisabled}
        disabled={isDisabled}
        android_ripple={{color: RIPPLE_ON_LIGHT, radius: MAP_CONTROL_SIZE / 2, foreground: true}}
        onPress={() => {
          tapFeedback();
          onPress();
        }}
        style={({pressed}) => [
          controlStyles.mapControlButton,
          isDisabled && controlStyles.mapControlButtonDisabled,
          style,
          pressed && Platform.OS === 'web' && styles.pressed,
        ]}
      >
        {children}
      </Pressable>
      {badge}
    </View>
  );
}

const styles = StyleSheet.create({
  pressed: {boxShadow: `inset 0px 0px 0px ${MAP_CONTROL_SIZE}px ${RIPPLE_ON_LIGHT}`},
});
