import {Flag} from 'lucide-react-native';
import {useEffect} from 'react';
import {Pressable, StyleSheet, Text} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {tapFeedback} from '../../base/preferences';
import {BRAND_YELLOW, DARK_CARD, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {
  FLOOR_SPRING,
  floorEnterAnimation,
  RECENTER_BUTTON_ENTER,
  RECENTER_BUTTON_EXIT,
} from './mapControlAnimations';
import {FLOOR_RING_OUTSET} from './mapControlLayout';
import {controlStyles, MAP_CONTROL_SIZE} from './mapControlStyles';

const RING_SIZE = MAP_CONTROL_SIZE + 2 * FLOOR_RING_OUTSET;
/** At this scale the ring is as large as its button, which hides it. */
const HIDDEN_RING_SCALE = MAP_CONTROL_SIZE / RING_SIZE;
const DESTINATION_ICON_SIZE = 10;
const DESTINATION_ICON_STROKE_WIDTH = 3;
const DESTINATION_ICON_COLOR = WHITE;

type Props = {
  level: number;
  /** Its place in the strip, from the left. */
  order: number;
  isSelected: boolean;
  isUserFloor: boolean;
  isDestinationFloor: boolean;
  isEmergency: boolean;
  onSelectFloor: (level: number) => void;
};

export function FloorButton({
  level,
  order,
  isSelected,
  isUserFloor,
  isDestinationFloor,
  isEmergency,
  onSelectFloor,
}: Props) {
  const targetSpace = isDestinationFloor ? FLOOR_RING_OUTSET : 0;
  const targetScale = isDestinationFloor ? 1 : HIDDEN_RING_SCALE;
  const ringSpace = useSharedValue(targetSpace);
  const ringScale = useSharedValue(targetScale);
  useEffect(() => {
    ringSpace.set(withSpring(targetSpace, FLOOR_SPRING));
    ringScale.set(withSpring(targetScale, FLOOR_SPRING));
  }, [ringSpace, ringScale, targetSpace, targetScale]);

  const holderStyle = useAnimatedStyle(() => ({marginHorizontal: ringSpace.get()}));
  const ringStyle = useAnimatedStyle(() => ({
    opacity: ringScale.get() > HIDDEN_RING_SCALE ? 1 : 0,
    transform: [{scale: ringScale.get()}],
  }));

  return (
    <Animated.View entering={floorEnterAnimation(order)}>
      <Animated.View style={holderStyle}>
        <Animated.View
          pointerEvents="none"
          style={[styles.ring, isEmergency && styles.emergencyRing, ringStyle]}
        />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Floor ${level}`}
          accessibilityState={{selected: isSelected}}
          aria-pressed={isSelected}
          onPress={() => {
            tapFeedback();
            onSelectFloor(level);
          }}
          style={[controlStyles.mapControlButton, isSelected && styles.selectedButton]}
        >
          <Text
            maxFontSizeMultiplier={1.6}
            style={[styles.level, isSelected && styles.selectedLevel]}
          >
            {level}
          </Text>
        </Pressable>
        {isUserFloor && (
          <Animated.View
            pointerEvents="none"
            entering={RECENTER_BUTTON_ENTER}
            exiting={RECENTER_BUTTON_EXIT}
            style={styles.userDot}
          />
        )}
        {isDestinationFloor && (
          <Animated.View
            pointerEvents="none"
            entering={RECENTER_BUTTON_ENTER}
            exiting={RECENTER_BUTTON_EXIT}
            style={styles.destination}
          >
            <Flag
              size={DESTINATION_ICON_SIZE}
              color={DESTINATION_ICON_COLOR}
              fill={DESTINATION_ICON_COLOR}
              strokeWidth={DESTINATION_ICON_STROKE_WIDTH}
            />
          </Animated.View>
        )}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    top: -FLOOR_RING_OUTSET,
    left: -FLOOR_RING_OUTSET,
    width: RING_SIZE,
    height: RING_SIZE,
    borderRadius: RING_SIZE / 2,
    borderWidth: 2.5,
    borderColor: BRAND_YELLOW,
    backgroundColor: WHITE,
  },
  emergencyRing: {borderColor: EMERGENCY_COLOR},
  selectedButton: {backgroundColor: DARK_CARD},
  level: {fontWeight: '700', color: TEXT_PRIMARY},
  selectedLevel: {color: WHITE},
  userDot: {
    position: 'absolute',
    top: -2,
    right: -2,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: WHITE,
    backgroundColor: '#2F7BF6',
  },
  destination: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: TEXT_PRIMARY,
  },
});
