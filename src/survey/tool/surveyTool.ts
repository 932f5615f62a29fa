/*
 * Turns each press on a survey screen into a change of one state store, a batch of scans, or a
 * question that waits for an answer. Presses read the state of that moment through now and write
 * it through show. What needs a yes first sets question, and confirming it runs the matching entry
 * of answers. The scan engine keeps its own store; while it scans, presses leave level,
 * orientation and placing as they are. Saved records that change raise revision, which tells
 * readers to load the survey again. A tool that is done with must be closed.
 */
import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {tapFeedback} from '../../base/preferences';
import {storage, surveyRecords} from '../../base/stores';
import type {Position} from '../../building/geometry';
import {toast} from '../../platform/system/toast';
import {
  PRACTICE_LEVEL,
  radioMapFloor,
  radioMapFloorDetails,
} from '../../positioning/radio-map/radioMapFloor';
import {
  addReferencePoint,
  deleteReferencePoint,
  getReferencePoints,
  moveReferencePoint,
} from '../../positioning/recordings/referencePoints';
import {hasBatch} from '../../positioning/recordings/surveyBatches';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {clearSession} from '../../positioning/recordings/surveySession';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {createScanBatchEngine} from '../scanning/scanBatch';
import {placedSpot} from '../surveyGrid';
import {createSurveyorPresses, steadyPress} from '../surveyorPresses';
import {
  bottomOf,
  initialSurveyState,
  NOT_PLACING,
  type SurveyMode,
  type SurveyToolState,
  withoutPoint,
} from './surveyToolState';

const TIPS_SEEN_KEY = 'survey.placementTipsSeen';
const SAVE_FAILED_TEXT = 'These scans could not be saved';

/** What the tool's rules ask of the screen around them. */
export type SurveySurroundings = {
  level: number;
  username: () => string | null;
  moveCameraHome: () => void;
  leaveScreen: () => void;
};

