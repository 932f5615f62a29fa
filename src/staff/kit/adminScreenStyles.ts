import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {DIVIDER} from '../../ui/divider';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

/** At the sides of the console's list screens. */
export const SCREEN_PADDING = 16;
export const TRASH_ICON_SIZE = 16;

const bodyText = {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY};
const secondaryText = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_SECONDARY,
  color: SECONDARY_TEXT_COLOR,
};

/** One look for every list of cards that the console opens above its tabs. */
export const adminScreenStyles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  content: {flexGrow: 1, gap: 16, padding: SCREEN_PADDING},

  card: {borderRadius: 16, backgroundColor: SURFACE, overflow: 'hidden'},
  cardHeader: {gap: 2, paddingTop: 16, paddingBottom: 8, paddingHorizontal: 16},
  cardTitle: {...bodyText, fontWeight: '600'},
  cardDetail: secondaryText,

  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingVertical: 10,
    paddingHorizontal: 16,
    ...DIVIDER,
  },
  phoneText: {flex: 1, marginRight: 12},
  phoneLabel: {...bodyText, flex: 1, color: SECONDARY_TEXT_COLOR},
  rowLabel: {...bodyText, color: SECONDARY_TEXT_COLOR},
  rowValue: {...bodyText, fontWeight: '600'},

  /** Marks what is new. */
  newPill: {
    height: 24,
    justifyContent: 'center',
    marginRight: 12,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: BRAND_YELLOW,
  },
  newLabel: {...secondaryText, fontWeight: '700', color: TEXT_PRIMARY},

  // Buttons are `PillButton`s: the clip is where they stand, the button how they look.
  trashCircleClip: {marginLeft: 12},
  trashCircle: {width: 36, height: 36, backgroundColor: WHITE},
  removeClip: {marginLeft: 12},
  removeButton: {minHeight: 32, paddingHorizontal: 14, backgroundColor: WHITE},
  removeLabel: {...secondaryText, fontWeight: '700', color: RED},
  restoreLabel: {...secondaryText, fontWeight: '700', color: TEXT_PRIMARY},

  trashSection: {gap: 12},
  trashRow: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  trashText: {flex: 1, gap: 2},

  publishClip: {margin: 12},
  publishButton: {flexDirection: 'row', gap: 10, minHeight: 44, backgroundColor: BRAND_YELLOW},
  publishLabel: {...bodyText, fontWeight: '700'},
  publishButtonDone: {backgroundColor: WHITE},
  publishLabelDone: {color: SECONDARY_TEXT_COLOR},

  retryClip: {alignSelf: 'center'},
  retryButton: {minHeight: 44, paddingHorizontal: 24, backgroundColor: SURFACE},

  message: secondaryText,
});
