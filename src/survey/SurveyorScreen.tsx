import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {MapLoadingCover} from '../map/controls/MapLoadingCover';
import {useMapLoading} from '../map/controls/useMapLoading';
import {useKeepAwake} from '../platform/system/keepAwake';
import {FloorSelector} from '../staff/kit/FloorSelector';
import {LoadError} from '../staff/kit/LoadError';
import {WHITE} from '../ui/colorTokens';
import {styles as loadingStyles} from '../ui/mapLoadingStyles';
import {ChoiceBar} from '../ui/rows/ChoiceBar';
import {GRID_CARD_HEIGHT} from './controls/GridControl';
import type {useSurveyRead} from './points/useSurveyRead';
import {CAPSULE_BOTTOM_GAP, CAPSULE_HEIGHT, FLOOR_COLUMN_TOP, STACK_GAP} from './surveyLayout';
import {useIsOpened} from './useIsOpened';

type Props<Mode extends string> = {
  modes: readonly {value: Mode; label: string}[];
  mode: Mode;
  onChangeMode: (mode: Mode) => void;
  level: number;
  onSelectFloor: (level: number) => void;
  onRecenter: () => void;
  /** Its card stands below the floors. */
  isGridShown: boolean;
  read: ReturnType<typeof useSurveyRead>;
  /** What else the screen can't do without. */
  isPreparing?: boolean;
  map: (onReady: () => void) => ReactNode;
  /** Over the map, once it is there. */
  children: ReactNode;
};

/** A map of one floor for surveyors, with its modes above. */
export function SurveyorScreen<Mode extends string>({isPreparing = false, ...props}: Props<Mode>) {
  useKeepAwake();
  const {isMapReady, setIsMapReady} = useMapLoading();
  const isMapMounted = useIsOpened();
  const {read} = props;
  const isReady = isMapReady && !isPreparing;
  return (
    <View style={styles.screen}>
      <View style={styles.modes}>
        <ChoiceBar
          label="Mode"
          choices={props.modes}
          selectedValue={props.mode}
          onSelect={props.onChangeMode}
        />
      </View>
      <View style={styles.mapArea}>
        {isMapMounted && props.map(() => setIsMapReady(true))}
        {isReady && (
          <>
            <FloorSelector
              selectedLevel={props.level}
              summaries={NO_ALERTS}
              onSelectFloor={props.onSelectFloor}
              onRecenter={props.onRecenter}
              top={FLOOR_COLUMN_TOP}
              bottom={
                CAPSULE_BOTTOM_GAP +
                CAPSULE_HEIGHT +
                STACK_GAP +
                (props.isGridShown ? GRID_CARD_HEIGHT + STACK_GAP : 0)
              }
            />
            {props.children}
          </>
        )}
        {!(isReady && read.isSurveyRead) &&
          (read.loadError === '' ? (
            <MapLoadingCover />
          ) : (
            <View style={loadingStyles.mapLoadingOverlay}>
              <LoadError text={read.loadError} onRetry={read.retry} />
            </View>
          ))}
      </View>
    </View>
  );
}

const NO_ALERTS = {};

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  modes: {paddingTop: 4, paddingBottom: 12, paddingHorizontal: 16},
  mapArea: {flex: 1, overflow: 'hidden'},
});
