import {StyleSheet} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../../ui/buttonEdge';
import {SURFACE, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

export {RIPPLE_ON_LIGHT} from '../../../ui/colorTokens';
export const TEXT_COLOR = TEXT_PRIMARY;
export const CHEVRON_COLOR = SECONDARY_TEXT_COLOR;
export const CHEVRON_SIZE = 20;
export const TILT_ICON_SIZE = 18;

const TILT_BUTTON_SIZE = 32;

export const styles = StyleSheet.create({
  section: {gap: 6},
  groupLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
    paddingHorizontal: 16,
  },
  group: {overflow: 'hidden', borderRadius: 16, backgroundColor: SURFACE},
  separator: {height: 1, marginLeft: 16, backgroundColor: '#E5E5EA'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 16,
  },
  label: {
    flexGrow: 1,
    flexShrink: 1,
    paddingVertical: 6,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_COLOR,
  },
  value: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
  disabled: {opacity: 0.4},

  segments: {flexDirection: 'row', padding: 3, borderRadius: 999, backgroundColor: '#E5E5EA'},
  /** Reaches beyond the drawn bar, so that a thumb finds it. */
  segmentTouchArea: {minWidth: 44, marginVertical: -7, paddingVertical: 7},
  segment: {
    minHeight: 30,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 999,
  },
  segmentSelected: {backgroundColor: TEXT_COLOR},
  segmentText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: TEXT_COLOR,
  },
  segmentTextSelected: {color: WHITE},

  /** Lines the drawn buttons up with the switches below. */
  tiltButtons: {flexDirection: 'row', marginRight: (TILT_BUTTON_SIZE - 44) / 2},
  tiltTouchArea: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  tiltButton: {
    width: TILT_BUTTON_SIZE,
    height: TILT_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TILT_BUTTON_SIZE / 2,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: WHITE,
  },
});
