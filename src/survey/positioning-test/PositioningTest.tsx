/*
 * Puts the positioning test's screen together from one model: the map, the column of controls, the
 * lower part and a confirm dialog. The parts don't talk to each other; they call `tester` and
 * redraw from the `screen` state that comes back through the model.
 */
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {SurveyorScreen} from '../SurveyorScreen';
import {useKept} from '../useKept';
import {questionTexts} from './positioningTestState';
import {TestBottom} from './TestBottom';
import {TestControls} from './TestControls';
import {TestMap} from './TestMap';
import {usePositioningTest} from './usePositioningTest';

const MODES = [
  {value: 'points', label: 'Points'},
  {value: 'test', label: 'Test'},
] as const;

/** Measures how far off people are placed, at spots where the phone truly stands. */
export function PositioningTest() {
  // Called once here and handed down, so that all parts work on the same state.
  const model = usePositioningTest();
  const {tester, screen, floorId, selectedRow} = model;
  const question = useKept(
    screen.question && questionTexts(screen.question, screen, floorId, selectedRow),
  );
  // The dialog is open exactly while `screen.question` isn't null, whatever texts are at hand; an
  // empty title covers the time before the first question.
  return (
    <>
      <SurveyorScreen
        modes={MODES}
        mode={screen.mode}
        onChangeMode={tester.showMode}
        level={screen.level}
        onSelectFloor={tester.showLevel}
        onRecenter={tester.recenter}
        isGridShown={screen.isGridShown}
        read={model.read}
        isPreparing={model.radioMap === null}
        map={onReady => <TestMap model={model} onReady={onReady} />}
      >
        <TestControls model={model} />
        <TestBottom model={model} />
      </SurveyorScreen>
      <ConfirmModal
        visible={screen.question !== null}
        title={question?.title ?? ''}
        message={question?.message}
        confirmText={question?.confirmText}
        onConfirm={tester.confirm}
        onCancel={tester.cancel}
      />
    </>
  );
}
