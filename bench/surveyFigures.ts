import {isDeepStrictEqual} from 'node:util';
import {publishRadioMap} from '../backend/radio-maps/publishRadioMap';
import {type Accuracy, measureStanding, measureWalking} from '../simulation/accuracy';
import {LEVELS, positionOf} from '../simulation/building';
import {trialSurveys} from '../simulation/livePositionTrial';
import {surveyedPlaces} from '../simulation/survey';
import {surveyFloor} from '../simulation/surveyor';
import {surveyRecords} from '../src/base/stores';
import {floorIdOf} from '../src/building/floorIds';
import type {Position} from '../src/building/geometry';
import {
  addReferencePoint,
  deleteReferencePoint,
  getReferencePoints,
} from '../src/positioning/recordings/referencePoints';
import {readBatches} from '../src/positioning/recordings/surveyBatches';
import {batchFromCsvRows, SURVEY_CSV_HEADER} from '../src/positioning/recordings/surveyCsv';
import {buildSessionCsv} from '../src/positioning/recordings/surveySession';
import {requestWifiScanPermissions} from '../src/positioning/scans/wifiScanSupport';
import {floorDeadZoneSpots} from '../src/survey/points/deadZoneSpots';
import {surveyPoints} from '../src/survey/points/surveyPoints';
import {floorBatchUploads} from '../src/survey/uploads/surveyUpload';
import {printAccuracy} from './accuracyLine';

const SEEDS = ['world 1', 'world 2'];
const LARGE_FLOOR = {level: 18, pointCount: 120};

/** What a whole surveyed floor takes: 120 points, scanned 15 times in each direction. */
export async function printStorage() {
  const {level, pointCount} = LARGE_FLOOR;
  const floorId = floorIdOf(level);
  const places = surveyedPlaces(level).map(positionOf);
  await survey(
    level,
    SEEDS[0],
    Array.from({length: pointCount}, (_, i) => places[i % places.length]),
  );

  const records = surveyRecords.names().map(name => surveyRecords.read(name) ?? '');
  const storedBytes = records.reduce((sum, record) => sum + record.length, 0);
  const openSeconds = timed(() => {
    surveyPoints(floorId);
    floorDeadZoneSpots(floorId, null);
  });
  const parts: string[] = [];
  const exportSeconds = timed(() => parts.push(...buildSessionCsv(floorId)));
  const csvBytes = parts.reduce((sum, part) => sum + part.length, 0);
  const batches = surveyRecords.names().sort().flatMap(readBatches);
  const readBack = parts.filter(part => !part.startsWith(SURVEY_CSV_HEADER)).map(batchFromCsvRows);
  const isSame = batches.every(batch => readBack.some(other => isDeepStrictEqual(other, batch)));

  print('A whole floor, stored', `${megabytes(storedBytes)}, as CSV ${megabytes(csvBytes)}`);
  print('Opening it', `${openSeconds.toFixed(2)} s (at most 1)`);
  print('Exporting it', `${exportSeconds.toFixed(2)} s, reads back the same: ${isSame}`);
}

/** Surveys whole buildings with the tool, publishes them, and places people on the result. */
export async function printPlacing() {
  // The radio maps come with the worlds; nothing is to be downloaded.
  globalThis.fetch = () => Promise.reject(new Error('The benchmark has no network'));
  const standing: Accuracy = {errors: [], rightFloors: []};
  const walking: Accuracy = {errors: [], rightFloors: []};
  for (const seed of SEEDS) {
    const radioMaps = [];
    for (const level of LEVELS) radioMaps.push(await publishedFloor(level, seed));
    trialSurveys.set(seed, radioMaps);
    add(standing, await measureStanding(seed));
    add(walking, await measureWalking(seed));
  }
  printAccuracy('Surveyed, standing', 'at most 5 and 13', standing);
  printAccuracy('Surveyed, walking', 'at most 7 and 14', walking);
}

async function publishedFloor(level: number, seed: string) {
  const floorId = floorIdOf(level);
  await survey(level, seed, surveyedPlaces(level).map(positionOf));
  const uploader = {uploaderId: 'surveyor', uploaderName: 'surveyor'};
  const uploads = floorBatchUploads(floorId, 'Model').map(body => ({...body(), ...uploader}));
  const {fingerprints} = publishRadioMap(uploads);
  return {floorId, version: 0, publishedAt: '', fingerprints};
}

async function survey(level: number, seed: string, positions: Position[]) {
  const floorId = floorIdOf(level);
  await requestWifiScanPermissions();
  for (const {pointId} of getReferencePoints(floorId)) await deleteReferencePoint(floorId, pointId);
  for (const position of positions) addReferencePoint(floorId, position);
  await surveyFloor(level, seed);
}

function add(all: Accuracy, {errors, rightFloors}: Accuracy) {
  all.errors.push(...errors);
  all.rightFloors.push(...rightFloors);
}

function timed(action: () => void): number {
  const start = performance.now();
  action();
  return (performance.now() - start) / 1000;
}

const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`;
const print = (name: string, figures: string) => console.log(`${name.padEnd(26)} ${figures}`);
