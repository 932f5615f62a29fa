import {useState} from 'react';
import {Pressable, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {ChoiceThumb} from './ChoiceThumb';
import {styles} from './settingRowsStyles';

export type ChoiceBarProps<Value extends string | number> = {
  /** What is chosen here. */
  label: string;
  choices: readonly {value: Value; label: string}[];
  selectedValue: Value;
  /** Also for the selected choice. */
  onSelect: (value: Value) => void;
};

/** A pill of a few choices, of which one is on. */
export function ChoiceBar<Value extends string | number>({
  label,
  choices,
  selectedValue,
  onSelect,
}: ChoiceBarProps<Value>) {
  const [barWidth, setBarWidth] = useState(0);
  const selectedIndex = choices.findIndex(choice => choice.value === selectedValue);
  return (
    <View
      accessibilityRole="tablist"
      accessibilityLabel={label}
      onLayout={event => setBarWidth(event.nativeEvent.layout.width)}
      style={styles.choices}
    >
      {choices.map(choice => (
        <Pressable
          key={choice.value}
          accessibilityRole="tab"
          accessibilityLabel={choice.label}
          aria-selected={choice.value === selectedValue}
          onPress={() => {
            tapFeedback();
            onSelect(choice.value);
          }}
          style={[styles.choice, styles.choiceTouchArea]}
        >
          <Text style={styles.choiceText}>{choice.label}</Text>
        </Pressable>
      ))}
      {barWidth > 0 && selectedIndex >= 0 && (
        <ChoiceThumb
          labels={choices.map(choice => choice.label)}
          selectedIndex={selectedIndex}
          barWidth={barWidth}
        />
      )}
    </View>
  );
}
