import {storage} from '../../base/stores';
import {useLastScan} from '../../positioning/scans/CacheManager';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {LegendCard} from '../controls/LegendCard';
import {PlacementTipsCard} from '../controls/PlacementTips';
import {SurveyorScreen} from '../SurveyorScreen';
import {OtherPhonesSheet} from '../uploads/OtherPhonesSheet';
import {useOtherPhones} from '../uploads/useOtherPhones';
import {useKept} from '../useKept';
import {SurveyBottom} from './SurveyBottom';
import {SurveyControls} from './SurveyControls';
import {SurveyMap} from './SurveyMap';
import {questionTexts} from './surveyToolState';
import {useSurveyTool} from './useSurveyTool';

const COLOURFUL_KEY = 'survey.coverageColourful';

const MODES = [
  {value: 'coverage', label: 'Coverage'},
  {value: 'survey', label: 'Survey'},
] as const;

/** Records the Wi-Fi of one floor, point by point, and shows what is covered. */
export function SurveyTool() {
  const model = useSurveyTool();
  const {tool, screen, points} = model;
  const [savedColourful, saveColourful] = storage.useBoolean(COLOURFUL_KEY);
  const isColourful = savedColourful !== false;
  const lastScan = useLastScan();
  const otherPhones = useOtherPhones(
    model.details.floorId,
    screen.isOtherPhonesOpen,
    points.map(({coordinates}) => coordinates),
  );
  const question = useKept(screen.question && questionTexts(screen, model.selectedPoint));

  return (
    <>
      <SurveyorScreen
        modes={MODES}
        mode={screen.mode}
        onChangeMode={tool.showMode}
        level={screen.level}
        onSelectFloor={tool.showLevel}
        onRecenter={tool.recenter}
        isGridShown={screen.isGridShown}
        read={model.read}
        map={onReady => (
          <SurveyMap
            model={model}
            otherPhones={otherPhones}
            isColourful={isColourful}
            onReady={onReady}
          />
        )}
      >
        <SurveyControls model={model} heardCount={lastScan.length} />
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
      </SurveyorScreen>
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
    </>
  );
}
