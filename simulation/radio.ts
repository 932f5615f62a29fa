import {
  baseHeightOf,
  isInside,
  LEVELS,
  type Place,
  ROOMS,
  slabsBetween,
  UNMAPPED_LEVELS,
} from './building';
import {createRandom, hashOf, latticeNormal, type Random} from './random';

/** One band of an access point; its networks share the address but for the last digit. */
export type Radio = {
  /** The address with a last digit of 0. */
  address: string;
  networkNames: string[];
  frequency: number;
  place: Place;
  band: Band;
  shadowSeed: number;
};
/** A radio as one scan hears it, in dBm. */
export type Heard = {radio: Radio; level: number};

/** The world that the browser's phone and the local backend share. */
export const DEFAULT_SEED = 'orvelane';

type Band = {frequencies: number[]; levelAtOneMetre: number; exponent: number; slabLoss: number};

const BANDS: Band[] = [
  {frequencies: [2412, 2437, 2462], levelAtOneMetre: -38, exponent: 3, slabLoss: 16},
  {frequencies: [5180, 5220, 5260, 5500], levelAtOneMetre: -43, exponent: 3.2, slabLoss: 20},
];
const CAMPUS_NETWORKS = ['KVU-Campus', 'KVU-Staff', 'KVU-Guest'];
const FOREIGN_NETWORKS = ['Harbour Cafe', 'Print Shop', 'Bus Wi-Fi', 'Lobby TV'];

const COLUMNS = 4;
const ROWS = 3;
const CEILING_METRES = 2.8;
const SHADOW_METRES = 4;
const SHADOW_DB = 4;
const BODY_DB = 3;
const NOISE_DB = 3;
const WEAKEST_HEARD_DBM = -92;

/**
 * Every access point of the building, and those that strangers and phones bring along. Ceilings
 * that let more through blur the floors.
 */
export function createRadios(seed: string, slabLossShare = 1): Radio[] {
  const random = createRandom(`radios ${seed}`);
  let count = 0;
  const radiosAt = (place: Place, names: string[], firstByte: string): Radio[] =>
    BANDS.map(band => {
      const address = addressOf(firstByte, count++);
      const frequency = band.frequencies[Math.floor(random.next() * band.frequencies.length)];
      const shadowSeed = hashOf(`${seed} ${address}`);
      const heard = {...band, slabLoss: slabLossShare * band.slabLoss};
      return {address, networkNames: names, frequency, place, band: heard, shadowSeed};
    });
  const mapped = LEVELS.flatMap(level => {
    const places = ceilingPlaces(level, random);
    const near = () => places[Math.floor(random.next() * places.length)];
    return [
      ...places.flatMap(place => radiosAt(place, CAMPUS_NETWORKS, 'a8')),
      ...radiosAt(near(), [FOREIGN_NETWORKS[level % FOREIGN_NETWORKS.length]], '5c'),
      // The second-lowest bit of the first byte marks addresses that a phone made up.
      ...radiosAt(near(), [`Phone ${level}`], 'da').slice(0, 1),
    ];
  });
  const unmapped = UNMAPPED_LEVELS.flatMap(level =>
    ceilingPlaces(level, random).flatMap(place => radiosAt(place, CAMPUS_NETWORKS, 'a8')),
  );
  return [...mapped, ...unmapped];
}

/** What can be heard at a place, before chance and the listener's body have their say. */
export function levelsAt(radios: Radio[], place: Place): Heard[] {
  return radios
    .map(radio => ({radio, level: meanLevel(radio, place)}))
    .filter(({level}) => level > WEAKEST_HEARD_DBM - BODY_DB - 3 * NOISE_DB);
}

/** One scan, by a phone whose owner's body dampens what comes from behind. */
export function hear(
  levels: Heard[],
  place: Place,
  headingDegrees: number,
  random: Random,
): Heard[] {
  return levels
    .map(({radio, level}) => {
      const noise = NOISE_DB * random.normal();
      const body = bodyEffect(radio.place, place, headingDegrees);
      return {radio, level: Math.round(level + body + noise)};
    })
    .filter(({level}) => level >= WEAKEST_HEARD_DBM);
}

function meanLevel({place: source, band, shadowSeed}: Radio, place: Place): number {
  const metres = Math.hypot(source.x - place.x, source.y - place.y, source.z - place.z);
  return (
    band.levelAtOneMetre -
    10 * band.exponent * Math.log10(Math.max(1, metres)) -
    slabsBetween(source.z, place.z) * band.slabLoss +
    shadow(shadowSeed, place)
  );
}

/** Walls and furniture: a fixed field that changes smoothly over a few metres. */
function shadow(seed: number, {x, y, z}: Place): number {
  const floorSeed = seed ^ Math.imul(Math.round(z), 0x85ebca6b);
  const column = Math.floor(x / SHADOW_METRES);
  const row = Math.floor(y / SHADOW_METRES);
  const right = x / SHADOW_METRES - column;
  const up = y / SHADOW_METRES - row;
  const corners = [
    [0, 0, (1 - right) * (1 - up)],
    [1, 0, right * (1 - up)],
    [0, 1, (1 - right) * up],
    [1, 1, right * up],
  ];
  let sum = 0;
  let squares = 0;
  for (const [i, j, weight] of corners) {
    sum += weight * latticeNormal(floorSeed, column + i, row + j);
    squares += weight * weight;
  }
  // Between the corners their mean would vary less than at them.
  return (SHADOW_DB * sum) / Math.sqrt(squares);
}

function bodyEffect(source: Place, {x, y}: Place, headingDegrees: number): number {
  const direction = Math.atan2(source.x - x, source.y - y);
  return BODY_DB * Math.cos(direction - (headingDegrees * Math.PI) / 180);
}

/** A jittered grid of access points under the ceiling of a floor. */
function ceilingPlaces(level: number, random: Random): Place[] {
  // All storeys of the tower are built alike.
  const plannedLevel = LEVELS.includes(level) ? level : 17;
  const rings = ROOMS.filter(room => room.level === plannedLevel).map(({ring}) => ring);
  // Along the building's walls, which stand askew to the compass.
  const turn = (48 * Math.PI) / 180;
  const points = rings.flat().map(({x, y}) => ({
    s: x * Math.sin(turn) + y * Math.cos(turn),
    t: y * Math.sin(turn) - x * Math.cos(turn),
  }));
  const [s0, s1] = [Math.min(...points.map(({s}) => s)), Math.max(...points.map(({s}) => s))];
  const [t0, t1] = [Math.min(...points.map(({t}) => t)), Math.max(...points.map(({t}) => t))];
  const [width, depth] = [(s1 - s0) / COLUMNS, (t1 - t0) / ROWS];
  const places: Place[] = [];
  for (let i = 0; i < COLUMNS * ROWS; i++) {
    const s = s0 + width * ((i % COLUMNS) + 0.5 + 0.4 * (random.next() - 0.5));
    const t = t0 + depth * (Math.floor(i / COLUMNS) + 0.5 + 0.4 * (random.next() - 0.5));
    const x = s * Math.sin(turn) - t * Math.cos(turn);
    const y = s * Math.cos(turn) + t * Math.sin(turn);
    places.push({x, y, z: baseHeightOf(level) + CEILING_METRES, level, isOutdoors: false});
  }
  return places.filter(place => rings.some(ring => isInside(ring, place)) || place.level > 2);
}

function addressOf(firstByte: string, count: number): string {
  const digits = (0x4f1000 + count).toString(16);
  const bytes = [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4, 6)];
  return `${firstByte}:17:${bytes.join(':')}:${((count * 5) % 16).toString(16)}0`;
}
