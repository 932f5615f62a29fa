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
const LETTER_WIDTH = 0.6;
/** What narrow letters lack of that, and wide ones have more. */
const WIDTH_DIFFERENCE = 0.28;
const NARROW = /[ '.,1fijlrtI]/g;
const WIDE = /[mwMW]/g;
const LINE_HEIGHT = 1.2;
/** Pixels between a name and the walls. */
const MARGIN = 2;

const COSINE = Math.cos((FLAT_NAME_ROTATION * Math.PI) / 180);
const SINE = Math.sin((FLAT_NAME_ROTATION * Math.PI) / 180);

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

  const [eastScale, northScale] = metresPerDegreeAt(at);
  let nearest = Infinity;
  let [x1, y1] = [0, 0];
  outline.forEach(([longitude, latitude], i) => {
    const [east, north] = [(longitude - at[0]) * eastScale, (latitude - at[1]) * northScale];
    // To the right and upwards as names are read, in halves of the name's box.
    const x2 = (east * COSINE - north * SINE) / halfWidth;
    const y2 = (east * SINE + north * COSINE) / halfHeight;
    if (i > 0 && !isBeyond(nearest, x1, x2) && !isBeyond(nearest, y1, y2)) {
      nearest = Math.min(nearest, distanceToEdge(x1, y1, x2, y2));
    }
    [x1, y1] = [x2, y2];
  });
  return zoomForPixels(nearest, 1);
}

/** Most edges lie on one side and farther than the nearest: that is quickly seen. */
const isBeyond = (limit: number, a: number, b: number) =>
  (a >= limit && b >= limit) || (a <= -limit && b <= -limit);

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

function widthOf(text: string): number {
  const count = (letters: RegExp) => text.match(letters)?.length ?? 0;
  return text.length * LETTER_WIDTH + (count(WIDE) - count(NARROW)) * WIDTH_DIFFERENCE;
}

/** How far a box around the origin can grow, the same on all sides, until it meets the edge. */
function distanceToEdge(x1: number, y1: number, x2: number, y2: number): number {
  const [dx, dy] = [x2 - x1, y2 - y1];
  // The nearest point is an end, or where one of the coordinates or their difference changes sign.
  const shares = [0, 1, -x1 / dx, -y1 / dy, (y1 - x1) / (dx - dy), -(x1 + y1) / (dx + dy)];
  return Math.min(
    ...shares
      .filter(share => share >= 0 && share <= 1)
      .map(share => Math.max(Math.abs(x1 + share * dx), Math.abs(y1 + share * dy))),
  );
}
