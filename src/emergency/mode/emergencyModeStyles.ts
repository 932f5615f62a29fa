import {StyleSheet} from 'react-native';
import {DARK_CARD, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_TITLE,
  SECONDARY_TEXT_COLOR,
  TITLE_LETTER_SPACING,
} from '../../ui/typography';
import {pillText} from '../hold/pillText';

export const SCREEN_PADDING = 16;

export const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  scroller: {flex: 1},
  content: {gap: 28, padding: SCREEN_PADDING},
  status: {gap: 6},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    letterSpacing: TITLE_LETTER_SPACING,
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
  section: {gap: 14},
  sectionTitle: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  buttons: {gap: 8, paddingTop: 8, paddingHorizontal: SCREEN_PADDING},
  pill: {
    flexDirection: 'row',
    gap: 8,
    minHeight: 52,
    paddingVertical: 8,
    paddingHorizontal: 20,
  },
  alertPill: {backgroundColor: EMERGENCY_COLOR},
  safePill: {backgroundColor: DARK_CARD},
  routePill: {backgroundColor: SURFACE},
  lightText: {...pillText, color: ON_EMERGENCY_COLOR},
  darkText: {...pillText, color: TEXT_PRIMARY},
});
