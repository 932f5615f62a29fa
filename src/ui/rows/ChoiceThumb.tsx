import {useEffect, useRef} from 'react';
import {Text, View} from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {choiceThumbLeft, choiceThumbWidth} from './choiceThumbGeometry';
import {CHOICES_PADDING, styles} from './settingRowsStyles';

const SLIDE = {duration: 220, easing: Easing.out(Easing.cubic)};

type Props = {labels: string[]; selectedIndex: number; barWidth: number};

/**
 * The dark pill over the chosen segment. It holds a white copy of all labels that stays still
 * while the pill moves, so that each label turns white exactly where the pill covers it.
 */
export function ChoiceThumb({labels, selectedIndex, barWidth}: Props) {
  const target = choiceThumbLeft(barWidth, labels.length, selectedIndex);
  const left = useSharedValue(target);
  const measuredWidth = useRef(barWidth);

  useEffect(() => {
    // A bar that changes its width carries the thumb along; only a new choice makes it slide.
    const isResized = measuredWidth.current !== barWidth;
    measuredWidth.current = barWidth;
    left.set(isResized ? target : withTiming(target, SLIDE));
  }, [barWidth, target, left]);

  const thumbStyle = useAnimatedStyle(() => ({transform: [{translateX: left.get()}]}));
  const labelsStyle = useAnimatedStyle(() => ({transform: [{translateX: -left.get()}]}));

  return (
    <Animated.View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.choiceThumb, {width: choiceThumbWidth(barWidth, labels.length)}, thumbStyle]}
    >
      <Animated.View
        style={[styles.choiceThumbLabels, {width: barWidth - 2 * CHOICES_PADDING}, labelsStyle]}
      >
        {labels.map(label => (
          <View key={label} style={styles.choice}>
            <Text style={[styles.choiceText, styles.choiceTextSelected]}>{label}</Text>
          </View>
        ))}
      </Animated.View>
    </Animated.View>
  );
}
