import polylabel from 'polylabel';
import type {Position} from './geometry';
import type {
  FloorSurfaceLayer,
  FloorSurfaceProperties,
  Polygon,
  RoomsLayer,
  StoredRoomsLayer,
} from './layers';
import {shapeContains} from './polygons';

/** The highest surface of level 1 that is still its floor and not a landing. */
export const RAISED_FLOOR_ELEVATION = 1.5;
export const SEATING_SURFACE = 'seating';

export const LABEL_PRECISION_DEGREES = 0.000001;

/** What is left of a room, as rings, when something covers part of its floor. */
export type OpenFloor = (room: Polygon, floorBase: FloorSurfaceLayer) => Position[][];

/**
 * Gives each room the point for its label and the height of the floor there. Cutting seating out
 * of a floor takes a heavy library, so only the data compiler, which meets seating, hands it in.
 */
export function withRoomElevations(
  rooms: StoredRoomsLayer,
  floorBase: FloorSurfaceLayer,
  openFloor: OpenFloor = room => room.coordinates,
): RoomsLayer {
  const features = rooms.features.map(room => {
    if (room.geometry.type !== 'Polygon') {
      return {...room, properties: {...room.properties, elevation: 0}};
    }
    // The lift doors open onto the middle of a lobby, whatever niches its outline has.
    const label_point = room.properties.name?.includes('Lift Lobby')
      ? boxCentre(room.geometry.coordinates[0])
      : farthestFromOutline(openFloor(room.geometry, floorBase));
    const elevation = floorElevationAt(label_point, floorBase, true);
    return {...room, properties: {...room.properties, elevation, label_point}};
  });
  return {type: 'FeatureCollection', features};
}

/**
 * Metres from the floor's base to the highest surface under a point. Rooms leave out what is
 * raised above the walking floor: landings and seating.
 */
export function floorElevationAt(
  point: Position,
  floorBase: FloorSurfaceLayer,
  isExcludingRaised: boolean,
): number {
  let highest = 0;
  for (const {properties, geometry} of floorBase.features) {
    const elevation = properties.elevation ?? 0;
    if (elevation <= highest || (isExcludingRaised && isRaised(properties))) continue;
    if (shapeContains(geometry, point)) highest = elevation;
  }
  return highest;
}

/** Surfaces of a level above this height are landings. */
export const landingMinimumElevation = (level: number) =>
  level === 1 ? RAISED_FLOOR_ELEVATION : 0;

const isRaised = ({elevation = 0, level, surface}: FloorSurfaceProperties) =>
  elevation > landingMinimumElevation(level) || surface === SEATING_SURFACE;

export const farthestFromOutline = (rings: Position[][]): Position => {
  const [longitude, latitude] = polylabel(rings, LABEL_PRECISION_DEGREES);
  return [longitude, latitude];
};

function boxCentre(ring: Position[]): Position {
  const longitudes = ring.map(([longitude]) => longitude);
  const latitudes = ring.map(([, latitude]) => latitude);
  return [
    (Math.min(...longitudes) + Math.max(...longitudes)) / 2,
    (Math.min(...latitudes) + Math.max(...latitudes)) / 2,
  ];
}
