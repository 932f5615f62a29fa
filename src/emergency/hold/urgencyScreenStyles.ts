import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_TITLE,
  TITLE_LETTER_SPACING,
} from '../../ui/typography';
import {DARK_SCREEN, DARK_SCREEN_TEXT} from './darkScreenColors';
import {pillText} from './pillText';

export const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: DARK_SCREEN},
  content: {flexGrow: 1, justifyContent: 'space-between', gap: 24, paddingHorizontal: 24},
  texts: {gap: 8},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    letterSpacing: TITLE_LETTER_SPACING,
    color: WHITE,
  },
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: DARK_SCREEN_TEXT},
  urgentText: {fontSize: FONT_SIZE_HEADLINE, fontWeight: '600', color: WHITE},
  sign: {
    width: 120,
    height: 120,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 60,
    borderWidth: 4,
  },
  buttons: {gap: 12},
  urgencyPill: {minHeight: 64, paddingVertical: 8, paddingHorizontal: 24},
  urgencyText: {...pillText, fontSize: FONT_SIZE_HEADLINE},
  pill: {minHeight: 56, paddingVertical: 8, paddingHorizontal: 24},
  darkPill: {backgroundColor: '#2A2A2E'},
  darkPillText: {...pillText, color: WHITE},
  alertPill: {backgroundColor: EMERGENCY_COLOR},
  evacuatePill: {backgroundColor: BRAND_YELLOW},
  evacuateText: {...pillText, color: TEXT_PRIMARY},
});
