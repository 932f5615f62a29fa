import {StyleSheet, View} from 'react-native';
import {URGENCY_BADGES, URGENCY_OPTIONS} from '../../../emergency/alerts/urgencies';
import type {UrgencyCounts} from '../rules/alertGroups';

type Props = {
  counts: UrgencyCounts;
  height?: number;
  /** Fills the bar when there is nothing to count. */
  emptyColor?: string;
};

/** How many alerts are how urgent, as shares of a bar. */
export function UrgencyBar({counts, height = 10, emptyColor = 'transparent'}: Props) {
  const urgencies = URGENCY_OPTIONS.filter(({urgency}) => counts[urgency] > 0);
  return (
    <View
      aria-hidden
      style={[styles.bar, {height}, urgencies.length === 0 && {backgroundColor: emptyColor}]}
    >
      {urgencies.map(({urgency}) => (
        <View
          key={urgency}
          style={{flex: counts[urgency], backgroundColor: URGENCY_BADGES[urgency].barColor}}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 2, borderRadius: 999, overflow: 'hidden'},
});
