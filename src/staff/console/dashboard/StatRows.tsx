import {StyleSheet, Text, View} from 'react-native';
import {dashboardStyles} from './dashboardStyles';

export const StatRows = ({rows}: {rows: readonly {label: string; value: string}[]}) => (
  <View style={dashboardStyles.lightCard}>
    {rows.map(({label, value}) => (
      <View key={label} accessible style={styles.row}>
        <Text style={[dashboardStyles.label, styles.label]}>{label}</Text>
        <Text style={dashboardStyles.value}>{value}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'baseline', gap: 12},
  label: {flex: 1},
});
