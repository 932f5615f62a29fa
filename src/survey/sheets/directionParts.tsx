import {Check, Play, Square} from 'lucide-react-native';
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native';
import {ORIENTATIONS, type Orientation} from '../../positioning/recordings/surveyCsv';
import {BRAND_YELLOW, DARK_CARD, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';
import {ScanProgress} from './sheetParts';

// What the sheets share in which a point is scanned facing one direction after the other.

const CHECK_SIZE = 14;
const CHECK_STROKE_WIDTH = 3.5;

type RowProps = {
  direction: Orientation;
  completedDirections: Orientation[];
  isDisabled: boolean;
  onSelect: (direction: Orientation) => void;
};

export const DirectionRow = ({direction, completedDirections, isDisabled, onSelect}: RowProps) => (
  <View accessibilityRole="radiogroup" accessibilityLabel="Facing" style={styles.buttonRow}>
    {ORIENTATIONS.map(facing => (
      <FacingButton
        key={facing}
        direction={facing}
        isSelected={facing === direction}
        isDone={completedDirections.includes(facing)}
        isDisabled={isDisabled}
        onPress={() => onSelect(facing)}
      />
    ))}
  </View>
);

type FacingProps = {
  direction: Orientation;
  isSelected: boolean;
  isDone: boolean;
  isDisabled: boolean;
  onPress: () => void;
};

const FacingButton = ({direction, isSelected, isDone, isDisabled, onPress}: FacingProps) => (
  <PillButton
    label={`Facing ${direction}${isDone ? ', done' : ''}`}
    isSelected={isSelected}
    isDisabled={isDisabled}
    onPress={onPress}
    style={[look.facing, isSelected && look.facingSelected]}
    frameStyle={styles.wideButton}
  >
    {isDone && (
      <Check
        size={CHECK_SIZE}
        strokeWidth={CHECK_STROKE_WIDTH}
        color={isSelected ? BRAND_YELLOW : TEXT_PRIMARY}
      />
    )}
    <Text style={[look.letter, isDone && look.letterDone, isSelected && look.letterSelected]}>
      {direction}
    </Text>
  </PillButton>
);

type ProgressProps = {count: number; unit: string; direction: Orientation; isScanning: boolean};

export const DirectionProgress = ({count, unit, direction, isScanning}: ProgressProps) => (
  <>
    <View accessible style={styles.countRow}>
      <Text style={styles.countValue}>{count}</Text>
      <Text style={styles.countLabel}>
        of {SCANS_PER_ORIENTATION} {unit}
      </Text>
      <Text style={styles.countDetail}>facing {direction}</Text>
      {isScanning && <ActivityIndicator aria-hidden size="small" color={BRAND_YELLOW} />}
    </View>
    <ScanProgress scanCount={count} />
  </>
);

type StartStopProps = {
  /** As in "Start scanning". */
  what: string;
  isScanning: boolean;
  isDisabled?: boolean;
  onPress: () => void;
};

export function StartStopButton({what, isScanning, isDisabled, onPress}: StartStopProps) {
  const Icon = isScanning ? Square : Play;
  return (
    <PillButton
      isDisabled={isDisabled}
      onPress={onPress}
      style={[styles.primaryButton, isDisabled && styles.disabledButton]}
    >
      <Icon size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
      <Text style={styles.primaryLabel}>
        {isScanning ? 'Stop' : 'Start'} {what}
      </Text>
    </PillButton>
  );
}

const look = StyleSheet.create({
  facing: {flexDirection: 'row', gap: 4, minHeight: 44, backgroundColor: SURFACE},
  facingSelected: {backgroundColor: DARK_CARD},
  letter: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: SECONDARY_TEXT_COLOR,
  },
  letterDone: {color: TEXT_PRIMARY},
  letterSelected: {color: BRAND_YELLOW},
});
