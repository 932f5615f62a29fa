import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet, View} from 'react-native';
import {AssistantMark} from './AssistantMark';

const LOGO_SIZE = 40;
export const HEADER_HEIGHT = LOGO_SIZE + 18;
const FADE_HEIGHT = 72;

const white = (opacity: number) => `rgba(255, 255, 255, ${opacity})`;
const FADE_COLORS = [
  white(1),
  white(1),
  white(0.92),
  white(0.72),
  white(0.45),
  white(0.2),
  white(0.05),
  white(0),
] as const;
const FADE_LOCATIONS = [0, 0.3, 0.4, 0.5, 0.62, 0.75, 0.88, 1] as const;

/** The assistant's logo; the chat scrolls up under its white fade. */
export const AssistantHeader = () => (
  <View style={styles.header}>
    <LinearGradient colors={FADE_COLORS} locations={FADE_LOCATIONS} style={styles.fade} />
    <View accessible accessibilityRole="header" accessibilityLabel="Assistant">
      <AssistantMark size={LOGO_SIZE} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: {zIndex: 1, height: HEADER_HEIGHT, alignItems: 'center', pointerEvents: 'none'},
  fade: {position: 'absolute', top: 0, left: 0, right: 0, height: HEADER_HEIGHT + FADE_HEIGHT},
});
