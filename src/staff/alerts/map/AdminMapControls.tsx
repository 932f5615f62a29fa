import {ChevronDown, ChevronUp, EyeOff, Layers, type LucideIcon, Type} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import Animated, {FadeOutLeft} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {MapControl} from '../../../map/controls/MapControl';
import {
  CONTROL_COLUMN_LAYOUT,
  controlEnterAnimation,
  RECENTER_BUTTON_ENTER,
  RECENTER_BUTTON_EXIT,
} from '../../../map/controls/mapControlAnimations';
import {
  CONTROL_COLUMN_GAP,
  CONTROL_COLUMN_SIDE,
  CONTROL_COLUMN_TOP,
  controlStyles,
  MAP_CONTROL_ICON_COLOR,
  MAP_CONTROL_ICON_SIZE,
  MAP_CONTROL_SIZE,
} from '../../../map/controls/mapControlStyles';
import {getAboveTabBarBottom} from '../../../ui/tab-bar/tabBarGeometry';
import {FloorSelector} from '../../kit/FloorSelector';
import {useAdminAlertData} from '../data/useAdminAlertData';
import type {AdminMapControl} from './adminMapControl';
import {useAdminMapSettings} from './adminMapSettings';
import {getAlertCountsByFloor} from './alertPins';

const SLOT_HEIGHT = MAP_CONTROL_SIZE + CONTROL_COLUMN_GAP;
/** Below the compass. */
const FLOOR_COLUMN_TOP = CONTROL_COLUMN_TOP + SLOT_HEIGHT;
/** Counted from the top of the column. The layers' button comes before it in 3D. */
const HIDE_CONTROLS_SLOT_2D = 4;
const HIDE_CONTROLS_SLOT_3D = 5;

type Props = {map: AdminMapControl};

export function AdminMapControls({map}: Props) {
  const areControlsHidden = useStore(map.store, state => state.areControlsHidden);
  return (
    <>
      {!areControlsHidden && <ViewControls map={map} />}
      {!areControlsHidden && <Floors map={map} />}
      <HideControlsButton map={map} />
    </>
  );
}

function Floors({map}: Props) {
  const {bottom} = useSafeAreaInsets();
  return (
    <FloorSelector
      selectedLevel={useStore(map.store, state => state.selectedLevel)}
      summaries={getAlertCountsByFloor(useAdminAlertData())}
      onSelectFloor={map.selectFloor}
      onRecenter={map.recenter}
      top={FLOOR_COLUMN_TOP}
      bottom={getAboveTabBarBottom(bottom)}
    />
  );
}

/** What the map shows, and from where. */
function ViewControls({map}: Props) {
  const settings = useAdminMapSettings();
  const {is3DView, areNamesFlat, isOtherFloorsHidden, poiFilter} = settings;
  const otherView = is3DView ? '2D' : '3D';
  const isFilterAll = poiFilter === 'All';
  return (
    <Animated.View exiting={FadeOutLeft} style={styles.column}>
      <Animated.View entering={controlEnterAnimation(0)}>
        <MapControl label={`Switch to ${otherView}`} onPress={map.switchView}>
          <ControlText text={otherView} />
        </MapControl>
      </Animated.View>
      <Animated.View entering={controlEnterAnimation(1)}>
        <MapControl label="Tilt up" onPress={map.tiltUp}>
          <ControlIcon icon={ChevronUp} />
        </MapControl>
      </Animated.View>
      <Animated.View entering={controlEnterAnimation(2)}>
        <MapControl label="Tilt down" onPress={map.tiltDown}>
          <ControlIcon icon={ChevronDown} />
        </MapControl>
      </Animated.View>
      <Animated.View entering={controlEnterAnimation(3)} layout={CONTROL_COLUMN_LAYOUT}>
        <MapControl
          label="Flat names"
          isOn={areNamesFlat}
          onPress={() => settings.setAreNamesFlat(!areNamesFlat)}
          style={areNamesFlat && controlStyles.mapControlButtonActive}
        >
          <ControlIcon icon={Type} />
        </MapControl>
      </Animated.View>
      {is3DView && (
        <Animated.View entering={RECENTER_BUTTON_ENTER} exiting={RECENTER_BUTTON_EXIT}>
          <MapControl
            label="Hide other floors"
            isOn={isOtherFloorsHidden}
            onPress={() => settings.setIsOtherFloorsHidden(!isOtherFloorsHidden)}
            style={isOtherFloorsHidden && controlStyles.mapControlButtonActive}
          >
            <ControlIcon icon={Layers} />
          </MapControl>
        </Animated.View>
      )}
      {/* Of the button that hides this column. */}
      <View style={styles.emptySlot} />
      <Animated.View entering={controlEnterAnimation(4)} layout={CONTROL_COLUMN_LAYOUT}>
        <MapControl
          label={isFilterAll ? 'Show essential places only' : 'Show all places'}
          onPress={() => settings.setPoiFilter(isFilterAll ? 'Essential' : 'All')}
          style={isFilterAll && controlStyles.mapControlButtonActive}
        >
          <ControlText text={isFilterAll ? 'All' : 'Ess'} />
        </MapControl>
      </Animated.View>
    </Animated.View>
  );
}

/** Stands alone, as it stays when the others go. */
function HideControlsButton({map}: Props) {
  const {is3DView} = useAdminMapSettings();
  const areControlsHidden = useStore(map.store, state => state.areControlsHidden);
  const slot = is3DView ? HIDE_CONTROLS_SLOT_3D : HIDE_CONTROLS_SLOT_2D;
  return (
    <Animated.View
      entering={controlEnterAnimation(HIDE_CONTROLS_SLOT_3D + 1)}
      layout={CONTROL_COLUMN_LAYOUT}
      style={[styles.hideControls, {top: CONTROL_COLUMN_TOP + slot * SLOT_HEIGHT}]}
    >
      <MapControl
        label="Hide controls"
        isOn={areControlsHidden}
        onPress={map.toggleControls}
        style={areControlsHidden && controlStyles.mapControlButtonActive}
      >
        <ControlIcon icon={EyeOff} />
      </MapControl>
    </Animated.View>
  );
}

const ControlIcon = ({icon: Icon}: {icon: LucideIcon}) => (
  <Icon size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
);

const ControlText = ({text}: {text: string}) => (
  <Text maxFontSizeMultiplier={1.6} style={controlStyles.mapControlLabel}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: CONTROL_COLUMN_TOP,
    left: CONTROL_COLUMN_SIDE,
    gap: CONTROL_COLUMN_GAP,
    pointerEvents: 'box-none',
  },
  emptySlot: {height: MAP_CONTROL_SIZE, pointerEvents: 'none'},
  hideControls: {position: 'absolute', left: CONTROL_COLUMN_SIDE},
});
