import {StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../buttonEdge';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY, WHITE} from '../colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../typography';

export {BRAND_YELLOW, TEXT_PRIMARY} from '../colorTokens';
export const SLIDER_TRACK_COLOR = '#D1D1D6';
export const CHOICES_GAP = 2;
export const CHOICES_PADDING = 3;
export const INFO_ICON_SIZE = 16;
/** Makes the icon's touch area 44 wide and high. */
export const INFO_HIT_SLOP = 14;

const plainText = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_SECONDARY,
  color: SECONDARY_TEXT_COLOR,
};

const button = {
  flexGrow: 1,
  minHeight: 44,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
  borderRadius: 999,
  borderWidth: BUTTON_EDGE_WIDTH,
  borderColor: BUTTON_EDGE_COLOR,
} as const;

export const styles = StyleSheet.create({
  row: {gap: 4},
  rowHeading: {flexDirection: 'row', alignItems: 'center', gap: 8},
  rowLabel: {...plainText, flex: 1},
  rowValue: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  rowValueTooFew: {color: RED},
  message: plainText,
  labelWithInfo: {flexDirection: 'row', alignItems: 'center', gap: 6},
  infoLabel: {...plainText, flexShrink: 1},
  /** The margin that touches beyond the icon reach, without moving its neighbours. */
  infoButton: {padding: INFO_HIT_SLOP, margin: -INFO_HIT_SLOP, borderRadius: 999},
  slider: {height: 36, marginHorizontal: -8},
  choices: {
    flexDirection: 'row',
    gap: CHOICES_GAP,
    padding: CHOICES_PADDING,
    borderRadius: 999,
    backgroundColor: SURFACE,
  },
  choice: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
  },
  /** 44 high for a thumb, without making the bar higher. */
  choiceTouchArea: {minHeight: 44, marginVertical: -4},
  choiceThumb: {
    position: 'absolute',
    top: CHOICES_PADDING,
    bottom: CHOICES_PADDING,
    left: CHOICES_PADDING,
    overflow: 'hidden',
    borderRadius: 999,
    backgroundColor: TEXT_PRIMARY,
    pointerEvents: 'none',
  },
  choiceThumbLabels: {flexDirection: 'row', gap: CHOICES_GAP, height: '100%'},
  choiceText: {...plainText, fontWeight: '600', textAlign: 'center'},
  choiceTextSelected: {color: WHITE},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    paddingHorizontal: 44,
    textAlign: 'center',
  },
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.35)'},
  buttonRow: {flexDirection: 'row', gap: 10},
  confirmButton: {...button, backgroundColor: BRAND_YELLOW},
  confirmButtonDisabled: {opacity: 0.4},
  resetButton: {...button, backgroundColor: SURFACE},
  resetText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
