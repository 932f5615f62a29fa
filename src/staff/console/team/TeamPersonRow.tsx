import {ChevronRight} from 'lucide-react-native';
import {StyleSheet, Text} from 'react-native';
import {TEXT_PRIMARY} from '../../../ui/colorTokens';
import {FONT_FAMILY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import {Chip} from '../../kit/Chip';
import {PersonRow} from './PersonRow';
import type {TeamUser} from './teamApi';

const CHEVRON_SIZE = 20;

type Props = {user: TeamUser; isYou: boolean; onPress: () => void};

/** Nobody changes their own role. */
export const TeamPersonRow = ({user: {initials, name, email}, isYou, onPress}: Props) => (
  <PersonRow
    avatar={
      <Text maxFontSizeMultiplier={1.3} style={styles.initials}>
        {initials}
      </Text>
    }
    name={name}
    detail={email}
    end={
      isYou ? (
        <Chip label="You" />
      ) : (
        <ChevronRight size={CHEVRON_SIZE} color={SECONDARY_TEXT_COLOR} />
      )
    }
    isDisabled={isYou}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  initials: {fontFamily: FONT_FAMILY, fontSize: 13, fontWeight: '700', color: TEXT_PRIMARY},
});
