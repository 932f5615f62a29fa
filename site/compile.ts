/*
 * Turns the floor plans into the text of the app's data files, keyed by file name; nothing is
 * written to disk here. Each plan becomes the layers of its level, and these merge into one record
 * under names such as level17Rooms. Walkways, derived data and halo areas are worked out from the
 * merged layers, so all floors have to be read first, while the vertical links need only the list
 * of levels.
 */
import {readFileSync} from 'node:fs';
import {deriveSiteData} from '../src/building/derivedSiteData';
import type {Position} from '../src/building/geometry';
import {campusBounds, campusOutline, outdoorWalkways} from './campus';
import {haloAreas} from './haloAreas';
import {type AnyLayer, floorLayers} from './layers';
import {readPlan} from './plan';

/**
 * Ordered from the lowest floor up, because verticalLinks joins each level to the next one in this
 * list. Four levels share a plan, and the level handed to readPlan is what tells them apart.
 */
const PLANS: [level: number, file: string][] = [
  [1, 'level-1'],
  [2, 'level-2'],
  [17, 'levels-17-to-20'],
  [18, 'levels-17-to-20'],
  [19, 'levels-17-to-20'],
  [20, 'levels-17-to-20'],
  [21, 'level-21'],
];
export const LEVELS = PLANS.map(([level]) => level);

/** Compiles the plans into the app's site data: the text of every file, by its name. */
export function compileSite(): Record<string, string> {
  const floors = PLANS.map(([level, file]) => {
    const text = readFileSync(new URL(`plans/${file}.plan`, import.meta.url), 'utf8');
    return floorLayers(readPlan(text, level));
  });
  const layers = Object.assign({}, ...floors) as Record<string, AnyLayer>;
  const data = {
    ...layers,
    verticalLinks: verticalLinks(),
    outdoorWalkways: outdoorWalkways(nodePositions(layers)),
    campusOutline: campusOutline(),
    campusBounds: campusBounds(),
    derived: derived(layers),
    haloAreas: Object.assign({}, ...LEVELS.map(level => haloAreasOf(level, layers))),
  };
  const files = Object.entries(data).map(([name, content]) => [`${name}.json`, fileText(content)]);
  return {...Object.fromEntries(files), 'floorLayers.ts': layerList(Object.keys(layers))};
}

/** The module that gathers the layers of every floor, each under its file's name. */
function layerList(names: string[]): string {
  const floors = LEVELS.map(level => {
    const start = `level${level}`;
    // Taking off everything after the last digit leaves level1 or level17 whole; a plain prefix
    // test would give level17Rooms to level 1 as well.
    const layers = names.filter(name => name.replace(/\D+$/, '') === start);
    const entries = layers.map(name => {
      const key = name.slice(start.length);
      return `${key[0].toLowerCase()}${key.slice(1)}: ${name}`;
    });
    return `  {level: ${level}, ${entries.join(', ')}},\n`;
  });
  const imports = names.map(name => `import ${name} from './${name}.json';\n`);
  return `${imports.join('')}\nexport default [\n${floors.join('')}];\n`;
}

/** One feature a line: small enough to ship, and a change shows which feature it touched. */
function fileText(content: unknown): string {
  const {features, ...head} = content as {features?: unknown[]};
  if (!features) return `${JSON.stringify(content)}\n`;
  const lines = features.map(feature => JSON.stringify(feature)).join(',\n');
  // The head loses its closing brace and the features follow after a comma, so the content needs
  // at least one other property, such as type.
  return `${JSON.stringify(head).slice(0, -1)},"features":[\n${lines}\n]}\n`;
}

function verticalLinks() {
  // The index lags one behind, so LEVELS[i] is the floor below, and level 2 links straight to 17.
  // Six pairs with eight links each and STAIR-A make 49, which with the 730 edges in FLOORS gives
  // the 779 of LINK_COUNT.
  return LEVELS.slice(1).flatMap((upper, i) => {
    const lower = LEVELS[i];
    const link = (node: string, kind: 'stair' | 'lift') => ({
      fromNode: `ORV-${lower}-${node}`,
      toNode: `ORV-${upper}-${node}`,
      kind,
    });
    return [
      ...[1, 2, 3, 4].map(n => link(`STAIR-${n}`, 'stair')),
      // The way up to the footbridge.
      ...(lower === 1 ? [link('STAIR-A', 'stair')] : []),
      ...[1, 2, 3, 4].map(n => link(`LIFT-${n}`, 'lift')),
    ];
  });
}

function nodePositions(layers: Record<string, AnyLayer>): Map<string, Position> {
  const nodes = LEVELS.flatMap(level => layers[`level${level}Nodes`].features);
  return new Map(
    nodes.map(({properties, geometry}) => [
      properties.id as string,
      geometry.coordinates as Position,
    ]),
  );
}

function derived(layers: Record<string, AnyLayer>) {
  const floors = LEVELS.map(level => ({
    rooms: layers[`level${level}Rooms`],
    floor: layers[`level${level}Floor`],
    nodes: layers[`level${level}Nodes`],
  }));
  const site = deriveSiteData(floors as unknown as Parameters<typeof deriveSiteData>[0]);
  for (const room of Object.values(site.rooms)) {
    room.label_point = room.label_point?.map(eightDecimals) as Position;
  }
  return site;
}

const haloAreasOf = (level: number, layers: Record<string, AnyLayer>) =>
  haloAreas(level, layers[`level${level}Rooms`] as never, layers[`level${level}Walls`] as never);

/**
 * At about 111 km a degree of latitude, the eighth decimal is roughly a millimetre.
 */
const eightDecimals = (degrees: number) => Math.round(degrees * 1e8) / 1e8;
