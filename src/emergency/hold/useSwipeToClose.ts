import {useWindowDimensions} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

const SWIPE_START_DISTANCE = 20;
const SWIPE_CLOSE_DISTANCE = 100;
const SWIPE_OUT_DURATION = 180;

/** Lets the whole screen follow a sideways swipe; a long one takes it out and closes it. */
export function useSwipeToClose(onClose: () => void, isEnabled: boolean) {
  const {width} = useWindowDimensions();
  const offset = useSharedValue(0);

  const swipeGesture = Gesture.Pan()
    .enabled(isEnabled)
    .runOnJS(true)
    .activeOffsetX([-SWIPE_START_DISTANCE, SWIPE_START_DISTANCE])
    .failOffsetY([-SWIPE_START_DISTANCE, SWIPE_START_DISTANCE])
    .onUpdate(({translationX}) => offset.set(translationX))
    .onEnd(({translationX}, isSuccess) => {
      if (!isSuccess || Math.abs(translationX) < SWIPE_CLOSE_DISTANCE) {
        offset.set(withSpring(0));
        return;
      }
      offset.set(
        withTiming(Math.sign(translationX) * width, {duration: SWIPE_OUT_DURATION}, () =>
          scheduleOnRN(onClose),
        ),
      );
    });

  const swipeStyle = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(offset.get()), [0, width], [1, 0], 'clamp'),
    transform: [{translateX: offset.get()}],
  }));

  return {swipeGesture, swipeStyle};
}
