import {StyleSheet, Text} from 'react-native';
import {SURFACE} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';

/** A card in place of a list's rows. */
export const EmptyNote = ({text}: {text: string}) => <Text style={styles.note}>{text}</Text>;

const styles = StyleSheet.create({
  note: {
    marginTop: 12,
    padding: 20,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: SURFACE,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
});
