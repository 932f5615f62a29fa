import {useEffect, useState} from 'react';
import {
  cancelAnimation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

const BANNER_SPACE_HEIGHT = 76;
const SPACE_DURATION = 300;
const POP_OUT_DURATION = 200;
const POP_START_SCALE = 0.4;
const POP_SPRING = {damping: 16, stiffness: 230, mass: 0.75};

/** Room opens before the banner springs into it, and closes after the banner has gone. */
export function useEmergencyBannerAnimation(isOn: boolean) {
  const [isBannerMounted, setIsBannerMounted] = useState(isOn);
  const space = useSharedValue(isOn ? 1 : 0);
  const pop = useSharedValue(isOn ? 1 : 0);

  if (isOn && !isBannerMounted) setIsBannerMounted(true);

  useEffect(() => {
    // The opposite way may still be going on, and its next step would undo this one.
    cancelAnimation(space);
    cancelAnimation(pop);
    if (isOn) {
      space.set(
        withTiming(1, {duration: SPACE_DURATION}, isDone => {
          if (isDone) pop.set(withSpring(1, POP_SPRING));
        }),
      );
      return;
    }
    pop.set(
      withTiming(0, {duration: POP_OUT_DURATION}, isGone => {
        if (!isGone) return;
        space.set(
          withTiming(0, {duration: SPACE_DURATION}, isClosed => {
            if (isClosed) scheduleOnRN(setIsBannerMounted, false);
          }),
        );
      }),
    );
  }, [isOn, space, pop]);

  const bannerSpaceStyle = useAnimatedStyle(() => ({height: space.get() * BANNER_SPACE_HEIGHT}));
  const bannerPopStyle = useAnimatedStyle(() => ({
    opacity: interpolate(pop.get(), [0, 0.5], [0, 1], 'clamp'),
    transform: [{scale: POP_START_SCALE + (1 - POP_START_SCALE) * pop.get()}],
  }));

  return {isBannerMounted, bannerSpaceStyle, bannerPopStyle};
}
