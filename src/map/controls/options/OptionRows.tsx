import {ChevronDown, ChevronRight, ChevronUp, type LucideIcon} from 'lucide-react-native';
import {Children, Fragment, isValidElement, type ReactNode} from 'react';
import {Pressable, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {
  CHEVRON_COLOR,
  CHEVRON_SIZE,
  RIPPLE_ON_LIGHT,
  styles,
  TEXT_COLOR,
  TILT_ICON_SIZE,
} from './optionRowsStyles';
import {PillSwitch, type SwitchAccent} from './PillSwitch';

/** Rows in a box with lines between them, under a heading where one is given. */
export function OptionGroup({label, children}: {label?: string; children: ReactNode}) {
  // Rows that a condition left out are gone from this list.
  const rows = Children.toArray(children).filter(isValidElement);
  return (
    <View style={styles.section}>
      {label !== undefined && (
        <Text accessibilityRole="header" style={styles.groupLabel}>
          {label}
        </Text>
      )}
      <View style={styles.group}>
        {rows.map((row, index) => (
          <Fragment key={row.key}>
            {index > 0 && <View style={styles.separator} />}
            {row}
          </Fragment>
        ))}
      </View>
    </View>
  );
}

type SegmentedRowProps<Value extends string> = {
  label: string;
  choices: readonly {value: Value; label: string}[];
  selectedValue: Value;
  isDisabled?: boolean;
  onSelect: (value: Value) => void;
};

export const SegmentedRow = <Value extends string>({
  label,
  choices,
  selectedValue,
  isDisabled = false,
  onSelect,
}: SegmentedRowProps<Value>) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <View
      accessibilityRole="tablist"
      accessibilityLabel={label}
      style={[styles.segments, isDisabled && styles.disabled]}
    >
      {choices.map(choice => {
        const isSelected = choice.value === selectedValue;
        return (
          <Pressable
            key={choice.value}
            accessibilityRole="tab"
            accessibilityLabel={choice.label}
            aria-selected={isSelected}
            aria-disabled={isDisabled}
            disabled={isDisabled}
            onPress={() => {
              tapFeedback();
              onSelect(choice.value);
            }}
            style={styles.segmentTouchArea}
          >
            <View style={[styles.segment, isSelected && styles.segmentSelected]}>
              <Text style={[styles.segmentText, isSelected && styles.segmentTextSelected]}>
                {choice.label}
              </Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  </View>
);

type SwitchRowProps = {label: string; isOn: boolean; accent: SwitchAccent; onToggle: () => void};

export const SwitchRow = (props: SwitchRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{props.label}</Text>
    <PillSwitch {...props} />
  </View>
);

export const ValueRow = ({label, value}: {label: string; value: string}) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

type LinkRowProps = {label: string; value?: string; onPress: () => void};

export const LinkRow = ({label, value, onPress}: LinkRowProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={value ? `${label}, ${value}` : label}
    android_ripple={{color: RIPPLE_ON_LIGHT}}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={styles.row}
  >
    <Text style={styles.label}>{label}</Text>
    {value !== undefined && <Text style={styles.value}>{value}</Text>}
    <ChevronRight size={CHEVRON_SIZE} color={CHEVRON_COLOR} />
  </Pressable>
);

type TiltRowProps = {isDisabled: boolean; onTiltUp: () => void; onTiltDown: () => void};

export const TiltRow = ({isDisabled, onTiltUp, onTiltDown}: TiltRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>Tilt</Text>
    <View style={[styles.tiltButtons, isDisabled && styles.disabled]}>
      <TiltButton
        label="Tilt down"
        Icon={ChevronDown}
        isDisabled={isDisabled}
        onPress={onTiltDown}
      />
      <TiltButton label="Tilt up" Icon={ChevronUp} isDisabled={isDisabled} onPress={onTiltUp} />
    </View>
  </View>
);

type TiltButtonProps = {label: string; Icon: LucideIcon; isDisabled: boolean; onPress: () => void};

const TiltButton = ({label, Icon, isDisabled, onPress}: TiltButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-disabled={isDisabled}
    disabled={isDisabled}
    android_ripple={{color: RIPPLE_ON_LIGHT, borderless: true, radius: 22}}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={styles.tiltTouchArea}
  >
    <View style={styles.tiltButton}>
      <Icon size={TILT_ICON_SIZE} color={TEXT_COLOR} />
    </View>
  </Pressable>
);
