import type {Position} from '../../building/geometry';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {GRID_DEFAULT_SPACING} from '../surveyGrid';
import type {TestPointRow} from './testPointRows';
import {floorIdLabel} from './testPointTexts';
import {NO_RUN, type TestRun} from './testReadings';

const DEFAULT_TEST_LEVEL = 18;

/** Placing test points, or taking readings at them. */
export type TestMode = 'points' | 'test';
/** What waits for the surveyor's yes or no. */
export type TestQuestion = 'add' | 'move' | 'delete' | 'test-again' | 'leave';

/** What the positioning test shows, beside what is stored. It starts anew each time. */
export type PositioningTestState = {
  mode: TestMode;
  level: number;
  /** Where the way back from the practice floor leads. */
  lastBuildingLevel: number;
  selectedPointId: string | null;
  direction: Orientation;
  isListOpen: boolean;
  isPlacing: boolean;
  newSpots: Position[];
  pendingMove: {pointId: string; coordinates: Position} | null;
  isSettingsOpen: boolean;
  isGridShown: boolean;
  spacingMetres: number;
  question: TestQuestion | null;
  /** Rises with every change of points and readings, which are then read again. */
  revision: number;
};

export const INITIAL_TEST_STATE: PositioningTestState = {
  mode: 'points',
  level: DEFAULT_TEST_LEVEL,
  lastBuildingLevel: DEFAULT_TEST_LEVEL,
  selectedPointId: null,
  direction: 'N',
  isListOpen: false,
  isPlacing: false,
  newSpots: [],
  pendingMove: null,
  isSettingsOpen: false,
  isGridShown: false,
  spacingMetres: GRID_DEFAULT_SPACING,
  question: null,
  revision: 0,
};

/** The one thing that takes the lower part of the screen. */
export type TestBottom = 'settings' | 'edit-point' | 'placement' | 'test' | 'list' | 'capsule';

export function bottomOf(state: PositioningTestState): TestBottom {
  if (state.isSettingsOpen) return 'settings';
  if (state.mode === 'points') {
    if (state.selectedPointId !== null) return 'edit-point';
    return state.newSpots.length > 0 ? 'placement' : 'capsule';
  }
  if (state.selectedPointId !== null) return 'test';
  return state.isListOpen ? 'list' : 'capsule';
}

export function testHint({isPlacing}: PositioningTestState, pointCount: number): string {
  if (isPlacing) return 'Tap between the grey survey points';
  return pointCount > 0 ? 'Tap a test point to move or delete it' : 'Add test points with +';
}

/** The figures of a direction: those of its run, as long as no other was started. */
export function shownRun(
  lastRun: TestRun,
  pointId: string,
  direction: Orientation,
  isScanning: boolean,
): TestRun {
  const isShown = lastRun.pointId === pointId && lastRun.direction === direction;
  return isScanning || isShown ? lastRun : {...NO_RUN, pointId, direction};
}

/** The last reading, where the floor's points include the one at which it was taken. */
export const readingOnMap = (
  mode: TestMode,
  rows: TestPointRow[],
  {pointId, latestReading}: TestRun,
) => (mode === 'test' && rows.some(row => row.pointId === pointId) ? latestReading : null);

export function questionTexts(
  question: TestQuestion,
  {newSpots, pendingMove, direction}: PositioningTestState,
  floorId: string,
  row: TestPointRow | null,
): {title: string; message: string; confirmText: string} {
  switch (question) {
    case 'add':
      return {
        title: `Add ${newSpots.length} test ${newSpots.length === 1 ? 'point' : 'points'}?`,
        message: `They take the next T numbers on ${floorIdLabel(floorId)}.`,
        confirmText: 'Add',
      };
    case 'move':
      return {
        title: `Move ${pendingMove?.pointId} here?`,
        message: 'Its readings keep the old true spot. Move only before testing.',
        confirmText: 'Move',
      };
    case 'delete':
      return {
        title: `Delete ${row?.pointId}?`,
        message:
          'Its readings are deleted too. Export first if you need them. Its number is not given out again.',
        confirmText: 'Delete',
      };
    case 'test-again':
      return {
        title: `${row?.pointId} ${direction} already tested`,
        message: 'Testing again replaces the saved readings for this direction.',
        confirmText: 'Test again',
      };
    case 'leave':
      return {
        title: 'Stop readings and leave?',
        message: 'This direction is not saved until it reaches 15 readings.',
        confirmText: 'Leave',
      };
  }
}
