import {StyleSheet, Text} from 'react-native';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {PillButton} from '../../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../../ui/typography';
import {StackedInitials} from '../../kit/StackedInitials';
import {ADD_BUTTON_SIZE} from './AddPersonButton';

type Props = {
  initialsList: readonly string[];
  /** Of a lone member. */
  name?: string | null;
  onPress: () => void;
};

/** A floor's standing team on its card. */
export const FloorTeamPill = ({initialsList, name, onPress}: Props) => (
  <PillButton
    onPress={onPress}
    style={[styles.pill, name && styles.named]}
    frameStyle={styles.frame}
  >
    <StackedInitials initialsList={initialsList} variant="onWhite" />
    {name && <Text style={styles.name}>{name}</Text>}
  </PillButton>
);

const styles = StyleSheet.create({
  frame: {flexShrink: 1},
  pill: {
    flexDirection: 'row',
    gap: 6,
    minHeight: ADD_BUTTON_SIZE,
    paddingVertical: 2,
    paddingHorizontal: 4,
    backgroundColor: WHITE,
  },
  named: {paddingRight: 12},
  name: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
