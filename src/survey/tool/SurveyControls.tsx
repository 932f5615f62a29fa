import {Grid3x3, Info, List, Plus, Users} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {MapControl} from '../../map/controls/MapControl';
import {
  CONTROL_COLUMN_GAP,
  controlStyles,
  MAP_CONTROL_ICON_COLOR,
  MAP_CONTROL_ICON_SIZE,
} from '../../map/controls/mapControlStyles';
import {PRACTICE_LEVEL} from '../../positioning/radio-map/radioMapFloor';
import {CountBadge} from '../sheets/sheetParts';
import {CONTROL_SIDE, CONTROL_TOP} from '../surveyLayout';
import type {SurveyToolModel} from './useSurveyTool';

const ICON = {size: MAP_CONTROL_ICON_SIZE, color: MAP_CONTROL_ICON_COLOR};

type Props = {model: SurveyToolModel; heardCount: number};

/** The column at the map's left edge. */
export function SurveyControls({model, heardCount}: Props) {
  const {tool, screen, batch} = model;
  const isOnPracticeFloor = screen.level === PRACTICE_LEVEL;
  const look = (isOn: boolean) => ({isOn, style: isOn && controlStyles.mapControlButtonActive});
  return (
    <View style={styles.column}>
      <MapControl label="Legend" {...look(screen.isLegendOpen)} onPress={tool.toggleLegend}>
        <Info {...ICON} />
      </MapControl>
      <MapControl
        label="Grid"
        {...look(screen.isGridShown)}
        onPress={() => tool.show({isGridShown: !screen.isGridShown})}
      >
        <Grid3x3 {...ICON} />
      </MapControl>
      <MapControl
        label="Other phones"
        onPress={() => tool.show({isOtherPhonesOpen: true})}
        style={screen.isOtherPhonesOpen && controlStyles.mapControlButtonActive}
      >
        <Users {...ICON} />
      </MapControl>
      <MapControl
        label={`Access points, ${heardCount}`}
        {...look(screen.accessPointSheet === 'live')}
        onPress={tool.toggleLiveList}
        badge={<CountBadge count={heardCount} />}
      >
        <List {...ICON} />
      </MapControl>
      {screen.mode === 'survey' && (
        <MapControl
          label="Add points"
          {...look(screen.isPlacing)}
          isDisabled={batch.isScanning}
          onPress={tool.togglePlacing}
        >
          <Plus {...ICON} />
        </MapControl>
      )}
      <MapControl
        label="Practice floor"
        {...look(isOnPracticeFloor)}
        isDisabled={batch.isScanning}
        onPress={tool.togglePracticeFloor}
      >
        <Text maxFontSizeMultiplier={1.6} style={styles.letter}>
          P
        </Text>
      </MapControl>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: CONTROL_TOP,
    left: CONTROL_SIDE,
    gap: CONTROL_COLUMN_GAP,
    pointerEvents: 'box-none',
  },
  letter: {...StyleSheet.flatten(controlStyles.mapControlLabel), fontSize: 15, fontWeight: '600'},
});
