import {Check, X} from 'lucide-react-native';
import {Pressable, StyleSheet, Text} from 'react-native';
import Animated, {FadeIn, FadeOut} from 'react-native-reanimated';
import {tapFeedback} from '../../base/preferences';
import {PillExit, usePillClosing} from '../../map/controls/banner/PillExit';
import {
  CONTROL_COLUMN_LAYOUT,
  RECENTER_BUTTON_ENTER,
  RECENTER_BUTTON_EXIT,
} from '../../map/controls/mapControlAnimations';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../ui/buttonEdge';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {CAPSULE_HEIGHT} from '../surveyLayout';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles} from '../surveyStyles';

const LABEL_FADE_MILLISECONDS = 140;

type Props = {
  /** With none, the bar closes. */
  newPointCount: number;
  /** Above the lower edge of the screen. */
  bottom: number;
  onAdd: () => void;
  onDiscard: () => void;
};

/** Adds or discards the points that were placed so far. */
export const PlacementBar = ({newPointCount, bottom, onAdd, onDiscard}: Props) => (
  <Animated.View pointerEvents="box-none" style={[look.bar, {bottom}]}>
    <PillExit>{newPointCount > 0 && <AddPill count={newPointCount} onAdd={onAdd} />}</PillExit>
    {newPointCount > 0 && (
      <Animated.View
        entering={RECENTER_BUTTON_ENTER}
        exiting={RECENTER_BUTTON_EXIT}
        layout={CONTROL_COLUMN_LAYOUT}
      >
        <PillButton label="Discard new points" onPress={onDiscard} style={look.discard}>
          <X size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
        </PillButton>
      </Animated.View>
    )}
  </Animated.View>
);

function AddPill({count, onAdd}: {count: number; onAdd: () => void}) {
  const {isLeaving, measurePill, placeStyle, pillStyle, contentStyle} = usePillClosing();
  const label = `Add ${count} ${count === 1 ? 'point' : 'points'}`;
  return (
    <Animated.View
      entering={RECENTER_BUTTON_ENTER}
      aria-hidden={isLeaving}
      pointerEvents={isLeaving ? 'none' : 'auto'}
      style={placeStyle}
    >
      <Animated.View
        layout={isLeaving ? undefined : CONTROL_COLUMN_LAYOUT}
        onLayout={measurePill}
        style={[look.pill, pillStyle]}
      >
        <Animated.View style={contentStyle}>
          <Animated.View
            // Each count fades in anew.
            key={label}
            entering={FadeIn.duration(LABEL_FADE_MILLISECONDS)}
            exiting={FadeOut.duration(LABEL_FADE_MILLISECONDS)}
            style={look.content}
          >
            <Check size={ICON_SIZE} strokeWidth={ICON_STROKE_WIDTH} color={TEXT_PRIMARY} />
            <Text numberOfLines={1} style={surveyStyles.primaryLabel}>
              {label}
            </Text>
          </Animated.View>
        </Animated.View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          onPress={() => {
            tapFeedback();
            onAdd();
          }}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </Animated.View>
  );
}

const look = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 8,
  },
  pill: {
    height: CAPSULE_HEIGHT,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 24,
    borderRadius: CAPSULE_HEIGHT / 2,
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: BRAND_YELLOW,
    overflow: 'hidden',
  },
  content: {flexDirection: 'row', alignItems: 'center', gap: 8},
  discard: {width: CAPSULE_HEIGHT, height: CAPSULE_HEIGHT, backgroundColor: WHITE},
});
