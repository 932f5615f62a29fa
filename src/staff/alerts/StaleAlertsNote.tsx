import {CloudOff} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {clockTime} from '../../emergency/alerts/alertTexts';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../ui/typography';

/** Tells staff that what they see may have changed. */
export const StaleAlertsNote = ({since}: {since: number}) => (
  <View accessibilityRole="alert" style={styles.note}>
    <CloudOff size={18} color={ON_EMERGENCY_COLOR} />
    <Text style={styles.text}>
      Can't reach the server. Last updated {clockTime(new Date(since).toISOString())}.
    </Text>
  </View>
);

const styles = StyleSheet.create({
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: EMERGENCY_COLOR,
  },
  text: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: ON_EMERGENCY_COLOR,
  },
});
