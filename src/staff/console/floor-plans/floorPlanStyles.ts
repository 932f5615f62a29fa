import {StyleSheet} from 'react-native';
import {SURFACE, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_SECONDARY} from '../../../ui/typography';

export const floorPlanStyles = StyleSheet.create({
  cardTexts: {flex: 1, gap: 2},
  box: {gap: 8, padding: 16, borderRadius: 16, backgroundColor: SURFACE},
  chip: {alignSelf: 'flex-start'},
  problems: {gap: 4},
  problem: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: EMERGENCY_COLOR},
  version: {flexDirection: 'row', alignItems: 'center', gap: 12},
  versionText: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  restore: {minHeight: 40, paddingVertical: 8, paddingHorizontal: 24, backgroundColor: WHITE},
  published: {alignItems: 'center', gap: 12},
});
