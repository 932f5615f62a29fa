import {StyleSheet} from 'react-native';
import {SCREEN_PADDING} from '../../staff/kit/adminScreenStyles';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

export const CHECK_ICON_SIZE = 14;

export const scanLogStyles = StyleSheet.create({
  selectionHeader: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  batch: {gap: 2, padding: 16},
  texts: {flex: 1, gap: 2},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  centred: {textAlign: 'center'},

  tick: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: '#C7C7CC',
    backgroundColor: WHITE,
  },
  ticked: {borderColor: BRAND_YELLOW, backgroundColor: BRAND_YELLOW},

  bar: {gap: 8, paddingTop: 12, paddingHorizontal: SCREEN_PADDING, backgroundColor: WHITE},
  barLine: {flexDirection: 'row', gap: 12},
  select: {minWidth: 100, minHeight: 44, paddingHorizontal: 20, backgroundColor: SURFACE},
  share: {flex: 1},
  trash: {width: 44, height: 44, backgroundColor: WHITE},
});
