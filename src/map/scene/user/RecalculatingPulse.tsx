/*
 * Shows a ring that grows out of the user's dot and fades, again and again while the pulse is on.
 * One shared progress value from 0 to 1 drives both size and opacity, so the two cannot drift
 * apart. The effect starts or winds down that value, and the animated style turns it into a look
 * without a React render per frame.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import {useStore} from 'zustand';
import type {LivePhase} from '../../../positioning/livePositionState';
import {MapPlacedView} from '../../kit/MapPlacedView';
import type {MovingPosition} from './dotMotion';
import {USER_DOT_COLOR} from './userDotTokens';

const PULSE_DURATION = 1200;
/** How many times the dot's size a ring grows to. */
const PULSE_GROWTH = 3;
const PULSE_START_OPACITY = 0.5;

type RecalculatingPulseProps = {
  position: MovingPosition;
  dotScreenPixels: number;
  isPulsing: boolean;
};

/** Rings that leave the dot while its position is being worked out again. */
export function RecalculatingPulse({
  position,
  dotScreenPixels,
  isPulsing,
}: RecalculatingPulseProps) {
  const at = useStore(position);
  // Begins at 1, where the opacity is 0, so that no ring shows before the first pulse.
  const progress = useSharedValue(1);
  // Switched off at a progress of 0.25, the ring gets the remaining 0.75 × 1200 = 900 ms to fade
  // out.
  useEffect(() => {
    if (isPulsing) {
      progress.set(0);
      // The count of -1 repeats without end, each time from 0 again rather than backwards.
      progress.set(withRepeat(withTiming(1, {duration: PULSE_DURATION}), -1));
    } else {
      // The ring under way finishes.
      progress.set(withTiming(1, {duration: (1 - progress.get()) * PULSE_DURATION}));
    }
  }, [isPulsing, progress]);

  // The ring is laid out at its largest size and scaled down. Progress 0 gives a scale of 1/3, the
  // dot's own size; 0.5 gives 2/3 at an opacity of 0.25; 1 gives full size, invisible.
  const ringStyle = useAnimatedStyle(() => ({
    opacity: PULSE_START_OPACITY * (1 - progress.get()),
    transform: [{scale: (1 + progress.get() * (PULSE_GROWTH - 1)) / PULSE_GROWTH}],
  }));
  const size = dotScreenPixels * PULSE_GROWTH;
  return (
    <MapPlacedView id="recalculatingPulse" at={at}>
      <View pointerEvents="none" style={{width: size, height: size}}>
        <Animated.View style={[styles.ring, {borderRadius: size / 2}, ringStyle]} />
      </View>
    </MapPlacedView>
  );
}

export function isRecalculatingPulseShown(
  phase: LivePhase,
  isScanning: boolean,
  isDotShown: boolean,
  isOnUserFloor: boolean,
  is3DView: boolean,
  shouldReduceMotion: boolean,
): boolean {
  // Each condition can rule the pulse out by itself.
  return (
    isScanning &&
    phase === 'tracking' &&
    isDotShown &&
    isOnUserFloor &&
    !is3DView &&
    !shouldReduceMotion
  );
}

const styles = StyleSheet.create({
  ring: {flex: 1, backgroundColor: USER_DOT_COLOR},
});