/** The rules of one survey screen: what each press leads to, as things stand at that moment. */
export function createSurveyTool(surroundings: SurveySurroundings, clock: Clock = deviceClock) {
  const screen = createStore(() => initialSurveyState(surroundings.level));
  const now = screen.getState;
  const show = (change: Partial<SurveyToolState>) => screen.setState(change);
  // answers is not initialised yet at this point, so it is wrapped in a function that looks it up
  // later; showLevel can be passed directly because function declarations are hoisted.
  const {presses, dataChanged, changeData, addNewSpots} = createSurveyorPresses({
    now,
    show,
    showLevel,
    answer: question => answers[question](),
  });

  const engine = createScanBatchEngine(() => toast.long(SAVE_FAILED_TEXT), clock);
  const ignoreRecords = surveyRecords.subscribe(dataChanged);
  const isScanning = () => engine.store.getState().isScanning;
  const scannedPointId = () => (isScanning() ? engine.store.getState().lastBatch.pointId : null);
  const floorId = () => radioMapFloorDetails(now().level).floorId;

  // Selection and new spots belong to one floor, so a change of level drops them; a running batch
  // refuses the change. Going from 21 to the practice floor keeps lastBuildingLevel at 21 for the
  // way back.
  function showLevel(level: number) {
    if (isScanning()) return;
    const lastBuildingLevel = level === PRACTICE_LEVEL ? now().lastBuildingLevel : level;
    show({...withoutPoint(now()), ...NOT_PLACING, level, lastBuildingLevel});
    surroundings.moveCameraHome();
  }

  function startBatch() {
    const {selectedPointId, orientation, level} = now();
    // Looked up among the stored points of the shown floor, so a batch gets the point's present
    // coordinates, and none starts when nothing is selected or the point is gone.
    const point = getReferencePoints(floorId()).find(({pointId}) => pointId === selectedPointId);
    if (!point) return;
    const {building} = radioMapFloorDetails(level);
    // Coordinates are longitude first. An empty user name, like null, is recorded as unknown.
    void engine.start({
      pointId: point.pointId,
      floorId: floorId(),
      building,
      orientation,
      deviceModel: DEVICE_MODEL,
      surveyedBy: surroundings.username() || 'unknown',
      longitude: point.coordinates[0],
      latitude: point.coordinates[1],
    });
  }

  const answers: Record<NonNullable<SurveyToolState['question']>, () => void | Promise<void>> = {
    add: () =>
      addNewSpots(
        spot => addReferencePoint(floorId(), spot),
        () => show(NOT_PLACING),
      ),
    move() {
      // Read before it is cleared, as the stored move needs its values after pendingMove is null.
      const move = now().pendingMove;
      show({pendingMove: null});
      return changeData(() => {
        if (move) moveReferencePoint(floorId(), move.pointId, move.coordinates);
      });
    },
    delete() {
      const pointId = now().selectedPointId;
      if (!pointId) return;
      // The batch goes first; otherwise it could still save scans for a point that no longer
      // exists.
      if (pointId === scannedPointId()) engine.drop();
      show(withoutPoint(now()));
      return changeData(() => deleteReferencePoint(floorId(), pointId));
    },
    'scan-again': startBatch,
    clear: () => changeData(() => clearSession(floorId())),
    leave() {
      engine.stop();
      surroundings.leaveScreen();
    },
  };

  return {
    ...presses,
    screen,
    batch: engine.store,
    close() {
      // Unsubscribes first, so records that change from here on no longer touch the screen's
      // state.
      ignoreRecords();
      engine.leave();
    },
    show,
    showLevel,
    recenter: surroundings.moveCameraHome,

    showMode(mode: SurveyMode) {
      show({
        mode,
        isSummaryOpen: false,
        ...NOT_PLACING,
        accessPointSheet: 'none',
        // Also when its sheet was closed meanwhile; null without a batch.
        selectedPointId: scannedPointId(),
      });
    },

    toggleLegend() {
      const isLegendOpen = !now().isLegendOpen;
      // They stand in the same place.
      show({isLegendOpen, ...(isLegendOpen && {areTipsShown: false})});
    },

    toggleLiveList() {
      const isOpen = now().accessPointSheet === 'live';
      show({accessPointSheet: isOpen ? 'none' : 'live', isLegendOpen: false});
    },

    togglePlacing() {
      if (isScanning()) return;
      if (now().isPlacing) show(NOT_PLACING);
      else {
        // A key never written counts as not seen, so the tips appear until closeTips stores true.
        const areTipsShown = storage.getBoolean(TIPS_SEEN_KEY) !== true;
        show({...withoutPoint(now()), isPlacing: true, isLegendOpen: false, areTipsShown});
      }
    },

    closeTips() {
      storage.set(TIPS_SEEN_KEY, true);
      show({areTipsShown: false});
    },

    pressMap() {
      // Spreading false adds nothing: during a batch only the legend closes and the point stays
      // selected.
      show({isLegendOpen: false, ...(!isScanning() && withoutPoint(now()))});
    },

    pressPoint(pointId: string) {
      if (isScanning() || now().isPlacing) return;
      tapFeedback();
      show({
        ...withoutPoint(now()),
        selectedPointId: pointId,
        isSummaryOpen: false,
        isLegendOpen: false,
        isScanSheetCollapsed: false,
      });
    },

    /** The marker of the selected point was dropped here. */
    dropPoint(at: Position) {
      const {selectedPointId, level, spacingMetres, isGridShown} = now();
      // A spot off the floor gives no result here and leads to no question. Otherwise the point
      // stays where it is stored until the move is confirmed.
      const spot = placedSpot(radioMapFloor(level), spacingMetres, at, isGridShown, false);
      if (selectedPointId && spot)
        show({pendingMove: {pointId: selectedPointId, coordinates: spot}, question: 'move'});
      // Drawn anew, the marker stands where it was.
      else dataChanged();
    },

    closeScanSheet() {
      show(isScanning() ? {isScanSheetCollapsed: true} : withoutPoint(now()));
    },

    /** A batch of the point goes on. */
    closePointSheet: () => show(withoutPoint(now())),

    expandScanSheet() {
      show({accessPointSheet: 'none', isScanSheetCollapsed: false});
    },

    rescanPoint() {
      // Set directly and not through showMode, which would drop the selected point when no batch
      // runs.
      show({mode: 'survey', isScanSheetCollapsed: false});
    },

    chooseOrientation(orientation: Orientation) {
      if (!isScanning()) show({orientation});
    },

    startOrStop: steadyPress(() => {
      // steadyPress passes over a second tap that follows too soon, so a double tap does not stop
      // the batch it just started. Confirming scan-again calls startBatch directly and is not
      // asked twice.
      const {selectedPointId, orientation} = now();
      if (isScanning()) engine.stop();
      else if (selectedPointId && hasBatch(selectedPointId, orientation))
        show({question: 'scan-again'});
      else startBatch();
    }, clock),

    /** False: nothing was left to close, so the screen may. */
    pressBack(): boolean {
      const state = now();
      if (state.accessPointSheet !== 'none') show({accessPointSheet: 'none'});
      else if (state.isLegendOpen) show({isLegendOpen: false});
      else if (state.isSummaryOpen) show({isSummaryOpen: false});
      else if (state.isPlacing) show(NOT_PLACING);
      else if (isScanning()) {
        // In survey mode the scan sheet first folds to its bar, and the next press asks. In
        // coverage mode the point sheet closes first; the capsule is then left, and the next press
        // asks.
        if (bottomOf(state) === 'scan') show({isScanSheetCollapsed: true});
        else if (bottomOf(state) === 'point') show(withoutPoint(state));
        else show({question: 'leave'});
      } else if (state.selectedPointId) show(withoutPoint(state));
      else return false;
      return true;
    },
  };
}
