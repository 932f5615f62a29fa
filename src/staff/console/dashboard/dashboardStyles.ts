import {StyleSheet} from 'react-native';
import {DARK_CARD, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';

const card = {borderRadius: 16, padding: 16} as const;
const text = {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY};

/** What the dashboard's cards have in common. */
export const dashboardStyles = StyleSheet.create({
  lightCard: {...card, gap: 12, backgroundColor: SURFACE},
  darkCard: {...card, gap: 16, backgroundColor: DARK_CARD},
  label: {...text, color: SECONDARY_TEXT_COLOR},
  value: {...text, fontWeight: '700', color: TEXT_PRIMARY},
});
