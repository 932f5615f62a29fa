/*
 * Holds the shape of the survey screen's state, its starting values and the pure functions that
 * turn it into what is shown. Several flags may be set at once; bottomOf ranks them and names the
 * single thing for the lower part of the screen. The hint and the dialog texts are likewise worked
 * out from the state, so nothing has to keep them in step. NOT_PLACING and withoutPoint give
 * partial changes to be spread into an update.
 */
import type {Position} from '../../building/geometry';
import {PRACTICE_LEVEL} from '../../positioning/radio-map/radioMapFloor';
import {deletePointMessage} from '../../positioning/recordings/referencePoints';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import type {SurveyPoint} from '../points/surveyPoints';
import {GRID_DEFAULT_SPACING} from '../surveyGrid';

/** What the floor's data covers, or placing and scanning points. */
export type SurveyMode = 'coverage' | 'survey';
/** What waits for the surveyor's yes or no. */
export type SurveyQuestion = 'add' | 'move' | 'delete' | 'scan-again' | 'clear' | 'leave';

/** What the survey tool shows, beside the survey itself. It starts anew each time. */
export type SurveyToolState = {
  mode: SurveyMode;
  level: number;
  /** Where the way back from the practice floor leads. */
  lastBuildingLevel: number;
  selectedPointId: string | null;
  orientation: Orientation;
  isLegendOpen: boolean;
  isGridShown: boolean;
  spacingMetres: number;
  isSummaryOpen: boolean;
  isOtherPhonesOpen: boolean;
  /** The access points of the last scan, or those saved at the selected point. */
  accessPointSheet: 'none' | 'live' | 'point';
  /**
   * Counts only in survey mode with a point selected; there it chooses the bar over the full
   * sheet.
   */
  isScanSheetCollapsed: boolean;
  isPlacing: boolean;
  /**
   * Not stored yet: the spots become points when the add question is confirmed.
   */
  newSpots: Position[];
  areTipsShown: boolean;
  /**
   * Where the marker was dropped; the stored point does not move until the question is answered
   * with yes.
   */
  pendingMove: {pointId: string; coordinates: Position} | null;
  question: SurveyQuestion | null;
  /** Rises with every change of the survey, which is then read again. */
  revision: number;
};

export const initialSurveyState = (level: number): SurveyToolState => ({
  mode: 'coverage',
  level,
  lastBuildingLevel: level,
  selectedPointId: null,
  orientation: 'N',
  isLegendOpen: false,
  isGridShown: false,
  spacingMetres: GRID_DEFAULT_SPACING,
  isSummaryOpen: false,
  isOtherPhonesOpen: false,
  accessPointSheet: 'none',
  isScanSheetCollapsed: false,
  isPlacing: false,
  newSpots: [],
  areTipsShown: false,
  pendingMove: null,
  question: null,
  revision: 0,
});

/**
 * Its empty array is shared by each state it is spread into, so newSpots must be replaced and not
 * pushed to.
 */
export const NOT_PLACING: Pick<SurveyToolState, 'isPlacing' | 'newSpots' | 'areTipsShown'> = {
  isPlacing: false,
  newSpots: [],
  areTipsShown: false,
};

/** Without a point, its list of access points has nothing to show. */
export const withoutPoint = ({accessPointSheet}: SurveyToolState): Partial<SurveyToolState> => ({
  selectedPointId: null,
  accessPointSheet: accessPointSheet === 'point' ? 'none' : accessPointSheet,
});

/** The one thing that takes the lower part of the screen. */
export type SurveyBottom =
  | 'live-list'
  | 'live-list-and-scan-bar'
  | 'saved-list'
  | 'point'
  | 'summary'
  | 'scan-bar'
  | 'scan'
  | 'placement'
  | 'capsule';

/**
 * The first match wins: live list, selected point, summary, new spots. With P1 selected in
 * coverage mode and the summary open, the result is point, and summary would follow once the point
 * is let go.
 */
export function bottomOf(state: SurveyToolState): SurveyBottom {
  const isSurveying = state.mode === 'survey';
  const hasPoint = state.selectedPointId !== null;
  if (state.accessPointSheet === 'live')
    return isSurveying && hasPoint ? 'live-list-and-scan-bar' : 'live-list';
  if (hasPoint) {
    if (state.accessPointSheet === 'point') return 'saved-list';
    if (!isSurveying) return 'point';
    return state.isScanSheetCollapsed ? 'scan-bar' : 'scan';
  }
  // In survey mode an open summary is passed over.
  if (!isSurveying && state.isSummaryOpen) return 'summary';
  // Placing alone is not enough: with no spot chosen yet, the capsule stays.
  return state.newSpots.length > 0 ? 'placement' : 'capsule';
}

export function surveyHint({isPlacing, isGridShown}: SurveyToolState, pointCount: number): string {
  if (isPlacing)
    return isGridShown ? 'Tap a square · hold for an exact spot' : 'Tap to add a point';
  return pointCount > 0 ? 'Tap a point to survey it' : 'Add points with +';
}

export function questionTexts(
  {question, newSpots, level, pendingMove, orientation}: SurveyToolState,
  point: SurveyPoint | null,
): {title: string; message: string; confirmText: string} {
  const count = newSpots.length;
  const floor = level === PRACTICE_LEVEL ? 'the practice floor' : `Floor ${level}`;
  // Each question and null has its case and there is no default, so under strict null checks a new
  // question without texts does not compile. null gives empty texts, which spares callers a check.
  switch (question) {
    case 'add':
      return {
        title: `Add ${count} ${count === 1 ? 'point' : 'points'}?`,
        message: `They take the next numbers on ${floor}.`,
        confirmText: 'Add',
      };
    case 'move':
      return {
        title: `Move ${pendingMove?.pointId} here?`,
        message: 'Its scans stay with it.',
        confirmText: 'Move',
      };
    case 'delete':
      return {
        title: `Delete ${point?.pointId}?`,
        message: deletePointMessage(point?.completedOrientations.length ?? 0),
        confirmText: 'Delete',
      };
    case 'scan-again':
      return {
        title: `${point?.pointId} ${orientation} already scanned`,
        message: 'Scanning again replaces the saved readings for this direction.',
        confirmText: 'Scan again',
      };
    case 'clear':
      return {
        title: "Clear this floor's scans?",
        message:
          'Every saved scan on this floor is deleted. Export the CSV first. The points stay.',
        confirmText: 'Clear',
      };
    case 'leave':
      // The count is fixed text here and has to follow the length of a batch in the scan engine.
      return {
        title: 'Stop scanning and leave?',
        message: 'This batch is not saved until it reaches 15 scans.',
        confirmText: 'Leave',
      };
    case null:
      return {title: '', message: '', confirmText: ''};
  }
}
