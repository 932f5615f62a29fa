import {useState} from 'react';
import {Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {DEFAULT_SCAN_CLEANUP, type ScanCleanup} from '../../positioning/scans/liveScanCleanup';
import {
  SIGNAL_CUTOFF_MAXIMUM,
  SIGNAL_CUTOFF_MINIMUM,
  SIGNAL_CUTOFF_STEP,
  STRONGEST_COUNT_MAXIMUM,
  STRONGEST_COUNT_MINIMUM,
  STRONGEST_COUNT_STEP,
} from '../../positioning/scans/scanCleanupSettings';
import {Reroute} from '../../ui/illustrations/Reroute';
import {PillButton} from '../../ui/PillButton';
import {PillLabel} from '../../ui/PillLabel';
import {SliderRow} from '../../ui/rows/SettingRows';
import {BRAND_YELLOW, styles as rows} from '../../ui/rows/settingRowsStyles';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SHEET_PADDING} from '../../ui/sheets/bottomSheetStyles';
import {ConfirmSheet} from '../../ui/sheets/ConfirmSheet';
import {CONFIRM_ILLUSTRATION_HEIGHT} from '../../ui/sheets/confirmSheetStyles';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../ui/sheets/SheetModal';
import {DotSettingsRows} from './DotSettingsRows';
import {DEFAULT_DOT_SETTINGS} from './dotSettings';
import {ScanPreview} from './ScanPreview';
import {confirmDetailFor, hasSettingsChanged} from './settingsConfirm';
import type {SheetScan} from './sheetScan';
import {useDotSettingsDraft} from './useDotSettingsDraft';

type Props = ScanCleanup & {
  /** Null before the first scan. */
  sheetScan: SheetScan | null;
  isScanningNow?: boolean;
  /** New settings were applied, and no live scan has come since. */
  isWaitingForScan: boolean;
  onScanNow?: () => void;
  /** Saves the changed cleanup and closes the sheet. */
  onApply: (cleanup: ScanCleanup) => void;
  onClose: () => void;
};

/** Tunes positioning on the latest scan. It is open while mounted, and saves only what is confirmed. */
export function PositioningSettingsSheet({
  signalCutoff,
  strongestCount,
  sheetScan,
  isScanningNow = false,
  isWaitingForScan,
  onScanNow,
  onApply,
  onClose,
}: Props) {
  const [draft, setDraft] = useState<ScanCleanup>({signalCutoff, strongestCount});
  const {draftDotSettings, setDraftDotSettings, isDotChanged, saveDotSettings} =
    useDotSettingsDraft();
  const [isConfirming, setIsConfirming] = useState(false);
  const isCleanupChanged = hasSettingsChanged({signalCutoff, strongestCount}, draft);
  const isConfirmDisabled = isScanningNow || !(isCleanupChanged || isDotChanged);

  const handleReset = () => {
    setDraft(DEFAULT_SCAN_CLEANUP);
    setDraftDotSettings(DEFAULT_DOT_SETTINGS);
  };

  const handleApply = () => {
    setIsConfirming(false);
    if (isDotChanged) saveDotSettings();
    if (isCleanupChanged) onApply(draft);
    else onClose();
  };

  return (
    <SheetModal onBack={onClose} label="Positioning">
      <BottomSheet>
        <SheetCloseButton onPress={onClose} />
        <Text accessibilityRole="header" style={rows.title}>
          Positioning
        </Text>
        <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
          <SliderRow
            label="Signal cutoff"
            value={draft.signalCutoff}
            unit=" dBm"
            minimum={SIGNAL_CUTOFF_MINIMUM}
            maximum={SIGNAL_CUTOFF_MAXIMUM}
            step={SIGNAL_CUTOFF_STEP}
            isDisabled={isScanningNow}
            onCommit={cutoff => setDraft({...draft, signalCutoff: cutoff})}
          />
          <SliderRow
            label="Strongest APs"
            value={draft.strongestCount}
            unit=""
            minimum={STRONGEST_COUNT_MINIMUM}
            maximum={STRONGEST_COUNT_MAXIMUM}
            step={STRONGEST_COUNT_STEP}
            isDisabled={isScanningNow}
            onCommit={count => setDraft({...draft, strongestCount: count})}
          />
          <ScanPreview scan={sheetScan} cleanup={draft} isWaitingForScan={isWaitingForScan} />
          {onScanNow && (
            <PillButton
              label="Scan now"
              isBusy={isScanningNow}
              onPress={onScanNow}
              style={rows.resetButton}
            >
              <PillLabel text="Scan now" style={rows.resetText} isBusy={isScanningNow} />
            </PillButton>
          )}
          <DotSettingsRows draft={draftDotSettings} onChange={setDraftDotSettings} />
        </ScrollView>
        <View style={rows.buttonRow}>
          <PillButton
            isDisabled={isScanningNow}
            onPress={handleReset}
            frameStyle={styles.half}
            style={[rows.resetButton, isScanningNow && rows.confirmButtonDisabled]}
          >
            <Text style={rows.resetText}>Reset</Text>
          </PillButton>
          <PillButton
            isDisabled={isConfirmDisabled}
            onPress={() => setIsConfirming(true)}
            frameStyle={styles.half}
            style={[rows.confirmButton, isConfirmDisabled && rows.confirmButtonDisabled]}
          >
            <Text style={rows.resetText}>Confirm</Text>
          </PillButton>
        </View>
      </BottomSheet>
      {/* Lies behind the sheet, but comes after it for keys and screen readers. */}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close positioning settings"
        onPress={onClose}
        style={styles.backdrop}
      />
      <ConfirmSheet
        visible={isConfirming}
        illustration={<Reroute height={CONFIRM_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
        title="Apply these settings?"
        detail={confirmDetailFor(isCleanupChanged, draft)}
        confirmText="Apply"
        onConfirm={handleApply}
        onCancel={() => setIsConfirming(false)}
      />
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, zIndex: -1},
  // The buttons below stay in sight on a small screen. As wide as the sheet, it doesn't clip the ends
  // of the sliders.
  scroller: {flexGrow: 0, flexShrink: 1, marginHorizontal: -SHEET_PADDING},
  scrolled: {gap: 10, paddingTop: 8, paddingHorizontal: SHEET_PADDING},
  half: {flexGrow: 1, flexBasis: 0},
});
