import {Crosshair} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {FLOORS} from '../../building/floors';
import {URGENCY_BADGES, type Urgency} from '../../emergency/alerts/urgencies';
import {BADGE_OUTSET, ControlScroller} from '../../map/controls/ControlScroller';
import {MapControl} from '../../map/controls/MapControl';
import {floorEnterAnimation} from '../../map/controls/mapControlAnimations';
import {
  CONTROL_COLUMN_GAP,
  CONTROL_COLUMN_SIDE,
  controlStyles,
  MAP_CONTROL_ICON_COLOR,
  MAP_CONTROL_ICON_SIZE,
} from '../../map/controls/mapControlStyles';
import {FONT_FAMILY, FONT_SIZE_CAPTION} from '../../ui/typography';

/** The open alerts of one floor. */
export type FloorAlertSummary = {count: number; highestUrgency: Urgency};

/** By level as text. A floor without an open alert has no entry. */
export type FloorSummaries = Readonly<Record<string, FloorAlertSummary>>;

type Props = {
  selectedLevel: number;
  summaries: FloorSummaries;
  /** Also for the selected floor. The button has given the tap feedback. */
  onSelectFloor: (level: number) => void;
  onRecenter: () => void;
  /** From the top of the map. */
  top: number;
  /** Kept free below, where a short screen would otherwise put buttons under something else. */
  bottom?: number;
};

/** The floors at a map's right edge, each with its open alerts, and the way back to the building. */
export const FloorSelector = ({
  selectedLevel,
  summaries,
  onSelectFloor,
  onRecenter,
  top,
  bottom = CONTROL_COLUMN_SIDE,
}: Props) => (
  <View style={[styles.column, {top: top - BADGE_OUTSET, bottom}]}>
    <ControlScroller>
      {FLOORS.map(({level}, index) => (
        <Animated.View key={level} entering={floorEnterAnimation(index)}>
          <FloorButton
            level={level}
            isSelected={level === selectedLevel}
            summary={summaries[level]}
            onPress={() => onSelectFloor(level)}
          />
        </Animated.View>
      ))}
    </ControlScroller>
    <Animated.View entering={floorEnterAnimation(FLOORS.length)} style={styles.recenter}>
      <MapControl
        label="Recenter"
        onPress={onRecenter}
        style={controlStyles.mapControlButtonActive}
      >
        <Crosshair size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
      </MapControl>
    </Animated.View>
  </View>
);

type FloorButtonProps = {
  level: number;
  isSelected: boolean;
  summary: FloorAlertSummary | undefined;
  onPress: () => void;
};

const FloorButton = ({level, isSelected, summary, onPress}: FloorButtonProps) => (
  <MapControl
    label={floorLabel(level, summary)}
    isSelected={isSelected}
    onPress={onPress}
    style={isSelected && controlStyles.mapControlButtonActive}
    badge={summary && <AlertCount {...summary} />}
  >
    <Text
      maxFontSizeMultiplier={1.6}
      style={[controlStyles.mapControlLabel, !isSelected && styles.otherLevel]}
    >
      {level}
    </Text>
  </MapControl>
);

function floorLabel(level: number, summary: FloorAlertSummary | undefined) {
  if (!summary) return `Floor ${level}`;
  return `Floor ${level}, ${summary.count} open ${summary.count === 1 ? 'alert' : 'alerts'}`;
}

function AlertCount({count, highestUrgency}: FloorAlertSummary) {
  const {backgroundColor, textColor} = URGENCY_BADGES[highestUrgency];
  return (
    <View aria-hidden style={[styles.badge, {backgroundColor}]}>
      <Text maxFontSizeMultiplier={1.2} style={[styles.badgeText, {color: textColor}]}>
        {count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    right: CONTROL_COLUMN_SIDE - BADGE_OUTSET,
    pointerEvents: 'box-none',
  },
  recenter: {margin: BADGE_OUTSET, marginTop: CONTROL_COLUMN_GAP - BADGE_OUTSET},
  otherLevel: {fontWeight: '600'},
  badge: {
    position: 'absolute',
    top: -BADGE_OUTSET,
    right: -BADGE_OUTSET,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 9,
    pointerEvents: 'none',
  },
  badgeText: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_CAPTION, fontWeight: '700'},
});
