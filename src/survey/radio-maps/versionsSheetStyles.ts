import {StyleSheet} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../ui/typography';

const text = {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY};

export const styles = StyleSheet.create({
  panel: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  title: {...text, fontWeight: '700', textAlign: 'center'},
  done: {minHeight: 52, paddingHorizontal: 40, backgroundColor: BRAND_YELLOW},
  doneLabel: {...text, fontWeight: '700'},
  list: {flexGrow: 0, flexShrink: 1, borderRadius: 16, backgroundColor: SURFACE},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingVertical: 10,
    paddingHorizontal: 16,
    outlineOffset: -3,
  },
  rowTexts: {flex: 1, gap: 2},
  rowHead: {flexDirection: 'row', alignItems: 'center', gap: 10},
  current: {
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: BRAND_YELLOW,
  },
});
