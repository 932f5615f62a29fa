import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {storage} from '../../base/stores';
import {MapLoadingCover} from '../../map/controls/MapLoadingCover';
import {useMapLoading} from '../../map/controls/useMapLoading';
import {useKeepAwake} from '../../platform/system/keepAwake';
import {CacheManager} from '../../positioning/scans/CacheManager';
import {FloorSelector} from '../../staff/kit/FloorSelector';
import {LoadError} from '../../staff/kit/LoadError';
import {WHITE} from '../../ui/colorTokens';
import {styles as loadingStyles} from '../../ui/mapLoadingStyles';
import {ChoiceBar} from '../../ui/rows/ChoiceBar';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {GRID_CARD_HEIGHT} from '../controls/GridControl';
import {LegendCard} from '../controls/LegendCard';
import {PlacementTipsCard} from '../controls/PlacementTips';
import {CAPSULE_BOTTOM_GAP, CAPSULE_HEIGHT, FLOOR_COLUMN_TOP, STACK_GAP} from '../surveyLayout';
import {OtherPhonesSheet} from '../uploads/OtherPhonesSheet';
import {useOtherPhones} from '../uploads/useOtherPhones';
import {useKept} from '../useKept';
import {SurveyBottom} from './SurveyBottom';
import {SurveyControls} from './SurveyControls';
import {SurveyMap} from './SurveyMap';
import {questionTexts} from './surveyToolState';
import {useSurveyTool} from './useSurveyTool';

const COLOURFUL_KEY = 'survey.coverageColourful';
/** The screen's own entrance runs smoother without a map coming up in it. */
const MAP_MOUNT_DELAY_MILLISECONDS = 600;

const MODES = [
  {value: 'coverage', label: 'Coverage'},
  {value: 'survey', label: 'Survey'},
] as const;

/** Records the Wi-Fi of one floor, point by point, and shows what is covered. */
export function SurveyTool() {
  useKeepAwake();
  const model = useSurveyTool();
  const {tool, screen, read, points} = model;
  const {isMapReady, setIsMapReady} = useMapLoading();
  const isMapMounted = useIsOpened();
  const [savedColourful, saveColourful] = storage.useBoolean(COLOURFUL_KEY);
  const isColourful = savedColourful !== false;
  // Read anew at every redraw, which each scan causes.
  const lastScan = CacheManager.getLastScan() ?? [];
  const otherPhones = useOtherPhones(
    model.details.floorId,
    screen.isOtherPhonesOpen,
    points.map(({coordinates}) => coordinates),
  );
  const question = useKept(screen.question && questionTexts(screen, model.selectedPoint));

  return (
    <View style={styles.screen}>
      <View style={styles.modes}>
        <ChoiceBar
          label="Mode"
          choices={MODES}
          selectedValue={screen.mode}
          onSelect={tool.showMode}
        />
      </View>
      <View style={styles.mapArea}>
        {isMapMounted && (
          <SurveyMap
            model={model}
            otherPhones={otherPhones}
            isColourful={isColourful}
            onReady={() => setIsMapReady(true)}
          />
        )}
        {isMapReady && (
          <>
            <SurveyControls model={model} heardCount={lastScan.length} />
            <FloorSelector
              selectedLevel={screen.level}
              summaries={NO_ALERTS}
              onSelectFloor={tool.showLevel}
              onRecenter={tool.recenter}
              top={FLOOR_COLUMN_TOP}
              bottom={
                CAPSULE_BOTTOM_GAP +
                CAPSULE_HEIGHT +
                STACK_GAP +
                (screen.isGridShown ? GRID_CARD_HEIGHT + STACK_GAP : 0)
              }
            />
            <SurveyBottom model={model} lastScan={lastScan} />
            {screen.isLegendOpen && (
              <LegendCard
                mode={screen.mode}
                publishedVersion={model.radioMap?.version ?? null}
                isColourful={isColourful}
                onChangeColourful={saveColourful}
              />
            )}
            {screen.areTipsShown && <PlacementTipsCard onClose={tool.closeTips} />}
          </>
        )}
        {!(isMapReady && read.isSurveyRead) &&
          (read.loadError === '' ? (
            <MapLoadingCover />
          ) : (
            <View style={loadingStyles.mapLoadingOverlay}>
              <LoadError text={read.loadError} onRetry={read.retry} />
            </View>
          ))}
      </View>
      <ConfirmModal
        visible={screen.question !== null}
        title={question?.title ?? ''}
        message={question?.message}
        confirmText={question?.confirmText}
        onConfirm={tool.confirm}
        onCancel={tool.cancel}
      />
      <OtherPhonesSheet
        visible={screen.isOtherPhonesOpen}
        rows={otherPhones.rows}
        loadState={otherPhones.loadState}
        hiddenDeviceModels={otherPhones.hiddenDeviceModels}
        onDownload={otherPhones.download}
        onToggleShown={otherPhones.showPhone}
        onRetry={otherPhones.retry}
        onClose={() => tool.show({isOtherPhonesOpen: false})}
      />
    </View>
  );
}

const NO_ALERTS = {};

function useIsOpened(): boolean {
  const [isOpened, setIsOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOpened(true), MAP_MOUNT_DELAY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
  return isOpened;
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  modes: {paddingTop: 4, paddingBottom: 12, paddingHorizontal: 16},
  mapArea: {flex: 1, overflow: 'hidden'},
});
