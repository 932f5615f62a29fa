import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

export const ILLUSTRATION_HEIGHT = 130;
export const ROW_ICON_SIZE = 18;

const LIST_MAX_HEIGHT = 320;

/** The look of every sheet that lists responders. */
export const styles = StyleSheet.create({
  illustration: {alignItems: 'center', paddingTop: 8},
  title: {
    // Clear of the close button.
    marginHorizontal: 40,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    lineHeight: 28,
    fontWeight: '700',
    color: TEXT_PRIMARY,
    textAlign: 'center',
  },
  list: {
    flexGrow: 0,
    flexShrink: 1,
    maxHeight: LIST_MAX_HEIGHT,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingVertical: 8,
    paddingHorizontal: 14,
    outlineOffset: -3,
  },
  lockedRow: {opacity: 0.5},
  initials: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: BRAND_YELLOW,
  },
  initialsText: {fontFamily: FONT_FAMILY, fontSize: 10, fontWeight: '700', color: TEXT_PRIMARY},
  rowTexts: {flex: 1},
  name: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  emptyText: {
    padding: 20,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
  errorText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: RED,
    textAlign: 'center',
  },
  donePill: {height: 52, backgroundColor: BRAND_YELLOW},
  disabledPill: {opacity: 0.4},
  doneText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
