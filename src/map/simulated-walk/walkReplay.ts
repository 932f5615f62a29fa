import {
  bearingInDegrees,
  distanceInMetres,
  movedBy,
  type Position,
  pathLengthMetres,
} from '../../building/geometry';
import {findRoute} from '../../building/routes/routes';
import {routingGraph} from '../../building/routes/routingGraph';
import type {PositionFix} from '../../positioning/positionFix';
import {DEFAULT_KNN_SETTINGS} from '../../positioning/radio-map/estimatePosition';
import {type IndexedRadioMap, indexRadioMap} from '../../positioning/radio-map/indexRadioMap';
import {wifiPositionFix} from '../../positioning/radio-map/wifiPositionFix';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import type {WifiReading} from '../../positioning/scans/wifiScan';
import {STEP_LENGTH_METRES, type Step} from '../../positioning/tracker/stepDetector';
import {
  type Tracker,
  trackerEstimate,
  trackStep,
  trackWifiFix,
} from '../../positioning/tracker/tracker';
import type {RecordedReading, RecordedSurvey} from './recordedSurvey.types';

export const WALKING_SPEED_METRES_PER_SECOND = 1.3;
export const SCAN_INTERVAL_SECONDS = 5;
export const STANDING_BEFORE_SECONDS = 15;
export const STANDING_AFTER_SECONDS = 40;
/** Compasses err indoors; the tracker has to cope. */
export const STEP_HEADING_ERROR_DEGREES = 10;
export const WALK_START_NODE_ID = 'ORV-17-CORR-020';
export const WALK_END_NODE_ID = 'ORV-17-CORR-041';
/** A replay has its own time, so that every run gives the tracker the same. */
export const REPLAY_EPOCH_MILLISECONDS = Date.UTC(2026, 10, 5, 1);

const STEP_INTERVAL_SECONDS = STEP_LENGTH_METRES / WALKING_SPEED_METRES_PER_SECOND;
const CLOCKWISE: Orientation[] = ['N', 'E', 'S', 'W'];

export type ReplayPoint = {
  pointId: string;
  at: Position;
  scans: Record<Orientation, WifiReading[][]>;
};
/** In seconds from the start of the replay. */
export type WalkTimes = {walkStartSeconds: number; walkEndSeconds: number; totalSeconds: number};
export type WalkerState = {at: Position; bearingDegrees: number; isMoving: boolean};
export type WalkEventKind = 'scan' | 'step';
export type WalkEvent = {
  /** Milliseconds since 1970. */
  time: number;
  kind: WalkEventKind;
  /** Where the walker really is. */
  truth: Position;
  isMoving: boolean;
  readings: WifiReading[];
  step: Step | null;
};

/** The radio map that a surveyor would have made of the recorded survey. */
export function replayRadioMap({floorId, bssids, points}: RecordedSurvey): IndexedRadioMap {
  return indexRadioMap(
    points.map(({at, vectors}) => ({
      floorId,
      at: [...at],
      vectors: vectors.map(([accessPoint, meanRssi, stdDev, sampleCount]) => ({
        bssid: bssids[accessPoint],
        meanRssi,
        stdDev,
        sampleCount,
      })),
      surveyedAt: '',
      surveyedBy: 'walk replay',
    })),
  );
}

export function replayPoints(survey: RecordedSurvey): ReplayPoint[] {
  const read = (scans: RecordedReading[][]) =>
    scans.map(scan => readingsOf(survey, scan, REPLAY_EPOCH_MILLISECONDS));
  return survey.points.map(({pointId, at, scans}) => ({
    pointId,
    at: [...at],
    scans: {N: read(scans.N), E: read(scans.E), S: read(scans.S), W: read(scans.W)},
  }));
}

export const walkPath = (): Position[] =>
  findRoute(routingGraph, WALK_START_NODE_ID, WALK_END_NODE_ID)?.coordinates ?? [];

export function walkTimes(path: Position[]): WalkTimes {
  const walkStartSeconds = STANDING_BEFORE_SECONDS;
  const walkEndSeconds =
    walkStartSeconds + pathLengthMetres(path) / WALKING_SPEED_METRES_PER_SECOND;
  return {walkStartSeconds, walkEndSeconds, totalSeconds: walkEndSeconds + STANDING_AFTER_SECONDS};
}

