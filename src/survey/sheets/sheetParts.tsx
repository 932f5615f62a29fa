import {List, Trash2} from 'lucide-react-native';
import {useEffect, useRef} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {BRAND_YELLOW, RED, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY} from '../../ui/typography';
import {SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles as styles} from '../surveyStyles';

const GLIDE_MILLISECONDS = 600;

export const SheetHeading = ({title, detail}: {title: string; detail?: string}) => (
  <View style={styles.heading}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {detail !== undefined && <Text style={styles.detail}>{detail}</Text>}
  </View>
);

/** In a sheet's top left corner, far from the button that closes it. */
export const SheetTrashButton = ({label, onPress}: {label: string; onPress: () => void}) => (
  <PillButton
    label={label}
    onPress={onPress}
    style={styles.smallRoundButton}
    frameStyle={styles.cornerButton}
  >
    <Trash2 size={ICON_SIZE} color={RED} />
  </PillButton>
);

export const DetailRow = ({label, value}: {label: string; value: string}) => (
  <View accessible style={styles.detailRow}>
    <Text style={styles.detailLabel}>{label}</Text>
    <Text style={styles.detailValue}>{value}</Text>
  </View>
);

export const Stat = ({value, label}: {value: string; label: string}) => (
  <View accessible style={styles.stat}>
    <Text style={styles.statValue}>{value}</Text>
    <Text style={styles.statLabel}>{label}</Text>
  </View>
);

/** How much of a direction is scanned; each new scan moves it on. */
export function ScanProgress({scanCount}: {scanCount: number}) {
  const share = scanCount / SCANS_PER_ORIENTATION;
  const shown = useSharedValue(share);
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) shown.set(withTiming(share, {duration: GLIDE_MILLISECONDS}));
    isFirst.current = false;
  }, [share, shown]);
  const fillStyle = useAnimatedStyle(() => ({width: `${100 * shown.get()}%`}));
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={SCANS_PER_ORIENTATION}
      aria-valuenow={scanCount}
      style={styles.progressTrack}
    >
      <Animated.View style={[styles.progressFill, fillStyle]} />
    </View>
  );
}

/** Opens a list of access points, and says how many there are. */
export const AccessPointButton = ({count, onPress}: {count: number; onPress: () => void}) => (
  <View>
    <PillButton label={`Access points, ${count}`} onPress={onPress} style={styles.roundButton}>
      <List size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
    </PillButton>
    <CountBadge count={count} />
  </View>
);

export const CountBadge = ({count}: {count: number}) => (
  <View aria-hidden style={badge.badge}>
    <Text maxFontSizeMultiplier={1.2} style={badge.count}>
      {count}
    </Text>
  </View>
);

const badge = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -4,
    right: -4,
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 10,
    borderWidth: 2,
    borderColor: WHITE,
    backgroundColor: BRAND_YELLOW,
    pointerEvents: 'none',
  },
  count: {fontFamily: FONT_FAMILY, fontSize: 11, fontWeight: '700', color: TEXT_PRIMARY},
});
