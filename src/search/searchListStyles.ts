import {StyleSheet} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../ui/colorTokens';
import {DIVIDER} from '../ui/divider';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../ui/typography';

export const CARD_RADIUS = 16;

/** What the browse list and the results have in common. */
export const searchListStyles = StyleSheet.create({
  list: {flexGrow: 1, paddingTop: 12, paddingHorizontal: 16},
  title: {
    paddingVertical: 8,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_HEADLINE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  card: {borderRadius: CARD_RADIUS, overflow: 'hidden', backgroundColor: SURFACE},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
  divided: DIVIDER,
  pressed: {opacity: 0.6},
  name: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  detail: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
  },
});
