import {Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import {StackedInitials} from '../../kit/StackedInitials';
import type {AlertTeamMember} from '../data/alertData';
import type {TeamText} from '../rules/teamTexts';
import {AddPersonButton} from './AddPersonButton';
import {AssignPill} from './AssignPill';

type Props = {
  team: readonly AlertTeamMember[];
  text: TeamText;
  canAssign: boolean;
  onOpenTeam: () => void;
  onAssign: () => void;
};

/** Who was sent to an alert, and the way to send more. */
export function AlertTeamCard({team, text, canAssign, onOpenTeam, onAssign}: Props) {
  const isEmpty = team.length === 0;
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="button"
        aria-disabled={isEmpty}
        disabled={isEmpty}
        onPress={() => {
          tapFeedback();
          onOpenTeam();
        }}
        style={styles.members}
      >
        {team.length > 1 && <StackedInitials initialsList={team.map(({initials}) => initials)} />}
        <View style={styles.texts}>
          {text.title !== null && <Text style={styles.title}>{text.title}</Text>}
          {text.detail !== null && <Text style={styles.detail}>{text.detail}</Text>}
        </View>
      </Pressable>
      {canAssign && isEmpty && <AssignPill onPress={onAssign} />}
      {canAssign && !isEmpty && <AddPersonButton onPress={onAssign} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingRight: 14,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  members: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 16,
    borderRadius: 16,
    outlineOffset: -3,
  },
  texts: {flex: 1, gap: 2},
  title: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
