import {PixelRatio, Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {URGENCY_BADGES} from '../../../emergency/alerts/urgencies';
import {DARK_CONTROL, DARK_TEXT_SECONDARY, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {
  DISPLAY_LETTER_SPACING,
  FONT_FAMILY,
  FONT_SIZE_CAPTION,
  FONT_SIZE_DISPLAY,
  FONT_SIZE_SECONDARY,
} from '../../../ui/typography';
import {
  bucketTotal,
  DASHBOARD_RANGES,
  type DashboardBucket,
  type DashboardRange,
  MAXIMUM_BAR_HEIGHT,
  pixelsPerAlert,
  stackedHeights,
} from './dashboardStats';
import {dashboardStyles} from './dashboardStyles';

type Props = {
  selectedRange: DashboardRange;
  onSelectRange: (range: DashboardRange) => void;
  buckets: readonly DashboardBucket[];
  totalCount: number;
  changeLabel: string;
};

/** The alerts of a range of time, column by column. */
export const HistoryCard = ({
  selectedRange,
  onSelectRange,
  buckets,
  totalCount,
  changeLabel,
}: Props) => (
  <View style={dashboardStyles.darkCard}>
    <View accessibilityRole="radiogroup" style={styles.ranges}>
      {DASHBOARD_RANGES.map(range => (
        <RangeButton
          key={range}
          range={range}
          isSelected={range === selectedRange}
          onPress={() => onSelectRange(range)}
        />
      ))}
    </View>
    <View style={styles.headline}>
      <Text style={styles.total}>{totalCount === 1 ? '1 alert' : `${totalCount} alerts`}</Text>
      <Text style={styles.change}>{changeLabel}</Text>
    </View>
    <Chart buckets={buckets} />
  </View>
);

type RangeButtonProps = {range: DashboardRange; isSelected: boolean; onPress: () => void};

const RangeButton = ({range, isSelected, onPress}: RangeButtonProps) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={isSelected}
    hitSlop={RANGES_PADDING}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={[styles.range, isSelected && styles.selectedRange]}
  >
    <Text
      numberOfLines={1}
      maxFontSizeMultiplier={1.3}
      style={[styles.rangeLabel, isSelected && styles.selectedRangeLabel]}
    >
      {range}
    </Text>
  </Pressable>
);

function Chart({buckets}: {buckets: readonly DashboardBucket[]}) {
  const scale = pixelsPerAlert(buckets);
  return (
    <View style={styles.chart}>
      {buckets.map((bucket, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place; labels come twice
        <View key={index} accessible accessibilityLabel={spoken(bucket)} style={styles.column}>
          <View style={styles.barArea}>
            <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.count}>
              {bucketTotal(bucket)}
            </Text>
            <Bar bucket={bucket} scale={scale} />
          </View>
          <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.columnLabel}>
            {bucket.label}
          </Text>
        </View>
      ))}
    </View>
  );
}

const spoken = (bucket: DashboardBucket) => `${bucket.label}: ${bucketTotal(bucket)}`;

const STACK = ['red', 'orange', 'yellow'] as const;

function Bar({bucket, scale}: {bucket: DashboardBucket; scale: number}) {
  const heights = stackedHeights(bucket, scale, PixelRatio.roundToNearestPixel);
  return (
    <View style={styles.bar}>
      {STACK.filter(urgency => bucket[urgency] > 0).map(urgency => (
        <View
          key={urgency}
          style={{height: heights[urgency], backgroundColor: URGENCY_BADGES[urgency].barColor}}
        />
      ))}
    </View>
  );
}

const RANGES_PADDING = 4;

/** Room for the tallest bar and the count above it. */
const CHART_HEIGHT = MAXIMUM_BAR_HEIGHT + 20;

const BAR_MARGIN = 5;

const text = {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION} as const;

const styles = StyleSheet.create({
  ranges: {
    flexDirection: 'row',
    padding: RANGES_PADDING,
    borderRadius: 999,
    backgroundColor: DARK_CONTROL,
  },
  range: {
    flex: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
  },
  selectedRange: {backgroundColor: WHITE},
  rangeLabel: {...text, fontSize: FONT_SIZE_SECONDARY, fontWeight: '600', color: WHITE},
  selectedRangeLabel: {color: TEXT_PRIMARY},
  headline: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 10},
  total: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_DISPLAY,
    fontWeight: '700',
    letterSpacing: DISPLAY_LETTER_SPACING,
    color: WHITE,
  },
  change: {...text, fontSize: FONT_SIZE_SECONDARY, color: DARK_TEXT_SECONDARY},
  // Each column takes its half of the gaps: twelve bars are narrower than three digits.
  chart: {flexDirection: 'row', marginHorizontal: -BAR_MARGIN},
  column: {flex: 1, gap: 6},
  barArea: {height: CHART_HEIGHT, justifyContent: 'flex-end', gap: 4},
  count: {...text, fontWeight: '600', textAlign: 'center', color: WHITE},
  bar: {marginHorizontal: BAR_MARGIN, borderRadius: 4, overflow: 'hidden'},
  columnLabel: {...text, textAlign: 'center', color: DARK_TEXT_SECONDARY},
});
