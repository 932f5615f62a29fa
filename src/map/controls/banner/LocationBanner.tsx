import {useEffect, useState} from 'react';
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
} from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import type {InstructionKind} from '../../../building/routes/following';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../../ui/typography';
import {CONTROL_COLUMN_LAYOUT} from '../mapControlAnimations';
import {DirectionBadge} from './DirectionBadge';
import {MarqueeText} from './MarqueeText';
import {usePillClosing} from './PillExit';
import {useEntrance} from './useEntrance';

const FIRST_FADE = {delay: 190, duration: 110};
/** The pause, in which the empty pill takes its new size, lies between the two fades. */
const SWAP = {fade: 90, pause: 280};
/** Left to the back button and the compass. */
const SPACE_BESIDE = 134;
const MAX_WIDTH_OF_NAMES = 300;

type LocationBannerProps = {
  /** Shown unless routing: a room, a destination or a status. */
  locationName: string;
  isRouting: boolean;
  instructionText: string;
  instructionKind?: InstructionKind;
  isEmergency?: boolean;
  isBusy?: boolean;
  isError?: boolean;
  onPress?: () => void;
  /** Points below the screen's upper edge. */
  top: number;
};

/**
 * The pill at the top of the map: a place, a status, or the next turn. A `PillExit` around it gives
 * it the time to close.
 */
export function LocationBanner({
  locationName,
  isRouting,
  instructionText,
  instructionKind,
  isEmergency = false,
  isBusy = false,
  isError = false,
  onPress,
  top,
}: LocationBannerProps) {
  const {width: windowWidth} = useWindowDimensions();
  const {isLeaving, measurePill, placeStyle, pillStyle, contentStyle} = usePillClosing();
  const {shown, swapStyle} = useContentSwap(locationName, isRouting, isBusy, isError);
  const entranceStyle = useEntrance();

  const isRed = isEmergency || shown.isError;
  const maxWidth = windowWidth - SPACE_BESIDE;
  const textStyle = [styles.text, isRed && styles.textOnRed];

  return (
    <Animated.View
      aria-hidden={isLeaving}
      pointerEvents={isLeaving ? 'none' : 'box-none'}
      style={[styles.place, {top}, placeStyle]}
    >
      <Animated.View pointerEvents="box-none" style={[styles.entrance, entranceStyle]}>
        <Animated.View
          // While it closes, its size follows the closing alone.
          layout={isLeaving ? undefined : CONTROL_COLUMN_LAYOUT}
          onLayout={measurePill}
          style={[
            styles.pill,
            shown.isRouting
              ? [styles.routePill, {maxWidth}]
              : {maxWidth: Math.min(maxWidth, MAX_WIDTH_OF_NAMES)},
            isRed && styles.redPill,
            pillStyle,
          ]}
        >
          <Animated.View style={[styles.content, contentStyle]}>
            <Animated.View style={[styles.content, swapStyle]}>
              {shown.isRouting ? (
                <>
                  <DirectionBadge kind={instructionKind} />
                  <Text
                    numberOfLines={3}
                    textBreakStrategy="balanced"
                    style={[textStyle, styles.instruction, BALANCED]}
                  >
                    {instructionText || shown.locationName}
                  </Text>
                </>
              ) : (
                <>
                  <MarqueeText text={shown.locationName} style={textStyle} />
                  {shown.isBusy && (
                    <ActivityIndicator
                      aria-hidden
                      size="small"
                      color={isRed ? ON_EMERGENCY_COLOR : TEXT_PRIMARY}
                    />
                  )}
                </>
              )}
            </Animated.View>
          </Animated.View>
          {onPress && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={shown.locationName}
              onPress={onPress}
              style={StyleSheet.absoluteFill}
            />
          )}
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
}

// Browsers balance lines by a style that the phone's text style has no name for.
const BALANCED = {textWrap: 'balance'} as TextStyle;

/** Shows a change of content only once what was there has faded out. */
function useContentSwap(
  locationName: string,
  isRouting: boolean,
  isBusy: boolean,
  isError: boolean,
) {
  const [shown, setShown] = useState({locationName, isRouting, isBusy, isError});
  const opacity = useSharedValue(0);

  useEffect(() => {
    opacity.set(withDelay(FIRST_FADE.delay, withTiming(1, {duration: FIRST_FADE.duration})));
  }, [opacity]);

  const isOutdated =
    shown.locationName !== locationName ||
    shown.isRouting !== isRouting ||
    shown.isBusy !== isBusy ||
    shown.isError !== isError;
  useEffect(() => {
    if (!isOutdated) return;
    const duration = SWAP.fade;
    opacity.set(
      withSequence(withTiming(0, {duration}), withDelay(SWAP.pause, withTiming(1, {duration}))),
    );
    const timer = setTimeout(() => setShown({locationName, isRouting, isBusy, isError}), SWAP.fade);
    return () => clearTimeout(timer);
  }, [isOutdated, locationName, isRouting, isBusy, isError, opacity]);

  return {shown, swapStyle: useAnimatedStyle(() => ({opacity: opacity.get()}))};
}

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 0, right: 0},
  entrance: {alignItems: 'center'},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 18,
    paddingVertical: 4,
    overflow: 'hidden',
    borderRadius: 999,
    backgroundColor: BRAND_YELLOW,
  },
  /** The round badge stands close to the round end. */
  routePill: {paddingLeft: 6, paddingRight: 16},
  redPill: {backgroundColor: EMERGENCY_COLOR},
  content: {flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1},
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
  textOnRed: {color: ON_EMERGENCY_COLOR},
  instruction: {flexShrink: 1, textAlign: 'left'},
});
