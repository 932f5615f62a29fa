import {writeFileSync} from 'node:fs';
import type {
  RecordedPoint,
  RecordedReading,
  RecordedSurvey,
  RecordedVector,
} from '../src/map/simulated-walk/recordedSurvey.types';
import {positionOf, SPOTS, type Spot} from './building';
import {createRadios, DEFAULT_SEED, hear, levelsAt} from './radio';
import {createRandom, type Random} from './random';
import {statisticsOf} from './survey';

// Surveys floor 17 for the map's simulated walk. After moving its rooms, walls or radios:
// npx tsx simulation/recordSurvey.ts

const FILE = 'src/map/simulated-walk/level17Survey.generated.json';
const LEVEL = 17;
const HEADINGS = [0, 90, 180, 270];
const SCANS_PER_HEADING = 2;
const READINGS_PER_SCAN = 20;
/** The building's own are fewer; the rest are phones of passers-by that share their connection. */
const ACCESS_POINTS = 310;

type Reading = {bssid: string; level: number};
/** The scans made at a spot, for each heading. */
type Visit = {spot: Spot; scans: Reading[][][]};

const survey = recordSurvey();
writeFileSync(FILE, `${JSON.stringify(survey)}\n`);
console.log(`${FILE}: ${survey.points.length} points, ${survey.bssids.length} access points`);

function recordSurvey(): RecordedSurvey {
  const random = createRandom('recorded survey');
  const visits = visitSpots(random);
  const fixed = new Set(visits.flatMap(({scans}) => scans.flat(2).map(({bssid}) => bssid)));
  for (let i = fixed.size; i < ACCESS_POINTS; i++) addPassingPhone(quietest(visits), random);

  const bssids = [
    ...new Set(visits.flatMap(({scans}) => scans.flat(2).map(({bssid}) => bssid))),
  ].sort();
  const indexes = new Map(bssids.map((bssid, i) => [bssid, i]));
  return {
    floorId: `ORV-${LEVEL}`,
    source: 'simulated-survey-floor-17.csv',
    bssids,
    points: visits.map((visit, i) => recordPoint(visit, i + 1, indexes)),
  };
}

function visitSpots(random: Random): Visit[] {
  const radios = createRadios(DEFAULT_SEED);
  return [...SPOTS.values()]
    .filter(({level}) => level === LEVEL)
    .map(spot => {
      const levels = levelsAt(radios, spot);
      const scan = (heading: number): Reading[] =>
        hear(levels, spot, heading, random).map(({radio, level}) => ({
          bssid: radio.address,
          level,
        }));
      const scans = HEADINGS.map(heading =>
        Array.from({length: SCANS_PER_HEADING}, () => scan(heading)),
      );
      return {spot, scans};
    });
}

/** There a phone more keeps every scan full. */
function quietest(visits: Visit[]): Visit {
  return visits.reduce((a, b) => (shortestScan(b) < shortestScan(a) ? b : a));
}

function shortestScan({scans}: Visit): number {
  return Math.min(...scans.flat().map(scan => scan.length));
}

function addPassingPhone({scans}: Visit, random: Random): void {
  const byte = () =>
    Math.floor(256 * random.next())
      .toString(16)
      .padStart(2, '0');
  const bssid = ['da', byte(), byte(), byte(), byte(), byte()].join(':');
  const meanLevel = -50 - 35 * random.next();
  for (const scan of scans.flat())
    scan.push({bssid, level: Math.round(meanLevel + 3 * random.normal())});
}

function recordPoint(
  {spot, scans}: Visit,
  number: number,
  indexes: Map<string, number>,
): RecordedPoint {
  const heard = new Map<number, number[]>();
  const record = (scan: Reading[]): RecordedReading[] => {
    const readings = scan.map(({bssid, level}): RecordedReading => [indexes.get(bssid)!, level]);
    for (const [accessPoint, level] of readings)
      heard.set(accessPoint, [...(heard.get(accessPoint) ?? []), level]);
    return readings.sort((a, b) => b[1] - a[1]).slice(0, READINGS_PER_SCAN);
  };
  const [N, E, S, W] = scans.map(facing => facing.map(record));
  const vectors = [...heard].map(([accessPoint, levels]): RecordedVector => {
    const {meanRssi, stdDev, sampleCount} = statisticsOf(levels);
    return [accessPoint, meanRssi, stdDev, sampleCount];
  });
  const [longitude, latitude] = positionOf(spot).map(degrees => Number(degrees.toFixed(7)));
  return {
    pointId: `ORV-${LEVEL}-P${String(number).padStart(3, '0')}`,
    at: [longitude, latitude],
    vectors,
    scans: {N, E, S, W},
  };
}
