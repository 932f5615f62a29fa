import {StyleSheet, Text, View} from 'react-native';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {barPercent, type FloorBarRow} from './dashboardStats';
import {dashboardStyles} from './dashboardStyles';

const MAXIMUM_FLOOR_ROWS = 6;

/** The floors with the most alerts, each measured against the first. */
export const FloorBars = ({floors}: {floors: readonly FloorBarRow[]}) => (
  <View style={dashboardStyles.lightCard}>
    {floors.length === 0 && <Text style={dashboardStyles.label}>No alerts</Text>}
    {floors.slice(0, MAXIMUM_FLOOR_ROWS).map(({floorLabel, count}) => (
      <View key={floorLabel} style={styles.row}>
        <Text style={[dashboardStyles.value, styles.number]}>{floorLabel}</Text>
        <View style={styles.track}>
          <View style={[styles.fill, {width: `${barPercent(count, floors[0].count)}%`}]} />
        </View>
        <Text style={[dashboardStyles.value, styles.number, styles.count]}>{count}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  number: {minWidth: 32},
  count: {textAlign: 'right'},
  track: {flex: 1, height: 10, borderRadius: 5, backgroundColor: WHITE, overflow: 'hidden'},
  fill: {height: '100%', borderRadius: 5, backgroundColor: TEXT_PRIMARY},
});
