import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../ui/typography';

type Props = {label: string; isBusy: boolean; detail: string; onPress: () => void};

/** The one button of a scanner tab, and what it led to. */
export const ScanHeader = ({label, isBusy, detail, onPress}: Props) => (
  <View style={look.header}>
    <PillButton isBusy={isBusy} onPress={onPress} style={[look.button, isBusy && look.busy]}>
      <Text style={look.label}>{label}</Text>
    </PillButton>
    <Text style={[scannerStyles.detail, look.detail]}>{detail}</Text>
  </View>
);

const text = {fontFamily: FONT_FAMILY, color: TEXT_PRIMARY};

const look = StyleSheet.create({
  header: {gap: 8, padding: 16},
  button: {minHeight: 50, backgroundColor: BRAND_YELLOW},
  busy: {opacity: 0.5},
  label: {...text, fontSize: FONT_SIZE_BODY, fontWeight: '700'},
  detail: {textAlign: 'center'},
});

export const scannerStyles = StyleSheet.create({
  list: {gap: 8, paddingBottom: 24, paddingHorizontal: 16},
  card: {padding: 12, borderRadius: 12, backgroundColor: WHITE},
  name: {...text, fontSize: FONT_SIZE_BODY, fontWeight: '600'},
  detail: {...text, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  empty: {...text, padding: 24, color: SECONDARY_TEXT_COLOR, textAlign: 'center'},
  monospaced: {fontFamily: 'monospace', fontSize: 13, color: SECONDARY_TEXT_COLOR},
});
