import {Info} from 'lucide-react-native';
import {useEffect, useState} from 'react';
import {Pressable, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {SECONDARY_TEXT_COLOR} from '../typography';
import {ChoiceThumb} from './ChoiceThumb';
import {roundedValue} from './roundedValue';
import {Slider} from './Slider';
import {INFO_ICON_SIZE, styles} from './settingRowsStyles';

type SliderRowProps = {
  label: string;
  /** The committed value; while the finger moves, the row shows its own. */
  value: number;
  /** Written right after the number: " dBm" brings its own space. */
  unit: string;
  minimum: number;
  maximum: number;
  step: number;
  onCommit: (value: number) => void;
  onChange?: (value: number) => void;
  isDisabled?: boolean;
};

export function SliderRow({
  label,
  value,
  unit,
  minimum,
  maximum,
  step,
  onCommit,
  onChange,
  isDisabled = false,
}: SliderRowProps) {
  const [shownValue, setShownValue] = useState(value);
  useEffect(() => setShownValue(value), [value]);
  const valueText = `${roundedValue(shownValue)}${unit}`;

  return (
    <View style={styles.row}>
      <View style={styles.rowHeading}>
        <Text style={styles.rowLabel}>{label}</Text>
        <Text style={styles.rowValue}>{valueText}</Text>
      </View>
      <Slider
        label={label}
        valueText={valueText}
        value={value}
        minimum={minimum}
        maximum={maximum}
        step={step}
        isDisabled={isDisabled}
        onSlide={slid => {
          setShownValue(slid);
          onChange?.(roundedValue(slid));
        }}
        onRelease={released => onCommit(roundedValue(released))}
      />
    </View>
  );
}

type ChoiceRowProps<Value extends string | number> = {
  label: string;
  choices: readonly {value: Value; label: string}[];
  selectedValue: Value;
  onSelect: (value: Value) => void;
  onInfoPress?: () => void;
};

export function ChoiceRow<Value extends string | number>({
  label,
  choices,
  selectedValue,
  onSelect,
  onInfoPress,
}: ChoiceRowProps<Value>) {
  const [barWidth, setBarWidth] = useState(0);
  const selectedIndex = choices.findIndex(choice => choice.value === selectedValue);

  return (
    <View style={styles.row}>
      {onInfoPress ? (
        <View style={styles.labelWithInfo}>
          <Text style={styles.infoLabel}>{label}</Text>
          <InfoButton label={label} onPress={onInfoPress} />
        </View>
      ) : (
        <Text style={styles.rowLabel}>{label}</Text>
      )}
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
    </View>
  );
}

function InfoButton({label, onPress}: {label: string; onPress: () => void}) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`About ${label}`}
      onPress={() => {
        tapFeedback();
        onPress();
      }}
      style={styles.infoButton}
    >
      <Info size={INFO_ICON_SIZE} color={SECONDARY_TEXT_COLOR} />
    </Pressable>
  );
}
