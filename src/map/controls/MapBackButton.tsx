import {ChevronLeft} from 'lucide-react-native';
import {StyleSheet, View} from 'react-native';
import {MapControl} from './MapControl';
import {PAGE_SIDE} from './mapControlLayout';
import {MAP_CONTROL_ICON_COLOR} from './mapControlStyles';

const BACK_ICON_SIZE = 22;

export const MapBackButton = ({top, onPress}: {top: number; onPress: () => void}) => (
  <View style={[styles.place, {top}]}>
    <MapControl label="Back" onPress={onPress}>
      <ChevronLeft size={BACK_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
    </MapControl>
  </View>
);

const styles = StyleSheet.create({
  // One above the cover of a loading map, so that nobody is locked in.
  place: {position: 'absolute', left: PAGE_SIDE, elevation: 9},
});
