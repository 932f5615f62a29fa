import {ChevronUp, Play, Square} from 'lucide-react-native';
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native';
import Animated, {FadeInDown, FadeOutDown} from 'react-native-reanimated';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {BRAND_YELLOW, DARK_CARD, DARK_CONTROL, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {SCAN_BAR_HEIGHT} from '../surveyLayout';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';
import {ScanProgress} from './sheetParts';

type Props = {
  /** Above the lower edge of the screen. */
  bottom: number;
  pointNumber: number;
  orientation: Orientation;
  isScanning: boolean;
  scanCount: number;
  onStartStop: () => void;
  onExpand: () => void;
};

/** A running batch in one line, which leaves the map free. */
export function ScanBar({bottom, pointNumber, orientation, isScanning, scanCount, ...on}: Props) {
  const point = `P${String(pointNumber).padStart(3, '0')}`;
  const StartIcon = isScanning ? Square : Play;
  return (
    <Animated.View entering={FadeInDown} exiting={FadeOutDown} style={[look.bar, {bottom}]}>
      <View style={styles.countRow}>
        <Text style={styles.countValue}>{scanCount}</Text>
        <Text numberOfLines={2} style={[styles.countLabel, look.label]}>
          of {SCANS_PER_ORIENTATION} · {point} facing {orientation}
        </Text>
        {isScanning && <ActivityIndicator aria-hidden size="small" color={BRAND_YELLOW} />}
        <PillButton
          label={isScanning ? 'Stop scanning' : 'Start scanning'}
          onPress={on.onStartStop}
          style={look.start}
        >
          <StartIcon size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
        </PillButton>
        <PillButton label="Open scan panel" onPress={on.onExpand} style={look.expand}>
          <ChevronUp size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={WHITE} />
        </PillButton>
      </View>
      <ScanProgress scanCount={scanCount} />
    </Animated.View>
  );
}

const look = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 16,
    right: 16,
    minHeight: SCAN_BAR_HEIGHT,
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 26,
    backgroundColor: DARK_CARD,
    boxShadow: '0px 4px 16px rgba(0, 0, 0, 0.24)',
  },
  label: {flex: 1},
  start: {width: 40, height: 40, backgroundColor: BRAND_YELLOW},
  expand: {width: 40, height: 40, backgroundColor: DARK_CONTROL},
});
