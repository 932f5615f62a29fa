import {ScrollView, View} from 'react-native';
import {ORIENTATIONS, type Orientation} from '../../positioning/recordings/surveyCsv';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import type {SurveyPoint} from '../points/surveyPoints';
import type {BatchProgress} from '../scanning/scanBatch';
import {surveyStyles as styles} from '../surveyStyles';
import {DirectionProgress, DirectionRow, StartStopButton} from './directionParts';
import {SheetHeading, SheetTrashButton, Stat} from './sheetParts';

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
  return (
    <BottomSheet>
      {!isScanning && <SheetTrashButton label="Delete point" onPress={on.onDelete} />}
      <SheetCloseButton onPress={on.onClose} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
        <SheetHeading
          title={point.pointId}
          detail={`${completedOrientations.length} of ${ORIENTATIONS.length} done`}
        />
        <DirectionRow
          direction={orientation}
          completedDirections={completedOrientations}
          isDisabled={isScanning}
          onSelect={on.onSelectOrientation}
        />
        <View style={styles.darkCard}>
          <DirectionProgress
            count={progress.scanCount}
            unit="scans"
            direction={orientation}
            isScanning={isScanning}
          />
          <View style={styles.statRow}>
            <Stat value={String(progress.accessPointCount)} label="access points" />
            <Stat value={String(progress.staleScanCount)} label="stale, skipped" />
            <Stat value={`${progress.secondsPerScan.toFixed(1)}s`} label="per scan" />
          </View>
          <StartStopButton what="scanning" isScanning={isScanning} onPress={on.onStartStop} />
        </View>
      </ScrollView>
    </BottomSheet>
  );
}
