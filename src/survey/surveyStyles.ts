import {StyleSheet} from 'react-native';
import {
  BRAND_YELLOW,
  DARK_CARD,
  DARK_CONTROL,
  DARK_TEXT_SECONDARY,
  SURFACE,
  TEXT_PRIMARY,
  WHITE,
} from '../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../ui/typography';

// One look for the sheets, bars and cards of the survey tool and the positioning test.

export const ICON_SIZE = 18;
export const ICON_STROKE_WIDTH = 2.5;

const text = {fontFamily: FONT_FAMILY, color: TEXT_PRIMARY};

export const surveyStyles = StyleSheet.create({
  /** Gives way when a sheet would outgrow the screen. */
  scroller: {flexGrow: 0, flexShrink: 1},
  scrolled: {gap: 14},

  /** Clear of the corner buttons. */
  heading: {gap: 2, minHeight: 36, justifyContent: 'center', paddingHorizontal: 40},
  title: {...text, fontSize: FONT_SIZE_BODY, fontWeight: '700', textAlign: 'center'},
  detail: {...text, fontSize: 14, color: SECONDARY_TEXT_COLOR, textAlign: 'center'},
  cornerButton: {position: 'absolute', top: 16, left: 16, zIndex: 1},
  smallRoundButton: {width: 36, height: 36, backgroundColor: SURFACE},

  detailBox: {borderRadius: 16, backgroundColor: SURFACE},
  detailRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  detailLabel: {...text, flexGrow: 1, fontSize: 14, color: SECONDARY_TEXT_COLOR},
  detailValue: {...text, flexShrink: 1, fontSize: 14, fontWeight: '600', textAlign: 'right'},

  darkCard: {gap: 12, padding: 16, borderRadius: 18, backgroundColor: DARK_CARD},
  countRow: {flexDirection: 'row', alignItems: 'center', gap: 8},
  countValue: {...text, fontSize: 30, fontWeight: '700', color: WHITE},
  countLabel: {...text, fontSize: 14, color: DARK_TEXT_SECONDARY},
  countDetail: {...text, marginLeft: 'auto', fontSize: 14, color: DARK_TEXT_SECONDARY},
  progressTrack: {height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: DARK_CONTROL},
  progressFill: {height: 8, borderRadius: 4, backgroundColor: BRAND_YELLOW},
  statRow: {flexDirection: 'row', gap: 8},
  stat: {flex: 1},
  statValue: {...text, fontSize: 18, fontWeight: '700', color: WHITE},
  statLabel: {...text, fontSize: 12, color: DARK_TEXT_SECONDARY},

  buttonRow: {flexDirection: 'row', gap: 10},
  wideButton: {flex: 1},
  primaryButton: {
    flexDirection: 'row',
    gap: 8,
    minHeight: 50,
    paddingHorizontal: 16,
    backgroundColor: BRAND_YELLOW,
  },
  disabledButton: {opacity: 0.4},
  primaryLabel: {...text, fontSize: 15, fontWeight: '700'},
  secondaryButton: {
    flexDirection: 'row',
    gap: 8,
    minHeight: 50,
    paddingHorizontal: 12,
    backgroundColor: SURFACE,
  },
  secondaryLabel: {...text, flexShrink: 1, fontSize: 15, fontWeight: '600'},
  roundButton: {width: 50, height: 50, backgroundColor: SURFACE},

  floatingCard: {
    position: 'absolute',
    gap: 8,
    padding: 14,
    borderRadius: 18,
    backgroundColor: WHITE,
    boxShadow: '0px 4px 16px rgba(0, 0, 0, 0.16)',
  },
  cardTitle: {...text, fontSize: 15, fontWeight: '700'},
  cardText: {...text, flexShrink: 1, fontSize: 13},
});
