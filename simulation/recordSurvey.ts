import {writeFileSync} from 'node:fs';
import type {
  RecordedPoint,
  RecordedReading,
  RecordedSurvey,
  RecordedVector,
} from '../src/map/screen/simulated-walk/recordedSurvey.types';
import {radioId} from '../src/positioning/radioOperations';
import {isInside, type Place, positionOf, ROOMS} from './building';
import {createRadios, DEFAULT_SEED, type Heard, hearNetworks, levelsAt} from './radio';
import {createRandom, type Random} from './random';
import {statisticsOf, surveyedPlaces} from './survey';

// Surveys the corridors of floor 17 for the map's simulated walk. Run it after moving walls, rooms
// or radios: npx tsx simulation/recordSurvey.ts

const FILE = 'src/map/screen/simulated-walk/level17Survey.generated.json';
const LEVEL = 17;
const CORRIDORS = /Hallway|Lobby|Lounge/;
const HEADINGS = [0, 90, 180, 270];
const SCANS_PER_HEADING = 2;
const READINGS_PER_SCAN = 20;
/** Shared connections of passers-by fill the list up to what a day's survey hears. */
const ACCESS_POINTS = 310;

type Reading = {bssid: string; level: number};

const survey = recordSurvey();
writeFileSync(FILE, `${JSON.stringify(survey)}\n`);
console.log(`${FILE}: ${survey.points.length} points, ${survey.bssids.length} access points`);

function recordSurvey(): RecordedSurvey {
  const radios = createRadios(DEFAULT_SEED).filter(({address}) => !address.startsWith('da'));
  const random = createRandom('recorded survey');
  const corridors = ROOMS.filter(({level, name}) => level === LEVEL && CORRIDORS.test(name));
  const visits = surveyedPlaces(LEVEL)
    .filter(place => corridors.some(({ring}) => isInside(ring, place)))
    .map(place => ({place, scans: scanAllRound(levelsAt(radios, place), place, random)}));

  const fixed = new Set(visits.flatMap(({scans}) => scans.flat(2).map(({bssid}) => bssid)));
  for (let i = fixed.size; i < ACCESS_POINTS; i++)
    addPassingPhone(visits[i % visits.length].scans, random);

  const indexes = new Map<string, number>();
  const indexOf = (bssid: string) => {
    if (!indexes.has(bssid)) indexes.set(bssid, indexes.size);
    return indexes.get(bssid) as number;
  };
  const points = visits.map(({place, scans}, i) => recordPoint(i + 1, place, scans, indexOf));
  return {
    floorId: `ORV-${LEVEL}`,
    source: 'simulated-survey-floor-17.csv',
    bssids: [...indexes.keys()],
    points,
  };
}

/** The scans of every heading, clockwise from north. */
function scanAllRound(levels: Heard[], place: Place, random: Random): Reading[][][] {
  return HEADINGS.map(heading =>
    Array.from({length: SCANS_PER_HEADING}, () => hearNetworks(levels, place, heading, random)),
  );
}

/** Somebody sharing a connection from their pocket while the surveyor stands there. */
function addPassingPhone(scans: Reading[][][], random: Random): void {
  const digits = () =>
    Math.floor(random.next() * 256)
      .toString(16)
      .padStart(2, '0');
  const bssid = ['da', ...Array.from({length: 5}, digits)].join(':');
  const level = -50 - 35 * random.next();
  for (const scan of scans.flat())
    scan.push({bssid, level: Math.round(level + 4 * random.normal())});
}

function recordPoint(
  number: number,
  place: Place,
  scans: Reading[][][],
  indexOf: (bssid: string) => number,
): RecordedPoint {
  const heard = new Map<string, number[]>();
  for (const {bssid, level} of scans.flat(2))
    heard.set(bssid, [...(heard.get(bssid) ?? []), level]);
  const vectors = [...heard].map(([bssid, levels]): RecordedVector => {
    const {meanRssi, stdDev, sampleCount} = statisticsOf(levels);
    return [indexOf(bssid), meanRssi, stdDev, sampleCount];
  });
  const [N, E, S, W] = scans.map(facing => facing.map(scan => strongestRadios(scan, indexOf)));
  const [longitude, latitude] = positionOf(place).map(degrees => Number(degrees.toFixed(7)));
  return {
    pointId: `ORV-${LEVEL}-P${String(number).padStart(3, '0')}`,
    at: [longitude, latitude],
    vectors,
    scans: {N, E, S, W},
  };
}

/** One network of each radio: its others say the same again. */
function strongestRadios(scan: Reading[], indexOf: (bssid: string) => number): RecordedReading[] {
  const byRadio = new Map<string, Reading>();
  for (const reading of scan.toSorted((a, b) => b.level - a.level)) {
    const radio = radioId(reading.bssid);
    if (!byRadio.has(radio)) byRadio.set(radio, reading);
  }
  return [...byRadio.values()]
    .slice(0, READINGS_PER_SCAN)
    .map(({bssid, level}) => [indexOf(bssid), level]);
}
