import {ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {Timeline} from '../../../emergency/timeline/Timeline';
import {SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {DIVIDER} from '../../../ui/divider';
import {enterAnimation} from '../../../ui/enterAnimation';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  FONT_SIZE_TITLE,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import {SectionTitle} from '../../kit/SectionTitle';
import {type AlertData, alertIndex, teamForAlert} from '../data/alertData';
import type {AlertLoading} from '../data/alertLoading';
import {LiveAlertsNote} from '../list/LiveAlertsNote';
import {alertDetailRows, alertDetailStatus} from '../rules/adminTimelineRows';
import type {AlertRowModel} from '../rules/alertRows';
import {alertTeamText} from '../rules/teamTexts';
import {AlertTeamCard} from '../teams/AlertTeamCard';
import {alertPlaceText} from './alertPlaceText';
import {type DetailRow, evacuationRows} from './evacuationRows';

type Props = {
  data: AlertData;
  row: AlertRowModel;
  loading: AlertLoading;
  canAssign: boolean;
  onOpenTeam: () => void;
  onAssign: () => void;
};

/** Everything that is known about an alert. */
export function AlertDetailBody({data, row, loading, canAssign, onOpenTeam, onAssign}: Props) {
  const {alert} = row;
  const checkIn = alertIndex(data).checkIns.get(alert.id);
  const incident = alertIndex(data).incidents.get(alert.id);
  const team = teamForAlert(data, alert.id);
  const timeline = alertDetailRows({
    alert,
    checkIn,
    incident,
    steps: data.alertSteps.get(alert.id),
    raisedUrgency: data.raisedUrgencies.get(alert.id),
    receivedAt: data.receivedTimes.get(alert.id),
  });
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.body}
      contentContainerStyle={styles.content}
    >
      <LiveAlertsNote loading={loading} />
      <Animated.View entering={enterAnimation(1)} style={styles.status}>
        <Text accessibilityRole="header" style={styles.headline}>
          {alertDetailStatus(checkIn, incident, team).title}
        </Text>
        <Text style={styles.place}>{alertPlaceText(row)}</Text>
      </Animated.View>
      <Animated.View entering={enterAnimation(2)} style={styles.section}>
        <SectionTitle title="Responders" />
        <AlertTeamCard
          team={team}
          text={alertTeamText(team, data.progress.get(alert.id) === 'closed')}
          canAssign={canAssign}
          onOpenTeam={onOpenTeam}
          onAssign={onAssign}
        />
      </Animated.View>
      <Animated.View entering={enterAnimation(2)} style={styles.card}>
        {detailRows(data, row).map(({label, value}, index) => (
          <View key={label} accessible style={[styles.detail, index > 0 && styles.divided]}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </Animated.View>
      <Animated.View entering={enterAnimation(3)} style={styles.section}>
        <SectionTitle title="Timeline" />
        <Timeline rows={timeline} />
      </Animated.View>
    </ScrollView>
  );
}

function detailRows(
  data: AlertData,
  {alert, accuracyLabel, exitLabel}: AlertRowModel,
): DetailRow[] {
  const name = data.reporterNames.get(alert.id);
  return [
    ...(name === undefined ? [] : [{label: 'Name', value: name}]),
    {label: 'Accuracy', value: accuracyLabel},
    ...(exitLabel === null ? [] : [{label: 'Nearest exit', value: exitLabel}]),
    ...evacuationRows(data.evacuationTimes.get(alert.id)),
  ];
}

const styles = StyleSheet.create({
  body: {flex: 1},
  content: {gap: 16, padding: 16, paddingBottom: 24},
  status: {gap: 4},
  headline: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_TITLE,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
  place: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
  section: {gap: 12},
  card: {paddingHorizontal: 16, borderRadius: 16, backgroundColor: SURFACE},
  detail: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 48,
    paddingVertical: 10,
  },
  divided: DIVIDER,
  label: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  value: {
    flexShrink: 1,
    // Lets a browser break a long word, as phones do.
    minWidth: 0,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
    textAlign: 'right',
  },
});
