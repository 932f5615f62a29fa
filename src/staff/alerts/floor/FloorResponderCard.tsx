import {StyleSheet, Text, View} from 'react-native';
import {SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../../ui/typography';
import type {Responder} from '../data/alertData';
import {floorTeamParts} from '../rules/teamTexts';
import {AddPersonButton} from '../teams/AddPersonButton';
import {AssignPill} from '../teams/AssignPill';
import {FloorTeamPill} from '../teams/FloorTeamPill';

type Props = {
  team: readonly Responder[];
  canAssign: boolean;
  onAssign: () => void;
  onOpenTeam: () => void;
};

/** A floor's standing team, and the way to change it. */
export function FloorResponderCard({team, canAssign, onAssign, onOpenTeam}: Props) {
  const {showAssign, showPill, pillName, showAddButton} = floorTeamParts(team, canAssign);
  return (
    <View style={styles.card}>
      <Text style={styles.label}>{showPill ? 'Responders' : 'No responder'}</Text>
      {showAssign && <AssignPill onPress={onAssign} />}
      {showPill && (
        <FloorTeamPill
          initialsList={team.map(({initials}) => initials)}
          name={pillName}
          onPress={onOpenTeam}
        />
      )}
      {showAddButton && <AddPersonButton onPress={onAssign} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 64,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  label: {
    flexGrow: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
