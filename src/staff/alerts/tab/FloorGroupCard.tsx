import {ChevronRight} from 'lucide-react-native';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {RED, RIPPLE_ON_LIGHT, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import type {FloorGroup} from '../rules/alertGroups';
import {floorTeamParts} from '../rules/teamTexts';
import {FloorTeamPill} from '../teams/FloorTeamPill';
import {UrgencyBar} from './UrgencyBar';

type Props = {group: FloorGroup; onPress: () => void; onOpenTeam: () => void};

/** A floor with several alerts, and who looks after it. */
export function FloorGroupCard({group, onPress, onOpenTeam}: Props) {
  const {showNoResponder, showPill, pillName} = floorTeamParts(group.team, false);
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Pressable
          accessibilityRole="button"
          android_ripple={{color: RIPPLE_ON_LIGHT}}
          onPress={() => {
            tapFeedback();
            onPress();
          }}
          style={styles.link}
        >
          <Text style={styles.floor}>Floor {group.floorId}</Text>
          <Text style={styles.count}>{group.alertCount}</Text>
          <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />
        </Pressable>
        {showNoResponder && <Text style={styles.noResponder}>No responder</Text>}
        {showPill && (
          <FloorTeamPill
            initialsList={group.team.map(({initials}) => initials)}
            name={pillName}
            onPress={onOpenTeam}
          />
        )}
      </View>
      <UrgencyBar counts={group.urgencyCounts} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingTop: 8,
    paddingBottom: 16,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  header: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12},
  link: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44},
  floor: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  count: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
  noResponder: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: RED,
  },
});
