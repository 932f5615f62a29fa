import campus from '../data/site/campusBounds.json';

/** Longitude and latitude in degrees, as in GeoJSON. */
export type Position = [longitude: number, latitude: number];

export const METRES_PER_DEGREE = 111320;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

// Over a campus the earth is flat enough: the error stays far below a millimetre a metre, at a
// fraction of the cost of an ellipsoid.

export function distanceInMetres(a: Position, b: Position): number {
  const east = (b[0] - a[0]) * METRES_PER_DEGREE * Math.cos(radians((a[1] + b[1]) / 2));
  const north = (b[1] - a[1]) * METRES_PER_DEGREE;
  return Math.sqrt(east * east + north * north);
}

/** Clockwise from north: 90 is east, -90 west, 180 south. */
export function bearingInDegrees(from: Position, to: Position): number {
  const east = (to[0] - from[0]) * Math.cos(radians((from[1] + to[1]) / 2));
  return (Math.atan2(east, to[1] - from[1]) * 180) / Math.PI;
}

export function movedBy(point: Position, bearingDegrees: number, metres: number): Position {
  const bearing = radians(bearingDegrees);
  return fromLocalMetres(point, Math.sin(bearing) * metres, Math.cos(bearing) * metres);
}

/** Horizontal length of a path; a path of fewer than two points has none. */
export function pathLengthMetres(path: Position[]): number {
  let metres = 0;
  for (let i = 1; i < path.length; i++) metres += distanceInMetres(path[i - 1], path[i]);
  return metres;
}

/** Metres per degree of longitude and of latitude around a position. */
export const metresPerDegreeAt = (position: Position): [number, number] => [
  METRES_PER_DEGREE * Math.cos(radians(position[1])),
  METRES_PER_DEGREE,
];

/** Eastwards and northwards of an origin; the reverse of `fromLocalMetres`. */
export function toLocalMetres(origin: Position, at: Position): [east: number, north: number] {
  const [perLongitude, perLatitude] = metresPerDegreeAt(origin);
  return [(at[0] - origin[0]) * perLongitude, (at[1] - origin[1]) * perLatitude];
}

export function fromLocalMetres(origin: Position, east: number, north: number): Position {
  const [perLongitude, perLatitude] = metresPerDegreeAt(origin);
  return [origin[0] + east / perLongitude, origin[1] + north / perLatitude];
}

/** Where the building's metres are counted from, eastwards and northwards. */
export const BUILDING_ORIGIN = campus.origin as Position;

// No map leaves this box.
export const CAMPUS_BOUNDS_NORTHEAST = campus.northeast as Position;
export const CAMPUS_BOUNDS_SOUTHWEST = campus.southwest as Position;
export const CAMPUS_MINIMUM_ZOOM_LEVEL = 16;

// The offline pack covers a wider box, so that the edge of the campus still shows its surroundings.
const TILE_MARGIN_DEGREES = 0.01;
export const CAMPUS_TILE_NORTHEAST: Position = [
  CAMPUS_BOUNDS_NORTHEAST[0] + TILE_MARGIN_DEGREES,
  CAMPUS_BOUNDS_NORTHEAST[1] + TILE_MARGIN_DEGREES,
];
export const CAMPUS_TILE_SOUTHWEST: Position = [
  CAMPUS_BOUNDS_SOUTHWEST[0] - TILE_MARGIN_DEGREES,
  CAMPUS_BOUNDS_SOUTHWEST[1] - TILE_MARGIN_DEGREES,
];

const [WEST, SOUTH] = CAMPUS_TILE_SOUTHWEST;
const [EAST, NORTH] = CAMPUS_TILE_NORTHEAST;

/** The whole world but for the box that has map tiles. */
export const CAMPUS_MASK = {
  type: 'FeatureCollection' as const,
  features: [
    {
      type: 'Feature' as const,
      properties: {},
      geometry: {
        type: 'Polygon' as const,
        coordinates: [
          [
            [-180, -85],
            [180, -85],
            [180, 85],
            [-180, 85],
            [-180, -85],
          ],
          [
            [WEST, SOUTH],
            [WEST, NORTH],
            [EAST, NORTH],
            [EAST, SOUTH],
            [WEST, SOUTH],
          ],
        ] as Position[][],
      },
    },
  ],
};

export const CAMPUS_MASK_STYLE = {fillColor: '#FFFFFF', fillOpacity: 1} as const;
