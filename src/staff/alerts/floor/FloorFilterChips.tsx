import {Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {URGENCY_BADGES, type Urgency} from '../../../emergency/alerts/urgencies';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../../ui/buttonEdge';
import {SURFACE, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../../ui/typography';
import {SCREEN_PADDING} from '../../kit/adminScreenStyles';
import type {FloorAlertFilter, FloorFilterCounts} from '../rules/alertRows';

type FilterChip = {filter: FloorAlertFilter; label: string; dot?: Urgency};

const CHIPS: readonly FilterChip[] = [
  {filter: 'all', label: 'All'},
  {filter: 'red', label: 'Red', dot: 'red'},
  {filter: 'orange', label: 'Orange', dot: 'orange'},
  {filter: 'yellow', label: 'Gold', dot: 'yellow'},
  {filter: 'unanswered', label: 'Unanswered'},
  {filter: 'answered', label: 'Answered'},
];

type Props = {
  counts: FloorFilterCounts;
  selectedFilter: FloorAlertFilter;
  onSelect: (filter: FloorAlertFilter) => void;
};

export const FloorFilterChips = ({counts, selectedFilter, onSelect}: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.chips}
  >
    {CHIPS.map(({filter, label, dot}) => {
      const isSelected = filter === selectedFilter;
      return (
        <Pressable
          key={filter}
          accessibilityRole="button"
          accessibilityLabel={`${label} ${counts[filter]}`}
          accessibilityState={{selected: isSelected}}
          aria-pressed={isSelected}
          onPress={() => {
            tapFeedback();
            onSelect(filter);
          }}
          style={[styles.chip, isSelected && styles.selected]}
        >
          {dot && (
            <View style={[styles.dot, {backgroundColor: URGENCY_BADGES[dot].backgroundColor}]} />
          )}
          <Text style={[styles.label, isSelected && styles.selectedLabel]}>
            {dot ? counts[filter] : `${label} ${counts[filter]}`}
          </Text>
        </Pressable>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: {marginHorizontal: -SCREEN_PADDING},
  chips: {gap: 8, paddingHorizontal: SCREEN_PADDING},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 999,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: SURFACE,
  },
  selected: {backgroundColor: TEXT_PRIMARY},
  dot: {width: 10, height: 10, borderRadius: 5},
  label: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  selectedLabel: {color: WHITE},
});
