import {type NodeKind, ROOM_CATEGORIES, type RoomCategory} from '../src/building/layers';
import type {GridPoint} from './frame';

/** A floor as drawn in `plans/`; the README explains the notation. */
export type Plan = {
  level: number;
  rooms: PlannedRoom[];
  shafts: Outline[];
  nodes: PlannedNode[];
  edges: PlannedEdge[];
  surfaces: PlannedSurface[];
  flights: Flight[];
  openings: Box[];
  walls: PlannedWall[];
  columns: Box[];
};

export type PlannedRoom = {
  fid: number;
  number: number;
  name: string;
  roomNumber: string | null;
  category: RoomCategory;
  isAccessible: boolean;
  doors: string[];
  outline: Outline;
};
export type PlannedNode = {fid: number; id: string; kind: NodeKind; at: GridPoint};
export type PlannedEdge = {fid: number; from: string; to: string};
export type PlannedSurface = {fid: number; elevation: number; isSeating: boolean; area: string};
export type Flight = {
  fid: number;
  firstStep: number;
  lastStep: number;
  /** Along s or t, up or down the axis. */
  climbs: '+s' | '-s' | '+t' | '-t';
  elevation: number;
  box: Box;
};
export type PlannedWall = {height: number; thickness: number; lines: GridPoint[][]};

/** Pieces that make up a shape; two points are the corners of a box. */
export type Outline = GridPoint[][];
export type Box = [GridPoint, GridPoint];

type Sections = Map<string, string[]>;

/** Reads a plan file; the floor that a level section changes starts as a copy of the common one. */
export function readPlan(text: string, level: number): Plan {
  const sections = readSections(text);
  const lines = (name: string) => sections.get(name) ?? [];
  for (const name of ['rooms', `level ${level}`]) refuseRepeatedRooms(lines(name), level);
  const rooms = numbered(lines('rooms')).map(([fid, line]) => readRoom(line, fid, level));
  const plan: Plan = {
    level,
    rooms: withChanges(rooms, lines(`level ${level}`), level),
    shafts: lines('shafts').map(readOutline),
    nodes: numbered(words(lines('nodes'))).map(([fid, word]) => readNode(word, fid, level)),
    edges: readEdges(words(lines('edges')), level),
    surfaces: numbered(lines('floor')).map(([fid, line]) => readSurface(line, fid)),
    flights: readFlights(lines('stairs')),
    openings: lines('openings').flatMap(readOutline).map(asBox),
    walls: lines('walls').map(readWall),
    columns: lines('columns').flatMap(readOutline).map(asBox),
  };
  refuseSlips(plan);
  return plan;
}

/** Of two rooms with one number, only the second would be built. */
function refuseRepeatedRooms(lines: string[], level: number) {
  const numbers = numbered(lines).map(([, line]) => Number.parseInt(line, 10));
  const twice = numbers.find((number, i) => numbers.indexOf(number) !== i);
  if (twice !== undefined) throw new Error(`Level ${level}: two rooms have the number ${twice}`);
}

function refuseSlips({level, rooms, nodes, edges}: Plan) {
  const ids = nodes.map(node => node.id);
  const isMissing = (id: string) => !ids.includes(id);
  const slips = [
    ...rooms
      .filter(({category}) => !ROOM_CATEGORIES.includes(category))
      .map(({name, category}) => `${name}: "${category}" is no category`),
    ...rooms.flatMap(({name, doors}) =>
      doors.filter(isMissing).map(id => `${name}: there is no node ${id}`),
    ),
    ...edges
      .filter(({from, to}) => isMissing(from) || isMissing(to))
      .map(({from, to}) => `The edge ${from} → ${to} names a node that isn't there`),
  ];
  if (slips.length > 0) throw new Error(slips.map(slip => `Level ${level}: ${slip}`).join('\n'));
}

