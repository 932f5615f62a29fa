import {UserPlus} from 'lucide-react-native';
import {StyleSheet, Text} from 'react-native';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {PillButton} from '../../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../../ui/typography';

const ASSIGN_ICON_SIZE = 16;

/** Picks the first responders of a team. */
export const AssignPill = ({onPress}: {onPress: () => void}) => (
  <PillButton onPress={onPress} style={styles.pill}>
    <UserPlus size={ASSIGN_ICON_SIZE} color={TEXT_PRIMARY} />
    <Text style={styles.text}>Assign</Text>
  </PillButton>
);

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 16,
    backgroundColor: BRAND_YELLOW,
  },
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
