import {Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';

type Props<Id extends string> = {
  segments: readonly {id: Id; label: string}[];
  selectedId: Id;
  onSelect: (id: Id) => void;
};

/** Chooses between views of one screen. */
export const SegmentControl = <Id extends string>({segments, selectedId, onSelect}: Props<Id>) => (
  <View accessibilityRole="tablist" style={styles.control}>
    {segments.map(({id, label}) => (
      <Pressable
        key={id}
        accessibilityRole="tab"
        aria-selected={id === selectedId}
        onPress={() => {
          tapFeedback();
          onSelect(id);
        }}
        style={[styles.segment, id === selectedId && styles.selected]}
      >
        <Text style={[styles.label, id === selectedId && styles.selectedLabel]}>{label}</Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  control: {flexDirection: 'row', padding: 4, borderRadius: 999, backgroundColor: SURFACE},
  segment: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
  },
  selected: {backgroundColor: BRAND_YELLOW},
  label: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
  },
  selectedLabel: {color: TEXT_PRIMARY},
});
