import {createStore} from 'zustand/vanilla';
import {type Clock, deviceClock} from '../../base/clock';
import {tapFeedback} from '../../base/preferences';
import type {Position} from '../../building/geometry';
import {DEFAULT_KNN_SETTINGS} from '../../positioning/radio-map/estimatePosition';
import type {IndexedRadioMap} from '../../positioning/radio-map/indexRadioMap';
import {
  PRACTICE_LEVEL,
  radioMapFloor,
  radioMapFloorDetails,
} from '../../positioning/radio-map/radioMapFloor';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {savedScanCleanup} from '../../positioning/scans/scanCleanupSettings';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {isOnFloor} from '../surveyGrid';
import {createSurveyorPresses, steadyPress} from '../surveyorPresses';
import {INITIAL_TEST_STATE, type PositioningTestState, type TestMode} from './positioningTestState';
import {addTestPoint, deleteTestPoint, getTestPoints, moveTestPoint} from './testPointsStore';
import {createTestReadings} from './testReadings';
import {hasDirectionReadings} from './testReadingsStore';

/** What the test's rules ask of the screen around them. */
export type TestSurroundings = {
  username: () => string | null;
  /** Null until it is loaded. */
  radioMap: () => IndexedRadioMap | null;
  moveCameraHome: () => void;
  /** Keeps the point in sight above the sheet that opens for it. */
  moveCameraTo: (point: Position) => void;
  leaveScreen: () => void;
};

const NOT_PLACING = {isPlacing: false, newSpots: []};

/** The rules of one test screen: what each press leads to, as things stand at that moment. */
export function createPositioningTest(surroundings: TestSurroundings, clock: Clock = deviceClock) {
  const screen = createStore(() => INITIAL_TEST_STATE);
  const now = screen.getState;
  const show = (change: Partial<PositioningTestState>) => screen.setState(change);
  const {presses, dataChanged, changeData, addNewSpots} = createSurveyorPresses({
    now,
    show,
    showLevel,
    answer: question => answers[question](),
  });

  const readings = createTestReadings(dataChanged, clock);
  const isScanning = () => readings.store.getState().isScanning;
  const floorId = () => radioMapFloorDetails(now().level).floorId;
  const selectedPoint = () =>
    getTestPoints(floorId()).find(({pointId}) => pointId === now().selectedPointId);

  function showLevel(level: number) {
    if (isScanning()) return;
    const lastBuildingLevel = level === PRACTICE_LEVEL ? now().lastBuildingLevel : level;
    show({selectedPointId: null, ...NOT_PLACING, level, lastBuildingLevel});
    surroundings.moveCameraHome();
  }

  function takeReadings() {
    const point = selectedPoint();
    const radioMap = surroundings.radioMap();
    if (!point || !radioMap) return;
    void readings.startDirection(
      {
        pointId: point.pointId,
        trueFloorId: floorId(),
        direction: now().direction,
        trueAt: point.coordinates,
        deviceModel: DEVICE_MODEL,
        recordedBy: surroundings.username() || 'unknown',
        settings: DEFAULT_KNN_SETTINGS,
        cleanup: savedScanCleanup(),
      },
      radioMap,
    );
  }

  function pickPoint(pointId: string) {
    if (now().isPlacing || isScanning()) return;
    show({selectedPointId: pointId});
    const point = selectedPoint();
    if (now().mode === 'points' || !point) return;
    show({isListOpen: false});
    surroundings.moveCameraTo(point.coordinates);
  }

  const answers: Record<
    NonNullable<PositioningTestState['question']>,
    () => void | Promise<void>
  > = {
    add: () =>
      addNewSpots(
        spot => addTestPoint(floorId(), spot),
        () => show(NOT_PLACING),
      ),
    move() {
      const move = now().pendingMove;
      show({pendingMove: null});
      return changeData(() => {
        if (move) moveTestPoint(floorId(), move.pointId, move.coordinates);
      });
    },
    delete() {
      const pointId = now().selectedPointId;
      show({selectedPointId: null});
      return changeData(async () => {
        if (pointId) await deleteTestPoint(floorId(), pointId);
      });
    },
    'test-again': takeReadings,
    leave() {
      readings.stopDirection();
      surroundings.leaveScreen();
    },
  };

  return {
    ...presses,
    screen,
    readings: readings.store,
    close: readings.stopDirection,
    show,
    showLevel,
    recenter: surroundings.moveCameraHome,
    pickPoint,

    showMode(mode: TestMode) {
      if (isScanning()) return;
      show({mode, selectedPointId: null, isListOpen: false, ...NOT_PLACING});
    },

    togglePlacing() {
      show(now().isPlacing ? NOT_PLACING : {isPlacing: true, selectedPointId: null});
    },

    pressMap() {
      if (now().mode === 'points' && !now().isPlacing) show({selectedPointId: null});
    },

    pressPoint(pointId: string) {
      if (now().isPlacing || isScanning()) return;
      tapFeedback();
      pickPoint(pointId);
    },

    /** The marker of the selected point was dropped here. */
    dropPoint(coordinates: Position) {
      const {selectedPointId, level} = now();
      if (selectedPointId && isOnFloor(radioMapFloor(level), coordinates))
        show({pendingMove: {pointId: selectedPointId, coordinates}, question: 'move'});
      // Drawn anew, the marker stands where it was.
      else dataChanged();
    },

    closeTestSheet: () => show({selectedPointId: null, isListOpen: true}),

    chooseDirection(direction: Orientation) {
      if (!isScanning()) show({direction});
    },

    startOrStop: steadyPress(() => {
      const {selectedPointId, direction} = now();
      if (isScanning()) readings.stopDirection();
      else if (selectedPointId && hasDirectionReadings(selectedPointId, direction))
        show({question: 'test-again'});
      else takeReadings();
    }, clock),

    /** False: nothing was left to close, so the screen may. */
    pressBack(): boolean {
      const {isPlacing, selectedPointId, isListOpen} = now();
      if (isScanning()) show({question: 'leave'});
      else if (isPlacing) show(NOT_PLACING);
      else if (selectedPointId) show({selectedPointId: null});
      else if (isListOpen) show({isListOpen: false});
      else return false;
      return true;
    },
  };
}
