import {isInside, LEVELS, type Place, positionOf, ROOMS} from './building';
import {createRadios, DEFAULT_SEED, hear, levelsAt, type Radio} from './radio';
import {createRandom, type Random} from './random';

/** A floor's radio map as the backend publishes it. */
export type SurveyedRadioMap = {
  floorId: string;
  version: number;
  publishedAt: string;
  fingerprints: {
    floorId: string;
    at: [number, number];
    vectors: {bssid: string; meanRssi: number; stdDev: number; sampleCount: number}[];
    surveyedAt: string;
    surveyedBy: string;
  }[];
};

const SPACING_METRES = 4;
const HEADINGS = [0, 90, 180, 270];
const SCANS_PER_HEADING = 5;
/** What only now and then gets through says little, and would double the maps' size. */
const FEWEST_SAMPLES = 10;
const SURVEYED_AT = '2026-01-05T08:00:00.000Z';

export type SurveyOptions = {
  slabLossShare?: number;
  /** Real surveys hear the radios of storeys without a plan, too; they double the maps' size. */
  areAllStoreysHeard?: boolean;
};

/** Radio maps of all floors, as a surveyor would find them who scans every four metres. */
export function surveyedRadioMaps(
  seed = DEFAULT_SEED,
  version = 1,
  {slabLossShare, areAllStoreysHeard = false}: SurveyOptions = {},
): SurveyedRadioMap[] {
  const radios = createRadios(seed, slabLossShare).filter(
    ({address, place}) => !isPhone(address) && (areAllStoreysHeard || LEVELS.includes(place.level)),
  );
  const random = createRandom(`survey ${seed}`);
  return LEVELS.map(level => {
    const floorId = `ORV-${level}`;
    const fingerprints = surveyedPlaces(level).map(place => ({
      floorId,
      at: positionOf(place).map(degrees => Number(degrees.toFixed(7))) as [number, number],
      vectors: surveyPlace(radios, place, random),
      surveyedAt: SURVEYED_AT,
      surveyedBy: 'surveyor',
    }));
    return {floorId, version, publishedAt: SURVEYED_AT, fingerprints};
  });
}

function surveyPlace(radios: Radio[], place: Place, random: Random) {
  const reaching = levelsAt(radios, place);
  const heard = new Map<string, number[]>();
  for (const heading of HEADINGS) {
    for (let scan = 0; scan < SCANS_PER_HEADING; scan++) {
      for (const {radio, level} of hear(reaching, place, heading, random))
        heard.set(radio.address, [...(heard.get(radio.address) ?? []), level]);
    }
  }
  return [...heard]
    .filter(([, levels]) => levels.length >= FEWEST_SAMPLES)
    .map(([bssid, levels]) => ({bssid, ...statisticsOf(levels)}));
}

/** A surveyor gets into every room that is open, and nowhere else. */
export function surveyedPlaces(level: number): Place[] {
  const rings = ROOMS.filter(room => room.level === level && room.isOpen).map(({ring}) => ring);
  const corners = rings.flat();
  const xs = corners.map(({x}) => x);
  const ys = corners.map(({y}) => y);
  const places: Place[] = [];
  for (let x = Math.min(...xs); x < Math.max(...xs); x += SPACING_METRES) {
    for (let y = Math.min(...ys); y < Math.max(...ys); y += SPACING_METRES) {
      const place: Place = {x, y, z: corners[0].z, level, isOutdoors: false};
      if (rings.some(ring => isInside(ring, place))) places.push(place);
    }
  }
  return places;
}

export function statisticsOf(levels: number[]) {
  const mean = levels.reduce((sum, level) => sum + level, 0) / levels.length;
  const variance = levels.reduce((sum, level) => sum + (level - mean) ** 2, 0) / levels.length;
  const rounded = (value: number) => Math.round(value * 10) / 10;
  return {
    meanRssi: rounded(mean),
    stdDev: rounded(Math.sqrt(variance)),
    sampleCount: levels.length,
  };
}

const isPhone = (address: string) => (Number.parseInt(address.slice(0, 2), 16) & 2) !== 0;
