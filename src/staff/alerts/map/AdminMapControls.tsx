import {ChevronDown, ChevronUp, EyeOff, Layers, type LucideIcon, Type} from 'lucide-react-native';
import {StyleSheet, Text, useWindowDimensions, View} from 'react-native';
import Animated, {FadeOutLeft} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {BADGE_OUTSET, ControlScroller} from '../../../map/controls/ControlScroller';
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
import {getAboveTabBarBottom, TAB_BAR_MAX_WIDTH} from '../../../ui/tab-bar/tabBarGeometry';
import {FloorSelector} from '../../kit/FloorSelector';
import {useAdminAlertData} from '../data/useAdminAlertData';
import type {AdminMapControl} from './adminMapControl';
import {useAdminMapSettings} from './adminMapSettings';
import {getAlertCountsByFloor} from './alertPins';

const SLOT_HEIGHT = MAP_CONTROL_SIZE + CONTROL_COLUMN_GAP;
/** Below the compass. */
const FLOOR_COLUMN_TOP = CONTROL_COLUMN_TOP + SLOT_HEIGHT;

type Props = {map: AdminMapControl};

/** What the map shows, and from where. */
export function AdminMapControls({map}: Props) {
  const areControlsHidden = useStore(map.store, state => state.areControlsHidden);
  const {is3DView} = useAdminMapSettings();
  const bottom = useColumnBottom();
  const viewControlCount = is3DView ? 5 : 4;
  return (
    <>
      <View style={[styles.column, {bottom}]}>
        <ControlScroller isPassable={areControlsHidden}>
          {/* The button that hides the others keeps its place when they go. */}
          <View
            style={[styles.slots, {height: viewControlCount * SLOT_HEIGHT - CONTROL_COLUMN_GAP}]}
          >
            {!areControlsHidden && <ViewControls map={map} />}
          </View>
          <HideControlsButton map={map} />
          <View style={[styles.slots, {height: MAP_CONTROL_SIZE}]}>
            {!areControlsHidden && <PlacesControl />}
          </View>
        </ControlScroller>
      </View>
      {!areControlsHidden && <Floors map={map} bottom={bottom} />}
    </>
  );
}

/** Above the tab bar, or beside it in a wide window. */
function useColumnBottom() {
  const {width} = useWindowDimensions();
  const {bottom} = useSafeAreaInsets();
  const besideBar = (width - TAB_BAR_MAX_WIDTH) / 2;
  return besideBar < CONTROL_COLUMN_SIDE + SLOT_HEIGHT
    ? getAboveTabBarBottom(bottom)
    : bottom + CONTROL_COLUMN_SIDE;
}

const Floors = ({map, bottom}: Props & {bottom: number}) => (
  <FloorSelector
    selectedLevel={useStore(map.store, state => state.selectedLevel)}
    summaries={getAlertCountsByFloor(useAdminAlertData())}
    onSelectFloor={map.selectFloor}
    onRecenter={map.recenter}
    top={FLOOR_COLUMN_TOP}
    bottom={bottom}
  />
);

function ViewControls({map}: Props) {
  const settings = useAdminMapSettings();
  const {is3DView, areNamesFlat, isOtherFloorsHidden} = settings;
  const otherView = is3DView ? '2D' : '3D';
  return (
    <Animated.View exiting={FadeOutLeft} style={styles.viewControls}>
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
    </Animated.View>
  );
}

function HideControlsButton({map}: Props) {
  const areControlsHidden = useStore(map.store, state => state.areControlsHidden);
  return (
    <Animated.View entering={controlEnterAnimation(6)} layout={CONTROL_COLUMN_LAYOUT}>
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

function PlacesControl() {
  const {poiFilter, setPoiFilter} = useAdminMapSettings();
  const isFilterAll = poiFilter === 'All';
  return (
    <Animated.View
      entering={controlEnterAnimation(4)}
      exiting={FadeOutLeft}
      layout={CONTROL_COLUMN_LAYOUT}
    >
      <MapControl
        label={isFilterAll ? 'Show essential places only' : 'Show all places'}
        onPress={() => setPoiFilter(isFilterAll ? 'Essential' : 'All')}
        style={isFilterAll && controlStyles.mapControlButtonActive}
      >
        <ControlText text={isFilterAll ? 'All' : 'Ess'} />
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
    top: CONTROL_COLUMN_TOP - BADGE_OUTSET,
    left: CONTROL_COLUMN_SIDE - BADGE_OUTSET,
    pointerEvents: 'box-none',
  },
  slots: {pointerEvents: 'box-none'},
  viewControls: {gap: CONTROL_COLUMN_GAP},
});
