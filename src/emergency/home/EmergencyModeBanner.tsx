import {ChevronRight, TriangleAlert} from 'lucide-react-native';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../ui/typography';
import {EmergencyClockPill} from '../mode/EmergencyClockPill';

const BANNER_ICON_SIZE = 20;
const CHEVRON_SIZE = 20;
const BANNER_STROKE_WIDTH = 2.5;
const BANNER_ICON_COLOR = EMERGENCY_COLOR;
const BANNER_TEXT_COLOR = ON_EMERGENCY_COLOR;
const BANNER_RIPPLE_COLOR = '#FFFFFF22';

type Props = {clockText: string | null; onPress: () => void};

/** Stands on Home for as long as an emergency lasts, and leads to it. */
export const EmergencyModeBanner = ({clockText, onPress}: Props) => (
  <View style={styles.clip}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Emergency mode${clockText ? `, ${clockText}` : ''}. Tell us if you're safe`}
      android_ripple={{color: BANNER_RIPPLE_COLOR, foreground: true}}
      onPress={() => {
        tapFeedback();
        onPress();
      }}
      style={styles.banner}
    >
      <View style={styles.iconCircle}>
        <TriangleAlert
          size={BANNER_ICON_SIZE}
          strokeWidth={BANNER_STROKE_WIDTH}
          color={BANNER_ICON_COLOR}
        />
      </View>
      <Text numberOfLines={2} maxFontSizeMultiplier={1.4} style={styles.title}>
        Emergency mode
      </Text>
      {clockText !== null && <EmergencyClockPill clockText={clockText} />}
      <ChevronRight
        size={CHEVRON_SIZE}
        strokeWidth={BANNER_STROKE_WIDTH}
        color={BANNER_TEXT_COLOR}
      />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  clip: {borderRadius: 20, overflow: 'hidden'},
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 64,
    paddingHorizontal: 12,
    borderRadius: 20,
    backgroundColor: EMERGENCY_COLOR,
  },
  iconCircle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: ON_EMERGENCY_COLOR,
  },
  title: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: BANNER_TEXT_COLOR,
  },
});
