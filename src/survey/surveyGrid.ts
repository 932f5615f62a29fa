import {
  frameOf,
  fromGridMetres,
  type GridFrame,
  ringAt,
  toGridMetres,
} from '../building/floorFrame';
import type {Floor} from '../building/floors';
import {distanceInMetres, type Position} from '../building/geometry';
import type {Layer, Polygon} from '../building/layers';
import {shapeContains} from '../building/polygons';

/** A surveyed place with the strongest mean level heard there; null before its first scan. */
export type MeasuredSpot = {coordinates: Position; strongestRssi: number | null};
export type GridCellProperties = {
  /** A corridor or a lobby runs through the square. */
  isWalkable: boolean;
  /** A measured spot lies in this square or in one beside it. */
  isCovered: boolean;
  hasEstimate: boolean;
  /** In dBm; says nothing where there is no estimate. */
  estimatedRssi: number;
};
export type SurveyGrid = {cells: Layer<Polygon, GridCellProperties>; coveredPercentage: number};

// In metres.
export const GRID_DEFAULT_SPACING = 4;
export const GRID_MIN_SPACING = 1;
export const GRID_MAX_SPACING = 8;
export const GRID_SPACING_STEP = 0.5;
export const ESTIMATE_REACH_METRES = 8;

const WALKABLE_CATEGORIES = ['corridor', 'lobby'];
/** Squares are looked through at points about so far apart, narrower than any corridor. */
const SAMPLE_METRES = 1;

/** Squares over the whole floor, along its walls, with what the survey knows of each. */
export function surveyGrid(
  floor: Floor,
  spacingMetres: number,
  measuredSpots: MeasuredSpot[],
  publishedSpots: MeasuredSpot[] = [],
): SurveyGrid {
  const frame = frameOf(floor);
  const measured = measuredSpots.filter(spot => spot.strongestRssi !== null);
  const near = new Set(
    measured.flatMap(({coordinates}) => squaresAround(squareAt(frame, spacingMetres, coordinates))),
  );
  const spots = [...measured, ...publishedSpots];
  const features = gridSquares(floor, frame, spacingMetres).map(({square, isWalkable}) => {
    const rssi = estimatedRssi(squareCentre(frame, spacingMetres, square), spots);
    return {
      type: 'Feature' as const,
      properties: {
        isWalkable,
        isCovered: near.has(square.join()),
        hasEstimate: rssi !== null,
        estimatedRssi: rssi ?? 0,
      },
      geometry: {
        type: 'Polygon' as const,
        coordinates: [squareRing(frame, spacingMetres, square)],
      },
    };
  });
  const walkable = features.filter(({properties}) => properties.isWalkable);
  const covered = walkable.filter(({properties}) => properties.isCovered);
  return {
    cells: {type: 'FeatureCollection', features},
    coveredPercentage: Math.floor((100 * covered.length) / Math.max(1, walkable.length)),
  };
}

/** The centre of the grid's square that holds the position; null beside the floor. */
export function gridSquareCentre(
  floor: Floor,
  spacingMetres: number,
  position: Position,
): Position | null {
  if (!isOnFloor(floor, position)) return null;
  const frame = frameOf(floor);
  return squareCentre(frame, spacingMetres, squareAt(frame, spacingMetres, position));
}

export function isOnFloor(floor: Floor, position: Position): boolean {
  return floor.floorBase.features.some(({geometry}) => shapeContains(geometry, position));
}

/** Where a tap or a long press puts a point; null where none may stand. */
export function placedSpot(
  floor: Floor,
  spacingMetres: number,
  position: Position,
  isGridShown: boolean,
  isExactSpot: boolean,
): Position | null {
  const spot =
    isGridShown && !isExactSpot ? gridSquareCentre(floor, spacingMetres, position) : position;
  return spot && isOnFloor(floor, spot) ? spot : null;
}

type Square = [column: number, row: number];

function gridSquares(floor: Floor, frame: GridFrame, spacing: number) {
  const corridors = floor.data.features.filter(({properties}) =>
    WALKABLE_CATEGORIES.includes(properties.category),
  );
  const squares: {square: Square; isWalkable: boolean}[] = [];
  for (let column = 0; column * spacing < frame.size[0]; column++) {
    for (let row = 0; row * spacing < frame.size[1]; row++) {
      const samples = samplesIn(frame, spacing, [column, row]);
      if (!samples.some(sample => isOnFloor(floor, sample))) continue;
      const isWalkable = corridors.some(({geometry}) =>
        samples.some(sample => shapeContains(geometry, sample)),
      );
      squares.push({square: [column, row], isWalkable});
    }
  }
  return squares;
}

function samplesIn(frame: GridFrame, spacing: number, [column, row]: Square): Position[] {
  const count = Math.ceil(spacing / SAMPLE_METRES);
  const offsets = Array.from({length: count}, (_, i) => ((i + 0.5) * spacing) / count);
  return offsets.flatMap(along =>
    offsets.map(across =>
      fromGridMetres(frame.origin, frame.bearing, [
        column * spacing + along,
        row * spacing + across,
      ]),
    ),
  );
}

/** The mean of the spots in reach, the nearer the heavier. */
function estimatedRssi(at: Position, spots: MeasuredSpot[]): number | null {
  let sum = 0;
  let weights = 0;
  for (const {coordinates, strongestRssi} of spots) {
    const metres = distanceInMetres(coordinates, at);
    if (strongestRssi === null || metres > ESTIMATE_REACH_METRES) continue;
    const weight = 1 / Math.max(metres, SAMPLE_METRES) ** 2;
    sum += weight * strongestRssi;
    weights += weight;
  }
  return weights > 0 ? sum / weights : null;
}

function squareAt({origin, bearing}: GridFrame, spacing: number, position: Position): Square {
  const [along, across] = toGridMetres(origin, bearing, position);
  return [Math.floor(along / spacing), Math.floor(across / spacing)];
}

const squaresAround = ([column, row]: Square) =>
  [-1, 0, 1].flatMap(right => [-1, 0, 1].map(up => [column + right, row + up].join()));

const squareCentre = ({origin, bearing}: GridFrame, spacing: number, [column, row]: Square) =>
  fromGridMetres(origin, bearing, [(column + 0.5) * spacing, (row + 0.5) * spacing]);

const squareRing = (frame: GridFrame, spacing: number, [column, row]: Square) =>
  ringAt(frame, [column * spacing, row * spacing], spacing);
