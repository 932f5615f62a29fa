import {StyleSheet, Text, View} from 'react-native';
import {RED, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {
  FONT_FAMILY,
  FONT_SIZE_CAPTION,
  FONT_SIZE_TITLE,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import type {LiveAlertStats} from '../../alerts/rules/alertGroups';
import {NO_VALUE} from './dashboardStats';

/** Null: nobody knows yet, which is not the same as nothing. */
type Props = {stats: LiveAlertStats | null};

/** What waits for somebody at this moment. */
export const LiveTiles = ({stats}: Props) => (
  <View style={styles.row}>
    <Tile label="Unanswered" count={stats?.unansweredCheckInCount} color={RED} />
    <Tile label="Incidents" count={stats?.openIncidentCount} />
    <Tile label="Queued" count={stats?.queuedOnPhoneCount} />
  </View>
);

type TileProps = {label: string; count: number | undefined; color?: string};

const Tile = ({label, count, color = TEXT_PRIMARY}: TileProps) => (
  <View accessible accessibilityLabel={`${label}: ${count ?? 'not known'}`} style={styles.tile}>
    <Text style={[styles.count, {color}]}>{count ?? NO_VALUE}</Text>
    <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.label}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 10},
  tile: {flex: 1, gap: 2, padding: 14, borderRadius: 16, backgroundColor: SURFACE},
  count: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_TITLE, fontWeight: '700'},
  label: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION, color: SECONDARY_TEXT_COLOR},
});
