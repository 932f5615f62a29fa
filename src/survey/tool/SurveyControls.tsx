import {Grid3x3, Info, List, Plus, Users} from 'lucide-react-native';
import {MapControl} from '../../map/controls/MapControl';
import {
  controlStyles,
  MAP_CONTROL_ICON_COLOR,
  MAP_CONTROL_ICON_SIZE,
} from '../../map/controls/mapControlStyles';
import {ColumnSwitch, ControlColumn, PracticeFloorSwitch} from '../controls/ControlColumn';
import {CountBadge} from '../sheets/sheetParts';
import type {SurveyToolModel} from './useSurveyTool';

type Props = {model: SurveyToolModel; heardCount: number};

/** The column at the map's left edge. */
export function SurveyControls({model, heardCount}: Props) {
  const {tool, screen, batch} = model;
  return (
    <ControlColumn>
      <ColumnSwitch
        icon={Info}
        label="Legend"
        isOn={screen.isLegendOpen}
        onPress={tool.toggleLegend}
      />
      <ColumnSwitch
        icon={Grid3x3}
        label="Grid"
        isOn={screen.isGridShown}
        onPress={() => tool.show({isGridShown: !screen.isGridShown})}
      />
      <MapControl
        label="Other phones"
        onPress={() => tool.show({isOtherPhonesOpen: true})}
        style={screen.isOtherPhonesOpen && controlStyles.mapControlButtonActive}
      >
        <Users size={MAP_CONTROL_ICON_SIZE} color={MAP_CONTROL_ICON_COLOR} />
      </MapControl>
      <ColumnSwitch
        icon={List}
        label={`Access points, ${heardCount}`}
        isOn={screen.accessPointSheet === 'live'}
        onPress={tool.toggleLiveList}
        badge={<CountBadge count={heardCount} />}
      />
      {screen.mode === 'survey' && (
        <ColumnSwitch
          icon={Plus}
          label="Add points"
          isOn={screen.isPlacing}
          isDisabled={batch.isScanning}
          onPress={tool.togglePlacing}
        />
      )}
      <PracticeFloorSwitch
        level={screen.level}
        isDisabled={batch.isScanning}
        onPress={tool.togglePracticeFloor}
      />
    </ControlColumn>
  );
}
