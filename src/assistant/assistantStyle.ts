import {StyleSheet} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_HEADLINE} from '../ui/typography';

export const CONTENT_MAX_WIDTH = 600;
export const MINIMUM_TOUCH_SIZE = 44;
/** Small texts beside fixed shapes grow no further with the phone's text size. */
export const SMALL_TEXT_MAX_SCALE = 1.4;

export const assistantStyles = StyleSheet.create({
  body: {fontFamily: FONT_FAMILY, fontSize: 15, lineHeight: 22, color: TEXT_PRIMARY},
  cardTitle: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  card: {gap: 4, padding: 16, borderRadius: 20, backgroundColor: SURFACE},
  pill: {flexDirection: 'row', gap: 8, minHeight: 48, paddingHorizontal: 16},
  pillText: {fontFamily: FONT_FAMILY, fontSize: 15, fontWeight: '700', color: TEXT_PRIMARY},
});
