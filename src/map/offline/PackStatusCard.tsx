/*
 * Sums up the stored outdoor map in three rows: status, size and area. A spinner stands in for all
 * of them while the status is being read.
 */
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {type CampusPackStatus, isPackComplete} from './campusPack';
import {downloadProgressText} from './offlineMapTexts';

/**
 * A null `status` means that nothing is stored; the size is then a dash.
 */
type Props = {status: CampusPackStatus | null; isLoading: boolean; isDownloading: boolean};

/**
 * A running download goes before the stored status, so a part of 60 percent reads "Downloading"
 * and not "Incomplete".
 */
export const PackStatusCard = ({status, isLoading, isDownloading}: Props) => (
  <View style={styles.card}>
    {isLoading ? (
      <ActivityIndicator color={BRAND_YELLOW} accessibilityLabel="Loading" />
    ) : (
      <>
        <InfoRow label="Status" value={isDownloading ? 'Downloading' : statusText(status)} />
        <InfoRow label="Size" value={status ? downloadProgressText(status.megabytes) : '—'} />
        <InfoRow label="Area" value="KVU Main Campus" />
      </>
    )}
  </View>
);

/**
 * Null gives "Not downloaded", 60 percent "Incomplete" and 100 percent "Downloaded".
 */
function statusText(status: CampusPackStatus | null) {
  if (!status) return 'Not downloaded';
  return isPackComplete(status) ? 'Downloaded' : 'Incomplete';
}

/**
 * `accessible` joins label and value into one element for screen readers. A value too long for the
 * line wraps below its label.
 */
const InfoRow = ({label, value}: {label: string; value: string}) => (
  <View accessible style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    // As high as its three rows, so that nothing below jumps when they arrive.
    minHeight: 124,
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16},
  label: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
  value: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
