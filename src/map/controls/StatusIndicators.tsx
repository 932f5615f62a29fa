import {LocateOff, WifiOff} from 'lucide-react-native';
import {StyleSheet, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {isOffline} from '../../platform/network/isOffline';
import {useNetworkState} from '../../platform/network/reachability';
import {WHITE} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {CONTROL_COLUMN_LAYOUT, controlEnterAnimation} from './mapControlAnimations';

const INDICATOR_SIZE = 44;
const INDICATOR_ICON_SIZE = 20;
const INDICATOR_ICON_COLOR = WHITE;

export function OfflineIndicator() {
  if (!isOffline(useNetworkState())) return null;
  return (
    <Animated.View entering={controlEnterAnimation(0)} layout={CONTROL_COLUMN_LAYOUT}>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel="Offline"
        style={styles.indicator}
      >
        <WifiOff size={INDICATOR_ICON_SIZE} color={INDICATOR_ICON_COLOR} />
      </View>
    </Animated.View>
  );
}

export const LocationOffIndicator = ({onPress}: {onPress: () => void}) => (
  <Animated.View entering={controlEnterAnimation(0)} layout={CONTROL_COLUMN_LAYOUT}>
    <PillButton
      label="Location is off"
      rippleColor="#FFFFFF30"
      onPress={onPress}
      style={styles.indicator}
    >
      <LocateOff size={INDICATOR_ICON_SIZE} color={INDICATOR_ICON_COLOR} />
    </PillButton>
  </Animated.View>
);

const styles = StyleSheet.create({
  indicator: {
    width: INDICATOR_SIZE,
    height: INDICATOR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: INDICATOR_SIZE / 2,
    borderWidth: 0,
    backgroundColor: '#8B1E1E',
  },
});
