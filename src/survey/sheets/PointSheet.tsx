import {ScrollView, Text, View} from 'react-native';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {PillButton} from '../../ui/PillButton';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import type {SurveyPoint} from '../points/surveyPoints';
import {signedLevel} from '../signalLevels';
import {surveyStyles as styles} from '../surveyStyles';
import {AccessPointButton, DetailRow, SheetHeading, SheetTrashButton} from './sheetParts';

type Props = {
  point: SurveyPoint;
  accessPointCount: number;
  surveyedBy: string | null;
  onRescan: () => void;
  onDelete: () => void;
  onOpenAccessPoints: () => void;
  onClose: () => void;
};

/** What is known of one reference point. */
export const PointSheet = ({point, accessPointCount, surveyedBy, ...on}: Props) => (
  <BottomSheet>
    <SheetTrashButton label="Delete point" onPress={on.onDelete} />
    <SheetCloseButton onPress={on.onClose} />
    <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
      <SheetHeading
        title={point.pointId}
        detail={`${point.completedOrientations.length} of ${ORIENTATIONS.length} done`}
      />
      <View style={styles.detailBox}>
        <DetailRow label="Access points" value={String(accessPointCount)} />
        <DetailRow
          label="Strongest"
          value={point.strongestRssi === null ? 'Not surveyed' : signedLevel(point.strongestRssi)}
        />
        <DetailRow label="Surveyed by" value={surveyedBy ?? 'Not yet'} />
      </View>
      <View style={styles.buttonRow}>
        <PillButton
          onPress={on.onRescan}
          style={styles.primaryButton}
          frameStyle={styles.wideButton}
        >
          <Text style={styles.primaryLabel}>Rescan this point</Text>
        </PillButton>
        <AccessPointButton count={accessPointCount} onPress={on.onOpenAccessPoints} />
      </View>
    </ScrollView>
  </BottomSheet>
);
