import {
  createContext,
  Fragment,
  type ReactNode,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {bannerContentFadeOut, closeHorizontally, PILL_CLOSING_DURATION} from './pillClosing';

const IsLeaving = createContext(false);

/**
 * Keeps a pill on screen for as long as it takes to close: `<PillExit>{isShown && <Pill />}</PillExit>`.
 * The pill draws its closing with `usePillClosing`.
 */
export function PillExit({children}: {children: ReactNode}) {
  const isShown = Boolean(children);
  const [wasShown, setWasShown] = useState(isShown);
  const [isGone, setIsGone] = useState(!isShown);
  const [showing, setShowing] = useState(0);
  const lastPill = useRef<ReactNode>(null);

  if (isShown !== wasShown) {
    setWasShown(isShown);
    setIsGone(false);
    // Shown again while it closes, it is a new pill that comes in anew.
    if (isShown) setShowing(showing + 1);
  }

  useEffect(() => {
    if (isShown) lastPill.current = children;
  });

  useEffect(() => {
    if (isShown) return;
    const timer = setTimeout(() => setIsGone(true), PILL_CLOSING_DURATION);
    return () => clearTimeout(timer);
  }, [isShown]);

  if (!isShown && isGone) return null;
  return (
    <IsLeaving value={!isShown}>
      <Fragment key={showing}>{isShown ? children : lastPill.current}</Fragment>
    </IsLeaving>
  );
}

/** Styles for the place that centres a pill, for the pill itself, and for what it holds. */
export function usePillClosing() {
  const isLeaving = useContext(IsLeaving);
  const elapsed = useSharedValue(0);
  const frame = useSharedValue({width: 0, height: 0});

  useEffect(() => {
    if (!isLeaving) return;
    const duration = PILL_CLOSING_DURATION;
    elapsed.set(withTiming(duration, {duration, easing: Easing.linear}));
  }, [isLeaving, elapsed]);

  return {
    isLeaving,
    /** For the pill's `onLayout`. */
    measurePill: ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      if (!isLeaving) frame.set({width: layout.width, height: layout.height});
    },
    placeStyle: useAnimatedStyle(() => {
      const {opacity, scale} = closeHorizontally(frame.get(), elapsed.get());
      return {opacity, transform: [{scale}]};
    }),
    // A width of its own before the content is gone could cut the text short.
    pillStyle: useAnimatedStyle(() =>
      bannerContentFadeOut(elapsed.get()) > 0
        ? {}
        : {width: closeHorizontally(frame.get(), elapsed.get()).width},
    ),
    contentStyle: useAnimatedStyle(() => ({opacity: bannerContentFadeOut(elapsed.get())})),
  };
}
