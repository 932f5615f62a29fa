import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY} from '../colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../typography';

export const TEXT_COLOR = TEXT_PRIMARY;
export const ACCENT_COLOR = BRAND_YELLOW;
export const CONFIRM_ILLUSTRATION_HEIGHT = 130;

export const styles = StyleSheet.create({
  /** Gives way when the sheet would outgrow the screen; the pills never do. */
  scroller: {flexGrow: 0, flexShrink: 1},
  scrolled: {gap: 14},
  illustration: {alignItems: 'center', paddingTop: 8},
  textGroup: {alignItems: 'center', gap: 4},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_COLOR,
    textAlign: 'center',
  },
  detail: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
  errorText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: RED,
    textAlign: 'center',
  },
  buttons: {gap: 6},
  pill: {flexDirection: 'row', gap: 10, minHeight: 52, paddingHorizontal: 20},
  confirmPill: {backgroundColor: ACCENT_COLOR},
  cancelPill: {backgroundColor: SURFACE},
  pillDisabled: {opacity: 0.4},
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_COLOR,
    textAlign: 'center',
  },
});
