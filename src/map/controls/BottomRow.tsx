import {Crosshair, Settings} from 'lucide-react-native';
import {StyleSheet} from 'react-native';
import Animated, {FadeOutDown} from 'react-native-reanimated';
import {FLOORS} from '../../building/floors';
import {ControlBadge} from './ControlBadge';
import {FloorStrip} from './FloorStrip';
import {MapControl} from './MapControl';
import {
  CONTROL_COLUMN_LAYOUT,
  controlEnterAnimation,
  floorEnterAnimation,
} from './mapControlAnimations';
import {FLOOR_ROW_GAP, PAGE_SIDE} from './mapControlLayout';
import {MAP_CONTROL_ICON_COLOR, MAP_CONTROL_ICON_SIZE} from './mapControlStyles';

export type BottomRowProps = {
  /** Points above the screen's lower edge. */
  bottom: number;
  areControlsHidden: boolean;
  selectedLevel: number;
  /** Null while the user's dot is hidden. */
  userLevel: number | null;
  destinationLevel: number | null;
  isEmergency: boolean;
  isDrifted: boolean;
  onOpenMapOptions: () => void;
  onSelectFloor: (level: number) => void;
  onRecenter: () => void;
};

/** The row under the thumb: map options, the floors, and the way back to the user. */
export function BottomRow({
  bottom,
  areControlsHidden,
  selectedLevel,
  userLevel,
  destinationLevel,
  isEmergency,
  isDrifted,
  onOpenMapOptions,
  onSelectFloor,
  onRecenter,
}: BottomRowProps) {
  return (
    <Animated.View
      exiting={FadeOutDown}
      layout={CONTROL_COLUMN_LAYOUT}
      pointerEvents="box-none"
      style={[styles.row, {bottom}]}
    >
      <Animated.View entering={controlEnterAnimation(0)}>
        <MapControl label="Map options" onPress={onOpenMapOptions}>
          <Settings size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
        </MapControl>
      </Animated.View>
      {!areControlsHidden && (
        <>
          <FloorStrip
            selectedLevel={selectedLevel}
            userLevel={userLevel}
            destinationLevel={destinationLevel}
            isEmergency={isEmergency}
            onSelectFloor={onSelectFloor}
          />
          <Animated.View entering={floorEnterAnimation(FLOORS.length)}>
            <MapControl label="Recenter" onPress={onRecenter} badge={isDrifted && <ControlBadge />}>
              <Crosshair size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
            </MapControl>
          </Animated.View>
        </>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: PAGE_SIDE,
    right: PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: FLOOR_ROW_GAP,
  },
});
