import {ActivityIndicator, Text, View} from 'react-native';
import type {ScanCleanup} from '../../positioning/scans/liveScanCleanup';
import {LiveRegion} from '../../ui/LiveRegion';
import {BRAND_YELLOW, styles} from '../../ui/rows/settingRowsStyles';
import {heardCount, isKeptTooFew, keptCount, type SheetScan, sheetMessage} from './sheetScan';

type Props = {scan: SheetScan | null; cleanup: ScanCleanup; isWaitingForScan: boolean};

/** What the latest scan heard, and what a cleanup would keep of it. */
export function ScanPreview({scan, cleanup, isWaitingForScan}: Props) {
  const kept = keptCount(scan, cleanup);
  const message = sheetMessage(scan, kept);
  return (
    <>
      <View style={styles.rowHeading}>
        <Text style={styles.rowLabel}>APs heard</Text>
        <Text style={styles.rowValue}>{heardCount(scan) ?? '–'}</Text>
      </View>
      <View style={styles.rowHeading}>
        <Text style={styles.rowLabel}>APs kept</Text>
        {isWaitingForScan && (
          <ActivityIndicator
            accessibilityLabel="Waiting for a scan"
            size="small"
            color={BRAND_YELLOW}
          />
        )}
        <Text style={[styles.rowValue, isKeptTooFew(kept) && styles.rowValueTooFew]}>
          {kept ?? '–'}
        </Text>
      </View>
      <LiveRegion>{message !== null && <Text style={styles.message}>{message}</Text>}</LiveRegion>
    </>
  );
}
