import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, DARK_CARD, DARK_CONTROL, WHITE} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, FONT_SIZE_TITLE} from '../../../ui/typography';
import type {LiveAlertStats} from '../rules/alertGroups';
import {UrgencyBar} from './UrgencyBar';

type Props = Pick<LiveAlertStats, 'activeAlertCount' | 'urgencyCounts' | 'unansweredCheckInCount'>;

export const AlertSummaryCard = ({
  activeAlertCount,
  urgencyCounts,
  unansweredCheckInCount,
}: Props) => (
  <View style={styles.card}>
    <View style={styles.counts}>
      <Text style={styles.active}>{activeAlertCount} active</Text>
      <Text style={styles.unanswered}>{unansweredCheckInCount} unanswered</Text>
    </View>
    <UrgencyBar counts={urgencyCounts} emptyColor={DARK_CONTROL} />
  </View>
);

const styles = StyleSheet.create({
  card: {gap: 14, padding: 16, borderRadius: 16, backgroundColor: DARK_CARD},
  counts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  active: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_TITLE, fontWeight: '700', color: WHITE},
  unanswered: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: BRAND_YELLOW,
  },
});
