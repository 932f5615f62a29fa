import {ExternalLink} from 'lucide-react-native';
import {ActivityIndicator, ScrollView, Text, View} from 'react-native';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';
import {SheetHeading, SheetTrashButton, Stat} from './sheetParts';

type Props = {
  floorLabel: string;
  surveyedCount: number;
  pointCount: number;
  batchCount: number;
  rowCount: number;
  /** Null: this floor's survey stays on the phone. */
  uploadLabel: string | null;
  isUploading: boolean;
  isExporting: boolean;
  onExport: () => void;
  onExportPoints: () => void;
  onUpload: () => void;
  onClear: () => void;
  onClose: () => void;
};

/** How far a floor's survey has come, and the ways out of the phone for it. */
export const SummarySheet = ({
  floorLabel,
  surveyedCount,
  pointCount,
  batchCount,
  rowCount,
  uploadLabel,
  isUploading,
  isExporting,
  ...on
}: Props) => (
  <BottomSheet>
    <SheetTrashButton label="Clear survey" onPress={on.onClear} />
    <SheetCloseButton onPress={on.onClose} />
    <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
      <SheetHeading title={floorLabel} />
      <View style={styles.darkCard}>
        <View accessible style={styles.countRow}>
          <Text style={styles.countValue}>{surveyedCount}</Text>
          <Text style={styles.countLabel}>of {pointCount} points</Text>
        </View>
        <View style={styles.progressTrack}>
          <View
            style={[
              styles.progressFill,
              {width: `${(100 * surveyedCount) / Math.max(1, pointCount)}%`},
            ]}
          />
        </View>
        <View style={styles.statRow}>
          <Stat value={String(batchCount)} label="batches" />
          <Stat value={rowCount.toLocaleString()} label="rows on this floor" />
        </View>
      </View>
      <PillButton
        label="Export CSV"
        isBusy={isExporting}
        onPress={on.onExport}
        style={styles.primaryButton}
      >
        {isExporting ? (
          <ActivityIndicator aria-hidden size="small" color={TEXT_PRIMARY} />
        ) : (
          <>
            <ExternalLink size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
            <Text style={styles.primaryLabel}>Export CSV</Text>
          </>
        )}
      </PillButton>
      <View style={styles.buttonRow}>
        <PillButton
          onPress={on.onExportPoints}
          style={styles.secondaryButton}
          frameStyle={styles.wideButton}
        >
          <Text numberOfLines={1} style={styles.secondaryLabel}>
            Export points
          </Text>
        </PillButton>
        {uploadLabel !== null && (
          <PillButton
            isBusy={isUploading}
            onPress={on.onUpload}
            style={styles.secondaryButton}
            frameStyle={styles.wideButton}
          >
            <Text numberOfLines={1} style={styles.secondaryLabel}>
              {uploadLabel}
            </Text>
            {isUploading && <ActivityIndicator aria-hidden size="small" color={TEXT_PRIMARY} />}
          </PillButton>
        )}
      </View>
    </ScrollView>
  </BottomSheet>
);
