import {StyleSheet, Text, View} from 'react-native';
import {BUTTON_EDGE_COLOR, BUTTON_EDGE_WIDTH} from '../../ui/buttonEdge';
import {SURFACE} from '../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../ui/typography';

/** How long the emergency has lasted. */
export const EmergencyClockPill = ({
  clockText,
  isOnWhite = false,
}: {
  clockText: string;
  isOnWhite?: boolean;
}) => (
  <View style={[styles.pill, isOnWhite && styles.pillOnWhite]}>
    <Text maxFontSizeMultiplier={1.4} style={styles.text}>
      {clockText}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 999,
    backgroundColor: ON_EMERGENCY_COLOR,
  },
  pillOnWhite: {
    borderWidth: BUTTON_EDGE_WIDTH,
    borderColor: BUTTON_EDGE_COLOR,
    backgroundColor: SURFACE,
  },
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    color: EMERGENCY_COLOR,
  },
});
