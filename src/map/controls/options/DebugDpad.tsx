import {
  ChevronDown,
  ChevronLeft,
  ChevronRight,
  ChevronUp,
  type LucideIcon,
  WifiOff,
} from 'lucide-react-native';
import {Pressable, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {MAP_CONTROL_ICON_COLOR} from '../mapControlStyles';
import {DPAD_ICON_SIZE, styles} from './debugOverlayStyles';

type DebugDpadProps = {
  isWeakWifiSimulated: boolean;
  /** Degrees clockwise from the top of the screen. */
  onStartWalking: (offsetDegrees: number) => void;
  onStopWalking: () => void;
  onToggleWeakWifi: () => void;
};

/** Walks the user's dot by hand, for as long as an arrow is held. */
export function DebugDpad({
  isWeakWifiSimulated,
  onStartWalking,
  onStopWalking,
  onToggleWeakWifi,
}: DebugDpadProps) {
  const arrow = (label: string, Icon: LucideIcon, offsetDegrees: number) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      // Without a press handler, taps too short to begin a press would be dropped.
      onPress={() => {}}
      onPressIn={() => onStartWalking(offsetDegrees)}
      onPressOut={onStopWalking}
      style={styles.dpadTouchArea}
    >
      <View style={styles.dpadButton}>
        <Icon size={DPAD_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
      </View>
    </Pressable>
  );

  return (
    <View pointerEvents="box-none" style={styles.dpad}>
      {arrow('Walk forward', ChevronUp, 0)}
      <View style={styles.dpadRow}>
        {arrow('Walk left', ChevronLeft, -90)}
        <Pressable
          accessibilityRole="switch"
          accessibilityLabel="Simulate weak Wi-Fi"
          aria-checked={isWeakWifiSimulated}
          onPress={() => {
            tapFeedback();
            onToggleWeakWifi();
          }}
          style={styles.dpadTouchArea}
        >
          <View style={[styles.dpadButton, isWeakWifiSimulated && styles.dpadButtonActive]}>
            <WifiOff size={DPAD_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
          </View>
        </Pressable>
        {arrow('Walk right', ChevronRight, 90)}
      </View>
      {arrow('Walk back', ChevronDown, 180)}
    </View>
  );
}