/** The place that many metres along a path of at least two positions, and where it leads there. */
export function alongPath(
  path: Position[],
  metres: number,
): {at: Position; bearingDegrees: number} {
  let bearingDegrees = 0;
  for (let i = 1; i < path.length; i++) {
    const length = distanceInMetres(path[i - 1], path[i]);
    bearingDegrees = bearingInDegrees(path[i - 1], path[i]);
    if (metres <= length) return {at: movedBy(path[i - 1], bearingDegrees, metres), bearingDegrees};
    metres -= length;
  }
  return {at: path[path.length - 1], bearingDegrees};
}

export function walkerAt(path: Position[], seconds: number): WalkerState {
  const {walkStartSeconds, walkEndSeconds} = walkTimes(path);
  const walkingSeconds = Math.min(Math.max(seconds, walkStartSeconds), walkEndSeconds);
  return {
    ...alongPath(path, (walkingSeconds - walkStartSeconds) * WALKING_SPEED_METRES_PER_SECOND),
    isMoving: seconds > walkStartSeconds && seconds < walkEndSeconds,
  };
}

export function orientationForBearing(bearingDegrees: number): Orientation {
  const fromNorth = ((bearingDegrees % 360) + 360) % 360;
  return CLOCKWISE[Math.round(fromNorth / 90) % 4];
}

/** Everything that happens on the walk, in order. A path that leads nowhere gives nothing. */
export function walkEvents(path: Position[], points: ReplayPoint[]): WalkEvent[] {
  if (path.length < 2) return [];
  return [...scanEvents(path, points), ...stepEvents(path)].sort((a, b) => a.time - b.time);
}

/** Takes one event in and gives the estimate after it; null before the first fix. */
export function applyWalkEvent(
  tracker: Tracker,
  {time, step, readings}: WalkEvent,
  radioMap: IndexedRadioMap,
): PositionFix | null {
  if (step) return trackStep(tracker, step);
  const fix = wifiPositionFix(readings, radioMap, DEFAULT_KNN_SETTINGS, isoTime(time));
  return fix ? trackWifiFix(tracker, fix, time) : trackerEstimate(tracker, time);
}

function scanEvents(path: Position[], points: ReplayPoint[]): WalkEvent[] {
  const events: WalkEvent[] = [];
  const {totalSeconds} = walkTimes(path);
  for (let seconds = 0; seconds <= totalSeconds; seconds += SCAN_INTERVAL_SECONDS) {
    const {at: truth, bearingDegrees, isMoving} = walkerAt(path, seconds);
    const scans = nearestPoint(points, truth)?.scans[orientationForBearing(bearingDegrees)] ?? [];
    if (scans.length === 0) continue;
    const time = replayTime(seconds);
    const readings = scans[events.length % scans.length].map(reading => ({
      ...reading,
      at: isoTime(time),
    }));
    events.push({time, kind: 'scan', truth, isMoving, readings, step: null});
  }
  return events;
}

function stepEvents(path: Position[]): WalkEvent[] {
  const events: WalkEvent[] = [];
  const {walkStartSeconds, walkEndSeconds} = walkTimes(path);
  let seconds = walkStartSeconds + STEP_INTERVAL_SECONDS;
  for (; seconds <= walkEndSeconds; seconds += STEP_INTERVAL_SECONDS) {
    const {at: truth, bearingDegrees} = walkerAt(path, seconds);
    const time = replayTime(seconds);
    const headingDegrees = bearingDegrees + STEP_HEADING_ERROR_DEGREES;
    const step = {lengthMetres: STEP_LENGTH_METRES, headingDegrees, time};
    events.push({time, kind: 'step', truth, isMoving: true, readings: [], step});
  }
  return events;
}

function readingsOf(
  {bssids}: RecordedSurvey,
  scan: RecordedReading[],
  timeMs: number,
): WifiReading[] {
  return scan.map(([accessPoint, rssi]) => ({
    bssid: bssids[accessPoint],
    ssid: '',
    rssi,
    frequency: 0,
    at: isoTime(timeMs),
    osTimestamp: 0,
  }));
}

function nearestPoint(points: ReplayPoint[], at: Position): ReplayPoint | undefined {
  let nearest: ReplayPoint | undefined;
  let shortest = Infinity;
  for (const point of points) {
    const metres = distanceInMetres(point.at, at);
    if (metres < shortest) [nearest, shortest] = [point, metres];
  }
  return nearest;
}

const replayTime = (seconds: number) => REPLAY_EPOCH_MILLISECONDS + seconds * 1000;
const isoTime = (timeMs: number) => new Date(timeMs).toISOString();
