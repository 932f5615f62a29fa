import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {
  CONTROL_COLUMN_GAP,
  CONTROL_COLUMN_SIDE,
  MAP_CONTROL_SIZE,
} from '../../../map/controls/mapControlStyles';
import {getAboveTabBarBottom} from '../../../ui/tab-bar/tabBarGeometry';
import {useNow} from '../../kit/useNow';
import {useAlertLoading} from '../data/useAlertLoading';
import {LiveAlertsNote} from '../list/LiveAlertsNote';

/** A map without pins must not look like a calm building while nobody knows. */
export function AdminMapStatus() {
  const {bottom} = useSafeAreaInsets();
  const loading = useAlertLoading(useNow());
  return (
    <View style={[styles.place, {bottom: getAboveTabBarBottom(bottom)}]}>
      <LiveAlertsNote loading={loading} />
    </View>
  );
}

const BESIDE_CONTROLS = CONTROL_COLUMN_SIDE + MAP_CONTROL_SIZE + CONTROL_COLUMN_GAP;

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: BESIDE_CONTROLS,
    right: BESIDE_CONTROLS,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
