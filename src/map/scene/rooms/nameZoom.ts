import {metresPerDegreeAt, type Position} from '../../../building/geometry';
import type {LabelPointFeature} from '../../../building/roomLabels';
import {zoomForPixels} from '../groundResolution';
import {
  FLAT_NAME_MAX_WIDTH,
  FLAT_NAME_ROTATION,
  POI_LABEL_MAX_WIDTH,
  POI_LABEL_SIZE,
} from './poiStyle';

/** Ems, as the app's font runs. */
const NARROW = {pattern: /[ '.,1fijlrtI]/, width: 0.32};
const WIDE = {pattern: /[mwMW]/, width: 0.88};
const ORDINARY_WIDTH = 0.6;
const LINE_HEIGHT = 1.2;
/** Pixels between a name and the walls. */
const MARGIN = 2;

/** Farther out, only some of many equal rooms would have space for their numbers. */
const EARLIEST_ZOOM = 18.4;
/** Zoom levels by which a name may come before it has its space. */
const HEAD_START = 0.5;

/** The zooms from which a room's name has space between its walls, upright or flat on the floor. */
export function nameZooms(
  {label, room_no, category}: LabelPointFeature['properties'],
  outline: Position[],
  at: Position,
) {
  const upright = fittingZoom(label, POI_LABEL_MAX_WIDTH, outline, at);
  const flat = fittingZoom(room_no ?? label, FLAT_NAME_MAX_WIDTH, outline, at);
  // Upright names step aside where they are in the way, and no wall stands beside a lobby.
  return {
    nameZoom: Math.max(EARLIEST_ZOOM, upright - HEAD_START),
    flatNameZoom: Math.max(EARLIEST_ZOOM, category === 'lobby' ? flat - HEAD_START : flat),
  };
}

function fittingZoom(name: string, maximumEms: number, outline: Position[], at: Position): number {
  const lines = linesOf(name, maximumEms);
  const halfWidth = (Math.max(...lines) * POI_LABEL_SIZE) / 2 + MARGIN;
  const halfHeight = (lines.length * LINE_HEIGHT * POI_LABEL_SIZE) / 2 + MARGIN;

  // In halves of the name's box, which ends where the larger coordinate is 1.
  const corners = outline.map(corner => {
    const [x, y] = alongBuilding(corner, at);
    return [x / halfWidth, y / halfHeight];
  });
  const distances = corners.slice(1).map((corner, i) => distanceToEdge(corners[i], corner));
  return zoomForPixels(Math.min(...distances), 1);
}

function linesOf(name: string, maximumEms: number): number[] {
  const lines: number[] = [];
  for (const word of name.split(' ')) {
    const width = widthOf(word);
    const longer = (lines.at(-1) ?? Infinity) + widthOf(' ') + width;
    if (longer > maximumEms) lines.push(width);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}

const widthOf = (text: string) =>
  [...text].reduce((sum, letter) => {
    const special = [NARROW, WIDE].find(({pattern}) => pattern.test(letter));
    return sum + (special?.width ?? ORDINARY_WIDTH);
  }, 0);

/** Metres from a point, to the right and upwards as names are read. */
function alongBuilding([longitude, latitude]: Position, from: Position): [number, number] {
  const [eastScale, northScale] = metresPerDegreeAt(from);
  const [east, north] = [(longitude - from[0]) * eastScale, (latitude - from[1]) * northScale];
  const angle = (FLAT_NAME_ROTATION * Math.PI) / 180;
  return [
    east * Math.cos(angle) - north * Math.sin(angle),
    east * Math.sin(angle) + north * Math.cos(angle),
  ];
}

/** How far a box around the origin can grow, the same on all sides, until it meets the edge. */
function distanceToEdge([x1, y1]: number[], [x2, y2]: number[]): number {
  const [dx, dy] = [x2 - x1, y2 - y1];
  // The nearest point is an end, or where one of the coordinates or their difference changes sign.
  const shares = [0, 1, -x1 / dx, -y1 / dy, (y1 - x1) / (dx - dy), -(x1 + y1) / (dx + dy)];
  return Math.min(
    ...shares
      .filter(share => share >= 0 && share <= 1)
      .map(share => Math.max(Math.abs(x1 + share * dx), Math.abs(y1 + share * dy))),
  );
}
