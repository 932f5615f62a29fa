import {Check, Play, Square} from 'lucide-react-native';
import {ActivityIndicator, ScrollView, StyleSheet, Text, View} from 'react-native';
import {ORIENTATIONS, type Orientation} from '../../positioning/recordings/surveyCsv';
import {BRAND_YELLOW, DARK_CARD, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import type {SurveyPoint} from '../points/surveyPoints';
import {type BatchProgress, SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';
import {ScanProgress, SheetHeading, SheetTrashButton, Stat} from './sheetParts';

const CHECK_SIZE = 14;
const CHECK_STROKE_WIDTH = 3.5;

type Props = {
  point: SurveyPoint;
  orientation: Orientation;
  isScanning: boolean;
  progress: BatchProgress;
  onSelectOrientation: (orientation: Orientation) => void;
  onStartStop: () => void;
  onDelete: () => void;
  onClose: () => void;
};

/** Scans a point, one direction after the other. */
export function ScanSheet({point, orientation, isScanning, progress, ...on}: Props) {
  const {completedOrientations} = point;
  const StartIcon = isScanning ? Square : Play;
  return (
    <BottomSheet>
      {!isScanning && <SheetTrashButton label="Delete point" onPress={on.onDelete} />}
      <SheetCloseButton onPress={on.onClose} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
        <SheetHeading
          title={point.pointId}
          detail={`${completedOrientations.length} of ${ORIENTATIONS.length} done`}
        />
        <View accessibilityRole="radiogroup" accessibilityLabel="Facing" style={styles.buttonRow}>
          {ORIENTATIONS.map(direction => (
            <FacingButton
              key={direction}
              direction={direction}
              isSelected={direction === orientation}
              isDone={completedOrientations.includes(direction)}
              isDisabled={isScanning}
              onPress={() => on.onSelectOrientation(direction)}
            />
          ))}
        </View>
        <View style={styles.darkCard}>
          <View accessible style={styles.countRow}>
            <Text style={styles.countValue}>{progress.scanCount}</Text>
            <Text style={styles.countLabel}>of {SCANS_PER_ORIENTATION} scans</Text>
            <Text style={styles.countDetail}>facing {orientation}</Text>
            {isScanning && <ActivityIndicator aria-hidden size="small" color={BRAND_YELLOW} />}
          </View>
          <ScanProgress scanCount={progress.scanCount} />
          <View style={styles.statRow}>
            <Stat value={String(progress.accessPointCount)} label="access points" />
            <Stat value={String(progress.staleScanCount)} label="stale, skipped" />
            <Stat value={`${progress.secondsPerScan.toFixed(1)}s`} label="per scan" />
          </View>
          <PillButton onPress={on.onStartStop} style={styles.primaryButton}>
            <StartIcon size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
            <Text style={styles.primaryLabel}>
              {isScanning ? 'Stop scanning' : 'Start scanning'}
            </Text>
          </PillButton>
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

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
