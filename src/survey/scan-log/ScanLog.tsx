import {type NavigationProp, useFocusEffect, useNavigation} from '@react-navigation/native';
import {Check, ChevronRight} from 'lucide-react-native';
import {useCallback, useState} from 'react';
import {ScrollView, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {tapFeedback} from '../../base/preferences';
import type {AdminStackParams} from '../../routes';
import {adminScreenStyles, TRASH_ICON_SIZE} from '../../staff/kit/adminScreenStyles';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../ui/colorTokens';
import {DIVIDER} from '../../ui/divider';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {enterAnimation} from '../../ui/enterAnimation';
import {NoSurveysUploaded} from '../../ui/illustrations/NoSurveysUploaded';
import {PillButton} from '../../ui/PillButton';
import {CardRow} from '../../ui/rows/CardSection';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {clearScanLog, type LoggedBatch, savedScanLog, saveScanLog} from '../scanning/scanLog';
import {batchSummary, batchTitle} from '../scanning/scanLogTexts';
import {useKept} from '../useKept';
import {ScanLogBar, useShare} from './ScanLogBar';
import {
  allBatchIds,
  deleteTitle,
  isEveryBatchTicked,
  keptTicks,
  withoutTicked,
  withToggledTick,
} from './scanLogSelection';
import {CHECK_ICON_SIZE, scanLogStyles as styles} from './scanLogStyles';

/** What became of the latest survey batches on this phone. */
export function ScanLog() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const [batches, setBatches] = useState(savedScanLog);
  const [isSelecting, setIsSelecting] = useState(false);
  const [tickedIds, setTickedIds] = useState<string[]>([]);
  const [question, setQuestion] = useState<'clear' | 'delete' | null>(null);
  const deleteQuestion = useKept(question === 'delete' && deleteTitle(tickedIds.length));
  const share = useShare();

  useFocusEffect(
    useCallback(() => {
      const saved = savedScanLog();
      setBatches(saved);
      setTickedIds(ids => keptTicks(saved, ids));
    }, []),
  );

  function select(isOn: boolean) {
    setIsSelecting(isOn);
    setTickedIds([]);
  }

  function clear() {
    clearScanLog();
    setBatches([]);
    setQuestion(null);
  }

  function deleteTicked() {
    // Read anew: the survey may have logged more since.
    const kept = withoutTicked(savedScanLog(), tickedIds);
    saveScanLog(kept);
    setBatches(kept);
    select(false);
    setQuestion(null);
  }

  const isEveryTicked = isEveryBatchTicked(batches, tickedIds);
  return (
    <View style={adminScreenStyles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={adminScreenStyles.content}
      >
        {isSelecting && batches.length > 0 && (
          <View style={styles.selectionHeader}>
            <Text style={adminScreenStyles.cardTitle}>{tickedIds.length} selected</Text>
            <PillButton
              isDisabled={share.isBusy}
              onPress={() => setTickedIds(isEveryTicked ? [] : allBatchIds(batches))}
              style={adminScreenStyles.removeButton}
            >
              <Text style={adminScreenStyles.restoreLabel}>
                {isEveryTicked ? 'Deselect all' : 'Select all'}
              </Text>
            </PillButton>
          </View>
        )}
        {batches.length === 0 ? (
          <EmptyStateMessage
            illustration={
              <NoSurveysUploaded height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
            }
            title="No scans yet"
          />
        ) : (
          <Animated.View entering={enterAnimation(1)} style={adminScreenStyles.card}>
            {batches.map((batch, index) => (
              <View key={batch.id} style={index > 0 && DIVIDER}>
                <BatchRow
                  batch={batch}
                  isTicked={isSelecting ? tickedIds.includes(batch.id) : null}
                  onPress={() =>
                    isSelecting
                      ? setTickedIds(withToggledTick(tickedIds, batch.id))
                      : navigation.navigate('ScanLogBatch', {batchId: batch.id})
                  }
                />
              </View>
            ))}
          </Animated.View>
        )}
      </ScrollView>

      <ScanLogBar
        batches={batches}
        isSelecting={isSelecting}
        tickedIds={tickedIds}
        share={share}
        onSelect={select}
        onDelete={() => setQuestion(isSelecting ? 'delete' : 'clear')}
      />

      <ConfirmModal
        visible={question === 'clear'}
        title="Clear the scan log?"
        message="Every logged batch on this phone is removed."
        confirmText="Clear"
        onConfirm={clear}
        onCancel={() => setQuestion(null)}
      />
      <ConfirmModal
        visible={question === 'delete'}
        title={deleteQuestion ?? ''}
        message="Removed from this phone."
        confirmText="Delete"
        onConfirm={deleteTicked}
        onCancel={() => setQuestion(null)}
      />
    </View>
  );
}

type RowProps = {
  batch: LoggedBatch;
  /** Null while nothing is being selected. */
  isTicked: boolean | null;
  onPress: () => void;
};

const BatchRow = ({batch, isTicked, onPress}: RowProps) => (
  <CardRow
    accessibilityRole={isTicked === null ? 'button' : 'checkbox'}
    aria-checked={isTicked ?? undefined}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
  >
    {isTicked !== null && (
      <View style={[styles.tick, isTicked && styles.ticked]}>
        {isTicked && <Check size={CHECK_ICON_SIZE} strokeWidth={3} color={TEXT_PRIMARY} />}
      </View>
    )}
    <View style={styles.texts}>
      <Text style={styles.title}>{batchTitle(batch)}</Text>
      <Text style={styles.detail}>{batchSummary(batch)}</Text>
    </View>
    {isTicked === null && <ChevronRight size={TRASH_ICON_SIZE} color={TEXT_PRIMARY} />}
  </CardRow>
);
