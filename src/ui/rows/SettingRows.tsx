import {Info} from 'lucide-react-native';
import {useEffect, useState} from 'react';
import {Pressable, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {SECONDARY_TEXT_COLOR} from '../typography';
import {ChoiceBar, type ChoiceBarProps} from './ChoiceBar';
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

type ChoiceRowProps<Value extends string | number> = ChoiceBarProps<Value> & {
  onInfoPress?: () => void;
};

export const ChoiceRow = <Value extends string | number>({
  onInfoPress,
  ...bar
}: ChoiceRowProps<Value>) => (
  <View style={styles.row}>
    {onInfoPress ? (
      <View style={styles.labelWithInfo}>
        <Text style={styles.infoLabel}>{bar.label}</Text>
        <InfoButton label={bar.label} onPress={onInfoPress} />
      </View>
    ) : (
      <Text style={styles.rowLabel}>{bar.label}</Text>
    )}
    <ChoiceBar {...bar} />
  </View>
);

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
