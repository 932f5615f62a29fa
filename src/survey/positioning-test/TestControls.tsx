/*
 * Offers the switches for adding points, the grid, the settings and the practice floor, each
 * showing its state from `screen` and changing it through `tester`.
 */
import {Grid3x3, Plus, SlidersHorizontal} from 'lucide-react-native';
import {ColumnSwitch, ControlColumn, PracticeFloorSwitch} from '../controls/ControlColumn';
import type {PositioningTestModel} from './usePositioningTest';

/** The column at the map's left edge. */
export const TestControls = ({
  model: {tester, screen, isScanning},
}: {
  /**
   * Adding points is offered only in points mode. The other switches are disabled during a scan,
   * so that floor, grid and settings can't be changed from here while readings come in.
   */
  model: PositioningTestModel;
}) => (
  <ControlColumn>
    {screen.mode === 'points' && (
      <ColumnSwitch
        icon={Plus}
        label="Add test points"
        isOn={screen.isPlacing}
        onPress={tester.togglePlacing}
      />
    )}
    <ColumnSwitch
      icon={Grid3x3}
      label="Grid"
      isOn={screen.isGridShown}
      isDisabled={isScanning}
      onPress={() => tester.show({isGridShown: !screen.isGridShown})}
    />
    <ColumnSwitch
      icon={SlidersHorizontal}
      label="Positioning settings"
      isOn={screen.isSettingsOpen}
      isDisabled={isScanning}
      onPress={() => tester.show({isSettingsOpen: !screen.isSettingsOpen})}
    />
    <PracticeFloorSwitch
      level={screen.level}
      isDisabled={isScanning}
      onPress={tester.togglePracticeFloor}
    />
  </ControlColumn>
);
