import {useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, Text, type TextStyle, View} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import {useShouldReduceMotion} from '../../../base/preferences';
import {marqueeDistance, marqueeDuration, marqueeLoopDistance} from './marquee';

const GAP = 40;
const PAUSE = 1500;
const ROOM_FOR_ONE_LINE = 2000;

/** One line of text; what doesn't fit runs round, or without motion takes more lines. */
export function MarqueeText({text, style}: {text: string; style: StyleProp<TextStyle>}) {
  const [measured, setMeasured] = useState({text: '', width: 0});
  const [visibleWidth, setVisibleWidth] = useState(0);
  const isMotionReduced = useShouldReduceMotion();

  const fullWidth = measured.text === text ? measured.width : 0;
  const isRunning = !isMotionReduced && marqueeDistance(fullWidth, visibleWidth) > 0;
  const copyWidth = Math.ceil(fullWidth) + 1;
  const rowStyle = useMarquee(text, isRunning ? marqueeLoopDistance(copyWidth, GAP) : 0);

  return (
    <View
      onLayout={event => setVisibleWidth(event.nativeEvent.layout.width)}
      style={styles.textArea}
    >
      <View aria-hidden pointerEvents="none" style={styles.measure}>
        <Text
          onLayout={({nativeEvent}) => setMeasured({text, width: nativeEvent.layout.width})}
          style={style}
        >
          {text}
        </Text>
      </View>
      {isRunning ? (
        <Animated.View style={[styles.row, rowStyle]}>
          <Text style={[style, styles.copy, {width: copyWidth}]}>{text}</Text>
          <Text aria-hidden style={[style, styles.copy, {width: copyWidth}]}>
            {text}
          </Text>
        </Animated.View>
      ) : (
        <Text numberOfLines={isMotionReduced ? 3 : 1} style={style}>
          {text}
        </Text>
      )}
    </View>
  );
}

/** Moves a row of two copies until the second stands where the first began; 0 keeps it still. */
function useMarquee(text: string, loopDistance: number) {
  const offset = useSharedValue(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text starts from its beginning
  useEffect(() => {
    if (loopDistance === 0) return;
    const pass = {duration: marqueeDuration(loopDistance), easing: Easing.linear};
    offset.set(
      withRepeat(
        withSequence(
          withDelay(PAUSE, withTiming(-loopDistance, pass)),
          withTiming(0, {duration: 0}),
        ),
        -1,
      ),
    );
    return () => {
      cancelAnimation(offset);
      offset.set(0);
    };
  }, [text, loopDistance, offset]);
  return useAnimatedStyle(() => ({transform: [{translateX: offset.get()}]}));
}

const styles = StyleSheet.create({
  textArea: {flexShrink: 1, overflow: 'hidden'},
  measure: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: ROOM_FOR_ONE_LINE,
    flexDirection: 'row',
    opacity: 0,
  },
  row: {flexDirection: 'row', gap: GAP},
  copy: {flexShrink: 0},
});
