import {Fence, Route, SatelliteDish, X} from 'lucide-react-native';
import {StyleSheet, Text} from 'react-native';
import Animated, {FadeOutLeft} from 'react-native-reanimated';
import type {EvacuationKind} from '../../building/routes/outdoorPaths';
import {ON_EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {SHOW_LIVE_POSITION} from '../settings/mapSettings';
import {ControlBadge} from './ControlBadge';
import {liveButtonIcon, liveButtonLabel} from './liveButton';
import {MapControl} from './MapControl';
import {
  CONTROL_COLUMN_LAYOUT,
  controlEnterAnimation,
  RECENTER_BUTTON_ENTER,
  RECENTER_BUTTON_EXIT,
} from './mapControlAnimations';
import {CORNER_COLUMN_GAP, PAGE_SIDE} from './mapControlLayout';
import {controlStyles, MAP_CONTROL_ICON_COLOR, MAP_CONTROL_ICON_SIZE} from './mapControlStyles';
import {LocationOffIndicator, OfflineIndicator} from './StatusIndicators';

type CornerButtonsProps = {
  bottom: number;
  isEmergency: boolean;
  /** Null while the route offers no other way out. */
  evacuationKind: EvacuationKind | null;
  isLocationOff: boolean;
  is3DView: boolean;
  isViewSwitchDisabled: boolean;
  isLivePositionOn: boolean;
  isLivePositionBusy: boolean;
  hasLivePositionError: boolean;
  onSwitchEvacuation: () => void;
  onLocationOffPress: () => void;
  onToggle3DView: () => void;
  onToggleLivePosition: () => void;
};

/** The column at the map's left edge: what is amiss, and what the map shows. */
export function CornerButtons({
  bottom,
  isEmergency,
  evacuationKind,
  isLocationOff,
  is3DView,
  isViewSwitchDisabled,
  isLivePositionOn,
  isLivePositionBusy,
  hasLivePositionError,
  onSwitchEvacuation,
  onLocationOffPress,
  onToggle3DView,
  onToggleLivePosition,
}: CornerButtonsProps) {
  const otherView = is3DView ? '2D' : '3D';
  const isLiveInEmergency = isLivePositionOn && isEmergency;
  const EvacuationIcon = evacuationKind === 'footbridge' ? Route : Fence;
  const LiveIcon = liveButtonIcon(isLivePositionBusy) === 'stop' ? X : SatelliteDish;

  return (
    <Animated.View
      exiting={FadeOutLeft}
      layout={CONTROL_COLUMN_LAYOUT}
      pointerEvents="box-none"
      style={[styles.column, {bottom}]}
    >
      <OfflineIndicator />
      {isLocationOff && <LocationOffIndicator onPress={onLocationOffPress} />}
      {evacuationKind && (
        <Animated.View
          entering={RECENTER_BUTTON_ENTER}
          exiting={RECENTER_BUTTON_EXIT}
          layout={CONTROL_COLUMN_LAYOUT}
        >
          <MapControl
            label={`Route by the ${evacuationKind}`}
            hint="Switches the evacuation route"
            onPress={onSwitchEvacuation}
            style={controlStyles.mapControlButtonEmergency}
          >
            <EvacuationIcon size={MAP_CONTROL_ICON_SIZE} color={ON_EMERGENCY_COLOR} />
          </MapControl>
        </Animated.View>
      )}
      <Animated.View entering={controlEnterAnimation(1)} layout={CONTROL_COLUMN_LAYOUT}>
        <MapControl
          label={`Switch to ${otherView}`}
          isDisabled={isViewSwitchDisabled}
          onPress={onToggle3DView}
        >
          <Text maxFontSizeMultiplier={1.6} style={controlStyles.mapControlLabel}>
            {otherView}
          </Text>
        </MapControl>
      </Animated.View>
      {SHOW_LIVE_POSITION && (
        <Animated.View entering={controlEnterAnimation(0)} layout={CONTROL_COLUMN_LAYOUT}>
          <MapControl
            label={liveButtonLabel(isLivePositionBusy)}
            isOn={isLivePositionOn}
            onPress={onToggleLivePosition}
            style={[
              isLivePositionOn && controlStyles.mapControlButtonActive,
              isLiveInEmergency && controlStyles.mapControlButtonEmergency,
            ]}
            badge={hasLivePositionError && <ControlBadge isError />}
          >
            <LiveIcon
              size={MAP_CONTROL_ICON_SIZE}
              color={isLiveInEmergency ? ON_EMERGENCY_COLOR : MAP_CONTROL_ICON_COLOR}
            />
          </MapControl>
        </Animated.View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  column: {position: 'absolute', left: PAGE_SIDE, gap: CORNER_COLUMN_GAP},
});
