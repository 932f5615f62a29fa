import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
} from 'react-native';
import type {InstructionKind} from '../../../building/routes/following';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../../ui/typography';
import {BannerPill} from './BannerPill';
import {DirectionBadge} from './DirectionBadge';
import {MarqueeText} from './MarqueeText';
import {useContentSwap} from './useContentSwap';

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
  const {shown, swapStyle} = useContentSwap({locationName, isRouting, isBusy, isError});

  const isRed = isEmergency || shown.isError;
  const maxWidth = windowWidth - SPACE_BESIDE;
  const textStyle = [styles.text, isRed && styles.textOnRed];

  return (
    <BannerPill
      top={top}
      contentStyle={[styles.content, swapStyle]}
      overlay={
        onPress && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={shown.locationName}
            onPress={onPress}
            style={StyleSheet.absoluteFill}
          />
        )
      }
      style={[
        styles.pill,
        shown.isRouting
          ? [styles.routePill, {maxWidth}]
          : {maxWidth: Math.min(maxWidth, MAX_WIDTH_OF_NAMES)},
        isRed && styles.redPill,
      ]}
    >
      {shown.isRouting ? (
        <>
          <DirectionBadge kind={instructionKind} />
          <Text textBreakStrategy="balanced" style={[textStyle, styles.instruction, BALANCED]}>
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
    </BannerPill>
  );
}

// Browsers balance lines by a style that the phone's text style has no name for.
const BALANCED = {textWrap: 'balance'} as TextStyle;

const styles = StyleSheet.create({
  pill: {
    minHeight: 44,
    paddingHorizontal: 18,
    paddingVertical: 4,
    backgroundColor: BRAND_YELLOW,
  },
  /** The round badge stands close to the round end. Rounder, many lines would lose their corners. */
  routePill: {paddingLeft: 6, paddingRight: 16, borderRadius: 26},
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
