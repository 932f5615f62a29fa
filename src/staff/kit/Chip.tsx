import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_CAPTION, SECONDARY_TEXT_COLOR} from '../../ui/typography';

export type ChipTone = 'yellow' | 'white';

/** A small fact at the end of a row; yellow when it waits for somebody. */
export const Chip = ({label, tone = 'white'}: {label: string; tone?: ChipTone}) => (
  <View style={[styles.chip, tone === 'yellow' && styles.yellowChip]}>
    <Text style={[styles.label, tone === 'yellow' && styles.yellowLabel]}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'center',
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 999,
    backgroundColor: WHITE,
  },
  yellowChip: {backgroundColor: BRAND_YELLOW},
  label: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_CAPTION,
    fontWeight: '700',
    color: SECONDARY_TEXT_COLOR,
  },
  yellowLabel: {color: TEXT_PRIMARY},
});
