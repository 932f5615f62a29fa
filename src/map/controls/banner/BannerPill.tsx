import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import Animated, {type AnimatedStyle} from 'react-native-reanimated';
import {CONTROL_COLUMN_LAYOUT} from '../mapControlAnimations';
import {usePillClosing} from './PillExit';
import {useEntrance} from './useEntrance';

type Props = {
  top: number;
  style: StyleProp<ViewStyle>;
  contentStyle: StyleProp<AnimatedStyle<ViewStyle>>;
  /** Lies over the pill and its padding, for taps. */
  overlay?: ReactNode;
  children: ReactNode;
};

/**
 * A pill at the top of a map, as wide as what it holds. A `PillExit` around it gives it the time to
 * close.
 */
export function BannerPill({top, style, contentStyle, overlay, children}: Props) {
  const closing = usePillClosing();
  const {isLeaving} = closing;
  return (
    <Animated.View
      aria-hidden={isLeaving}
      pointerEvents={isLeaving ? 'none' : 'box-none'}
      style={[styles.place, {top}, closing.placeStyle]}
    >
      <Animated.View pointerEvents="box-none" style={[styles.entrance, useEntrance()]}>
        <Animated.View
          // While it closes, its size follows the closing alone.
          layout={isLeaving ? undefined : CONTROL_COLUMN_LAYOUT}
          onLayout={closing.measurePill}
          style={[styles.pill, style, closing.pillStyle]}
        >
          <Animated.View style={[styles.content, closing.contentStyle]}>
            <Animated.View style={contentStyle}>{children}</Animated.View>
          </Animated.View>
          {overlay}
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 0, right: 0},
  entrance: {alignItems: 'center'},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 999,
  },
  content: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
});