// An unindented line starts a section; "#" after two blanks starts a remark.
function readSections(text: string): Sections {
  const sections: Sections = new Map();
  let current: string[] = [];
  for (const raw of text.split('\n')) {
    const line = raw.replace(/(^|\s{2,})# .*$/, '').trimEnd();
    if (line === '') continue;
    if (line.startsWith(' ')) current.push(line.trim());
    else {
      current = [];
      sections.set(line, current);
    }
  }
  return sections;
}

const words = (lines: string[]) => lines.join(' ').split(/\s+/).filter(Boolean);

// Features count on from their predecessor; "#30" sets the count where numbers were given up.
function numbered(items: string[]): [fid: number, item: string][] {
  const result: [number, string][] = [];
  let next = 1;
  for (const item of items) {
    const mark = item.match(/^#(\d+) ?/);
    if (mark) next = Number(mark[1]);
    const rest = item.slice(mark?.[0].length ?? 0);
    if (rest) result.push([next++, rest]);
  }
  return result;
}

const cells = (line: string) => line.split('|').map(cell => cell.trim());

function readRoom(line: string, fid: number, level: number, base?: PlannedRoom): PlannedRoom {
  const [number, title, kind, doors, outline] = cells(line);
  if (!base && outline === undefined) throw new Error(`Level ${level}: "${line}" has no shape`);
  const [category, access] = kind ? kind.split(' ') : [base!.category];
  const doorIds = doors === undefined ? base!.doors : words([doors]).map(id => nodeId(id, level));
  return {
    fid,
    number: Number(number),
    ...readTitle(title, level),
    category: category as RoomCategory,
    isAccessible: access ? access === 'open' : doorIds.length > 0,
    doors: doorIds,
    outline: outline === undefined ? base!.outline : readOutline(outline),
  };
}

// "Room #01" is Room 1701 on floor 17; "Data Center (#12)" has the number without showing it.
function readTitle(title: string, level: number) {
  const roomNumber = title.match(/#(\d\d)/)?.[1];
  if (!roomNumber) return {name: `${level}F ${title}`, roomNumber: null};
  const name = title.replace(/ \(#\d\d\)/, '').replace('#', String(level));
  return {name, roomNumber: `${level}${roomNumber}`};
}

function withChanges(rooms: PlannedRoom[], changes: string[], level: number): PlannedRoom[] {
  if (changes.length === 0) return rooms;
  const byNumber = new Map(rooms.map(room => [room.number, room]));
  for (const change of changes) {
    const [[fid, line]] = numbered([change]);
    const number = Number.parseInt(line, 10);
    const base = byNumber.get(number);
    if (line.endsWith(' gone')) byNumber.delete(number);
    else byNumber.set(number, readRoom(line, base?.fid ?? Math.max(fid, number), level, base));
  }
  return [...byNumber.values()].sort((a, b) => a.number - b.number);
}

const KINDS: Record<string, [prefix: string, kind: NodeKind]> = {
  C: ['CORR', 'corridor'],
  D: ['DOOR', 'door'],
  E: ['EXIT', 'exit'],
  L: ['LIFT', 'lift'],
  S: ['STAIR', 'stair'],
};

// C7 is CORR-007, D12 DOOR-012, S1 a staircase through the building, S07 a point on other stairs.
function nodeId(short: string, level: number): string {
  const [letter, number] = [short[0], short.slice(1)];
  const kind = KINDS[letter];
  if (!kind || !number) throw new Error(`Level ${level}: "${short}" is no node`);
  let local = number;
  if (letter === 'C' || letter === 'D') local = number.padStart(3, '0');
  if (letter === 'S' && number.length === 2) local = `S${number}`;
  return `ORV-${level}-${kind[0]}-${local}`;
}

function readNode(word: string, fid: number, level: number): PlannedNode {
  const [short, at] = word.split('@');
  return {fid, id: nodeId(short, level), kind: KINDS[short[0]][1], at: readPoint(at)};
}

// "A>B>C" is two edges.
function readEdges(items: string[], level: number): PlannedEdge[] {
  const edges = items.flatMap(item => {
    const ids = item.split('>');
    return ids.length === 1 ? ids : ids.slice(1).map((id, i) => `${ids[i]}>${id}`);
  });
  return numbered(edges).map(([fid, edge]) => {
    const [from, to] = edge.split('>').map(id => nodeId(id, level));
    return {fid, from, to};
  });
}

function readSurface(line: string, fid: number): PlannedSurface {
  const [height, area] = cells(line);
  const [elevation, seating] = height.split(' ');
  return {fid, elevation: Number(elevation), isSeating: seating === 'seating', area};
}

function readFlights(lines: string[]): Flight[] {
  const flights: Flight[] = [];
  let fid = 1;
  for (const line of lines) {
    const [, mark, first, last, climbs, elevation, box] = line.match(
      /^(?:#(\d+) )?(\d+)-(\d+) ([+-][st]) (\S+) \| (.*)$/,
    )!;
    if (mark) fid = Number(mark);
    const [firstStep, lastStep] = [Number(first), Number(last)];
    flights.push({
      fid,
      firstStep,
      lastStep,
      climbs: climbs as Flight['climbs'],
      elevation: Number(elevation),
      box: asBox(readOutline(box)[0]),
    });
    fid += lastStep - firstStep + 1;
  }
  return flights;
}

function readWall(line: string): PlannedWall {
  const [size, points] = cells(line);
  const [height, thickness] = size.split(' ').map(Number);
  return {height, thickness, lines: readOutline(points)};
}

export const readOutline = (text: string): Outline =>
  text.split('+').map(piece => words([piece]).map(readPoint));

function readPoint(text: string): GridPoint {
  const point = text.split(',').map(Number);
  if (point.length !== 2 || !point.every(Number.isFinite)) throw new Error(`"${text}" is no point`);
  return point as GridPoint;
}

function asBox(points: GridPoint[]): Box {
  if (points.length !== 2) throw new Error(`A box has two corners, not ${points.length}`);
  return points as Box;
}
