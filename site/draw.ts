/*
 * Command-line script that paints each chosen floor as an SVG in a browser page and saves a
 * screenshot of it. The arguments are read once, when the module loads, and the floors then go one
 * after another through the same page. All geometry passes through toGrid, so the drawing is laid
 * out in metres along the building and not in degrees.
 */
import {mkdirSync} from 'node:fs';
import {fileURLToPath} from 'node:url';
import {chromium} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';
import type {Position} from '../src/building/geometry';
import {landingMinimumElevation} from '../src/building/roomElevations';
import {LEVELS} from './compile';
import {readSite, type SiteFloor} from './compiled';
import {toGrid} from './frame';

// Draws the compiled floors for people to look at, whole or between two corners on the grid:
// npm run site:draw -- 1 17 --simple --part 46,19,65,39

const FOLDER = new URL('../build/site/', import.meta.url);
const WIDTH = 1700;

/**
 * Fill for each room category; one without an entry here would get the word undefined as its fill.
 */
const COLORS: Record<string, string> = {
  corridor: '#dcebf7',
  lobby: '#c9dff2',
  entrance: '#d3e4ff',
  'assembly-area': '#e6eef5',
  driveway: '#e4e4e4',
  'fire-exit': '#c5e8c6',
  stairwell: '#d5ecd9',
  lift: '#c8ccd2',
  washroom: '#e9d3f0',
  office: '#f4e3c8',
  classroom: '#fde9dd',
  laboratory: '#fbe3d0',
  'lost-and-found': '#d8efe9',
  library: '#f6edc9',
  gymnasium: '#f3e6d8',
  auditorium: '#f2dfe1',
  other: '#ececec',
};

const args = process.argv.slice(2);
const isSimple = args.includes('--simple');
const part = args.includes('--part') ? args[args.indexOf('--part') + 1] : '-4,-3,68,44';
/**
 * Options and the list of corners turn into NaN, which isn't a level, so the numbers may stand
 * before or after them.
 */
const wanted = args.map(Number).filter(level => LEVELS.includes(level));
drawFloors(readSite().floors.filter(({level}) => !wanted.length || wanted.includes(level)));

async function drawFloors(floors: SiteFloor[]) {
  mkdirSync(FOLDER, {recursive: true});
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const [s0, t0, s1, t1] = part.split(',').map(Number);
  // Keeps the scale equal both ways: the default part is 72 by 47 m, so a width of 1700 pixels
  // makes a height of 1110.
  const height = Math.round((WIDTH * (t1 - t0)) / (s1 - s0));
  const page = await browser.newPage({viewport: {width: WIDTH, height}});
  for (const floor of floors) {
    // North-west is up: t grows upwards, unlike the rows of an image.
    await page.setContent(`<body style="margin:0">
      <svg width="${WIDTH}" height="${height}" viewBox="${s0} ${-t1} ${s1 - s0} ${t1 - t0}"
        font-family="sans-serif" font-size="0.5" text-anchor="middle">
        <g transform="scale(1 -1)">${drawing(floor)}</g>
      </svg>`);
    const name = `level-${floor.level}${isSimple ? '-simple' : ''}.png`;
    const path = fileURLToPath(new URL(name, FOLDER));
    await page.screenshot({path});
    console.log(path);
  }
  await browser.close();
}

function drawing(floor: SiteFloor): string {
  const shapes = isSimple ? floor.simple : floor;
  const surfaces = shapes.floor.features.map(({geometry}) => path(geometry, 'fill="#f7f7f7"'));
  const raised = shapes.floor.features
    .filter(({properties}) => properties.elevation! > landingMinimumElevation(floor.level))
    .map(({geometry}) =>
      path(geometry, 'fill="#456" fill-opacity="0.15" stroke="#456" stroke-width="0.04"'),
    );
  const rooms = shapes.rooms.features.map(({properties, geometry}) =>
    path(geometry, `fill="${COLORS[properties.category]}"`),
  );
  const treads = shapes.stairTreads.features.map(({geometry}) =>
    path(geometry, 'fill="#fff" fill-opacity="0.6" stroke="#777" stroke-width="0.03"'),
  );
  const walls = shapes.walls.features.map(({properties, geometry}) =>
    path(geometry, `fill="${properties.height < 3 ? '#8a8a8a' : '#2b2b2b'}"`),
  );
  const edges = floor.edges.features.map(({geometry}) => {
    // Takes an edge as one straight line between its first two positions.
    const [[s0, t0], [s1, t1]] = geometry.coordinates.map(toGrid);
    return `<path d="M${s0} ${t0}L${s1} ${t1}" stroke="#d33" stroke-width="0.04"/>`;
  });
  const nodes = floor.nodes.features.map(({geometry}) => {
    const [s, t] = toGrid(geometry.coordinates);
    return `<circle cx="${s}" cy="${t}" r="0.09" fill="#d33"/>`;
  });
  const names = floor.rooms.features.map(({properties}) => {
    const [s, t] = toGrid(floor.labelPoints.get(properties.room_id)!);
    const name = properties.name.replace(/^\d+F /, '').replace('&', '&amp;');
    // The group around the drawing is flipped, which would mirror the letters. Flipping each text
    // again undoes that, and −t makes up for the shift: for t = 10, y = −10 turns into 10 here and
    // back into −10 in the group, where a shape at t = 10 lands too.
    return `<text x="${s}" y="${-t}" transform="scale(1 -1)">${name}</text>`;
  });
  // Later shapes paint over earlier ones: rooms cover the surfaces, and the network and the names
  // stay on top of the walls.
  return [surfaces, rooms, raised, treads, walls, edges, nodes, names].flat().join('');
}

function path(geometry: {type: string; coordinates: unknown}, attributes: string): string {
  // A multipolygon is a list of polygons, so one level is flattened to bring all its rings into a
  // single path, where evenodd leaves the holes open whichever way the rings run.
  const rings = (
    geometry.type === 'Polygon' ? geometry.coordinates : (geometry.coordinates as unknown[]).flat()
  ) as Position[][];
  const d = rings.map(ring => `M${ring.map(at => toGrid(at).join(' ')).join('L')}Z`).join('');
  return `<path d="${d}" fill-rule="evenodd" ${attributes}/>`;
}
