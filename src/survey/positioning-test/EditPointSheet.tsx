/*
 * Shows one test point in a bottom sheet: its id, how many directions are done, and buttons to
 * delete it or close the sheet.
 */
import {View} from 'react-native';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {DetailRow, SheetHeading, SheetTrashButton} from '../sheets/sheetParts';
import {surveyStyles as styles} from '../surveyStyles';
import type {TestPointRow} from './testPointRows';

type Props = {row: TestPointRow; onDelete: () => void; onClose: () => void};

/**
 * The sheet changes nothing itself; both buttons only call back. The "Move it" row is a hint,
 * since the dragging happens on the map's `DraggablePoint`.
 */
export const EditPointSheet = ({row, onDelete, onClose}: Props) => (
  <BottomSheet>
    <SheetTrashButton label="Delete test point" onPress={onDelete} />
    <SheetCloseButton onPress={onClose} />
    <SheetHeading title={row.pointId} />
    <View style={styles.detailBox}>
      <DetailRow label="Directions done" value={`${row.doneCount} of ${ORIENTATIONS.length}`} />
      <DetailRow label="Move it" value="Hold and drag the point" />
    </View>
  </BottomSheet>
);
