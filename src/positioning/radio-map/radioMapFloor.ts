import {squareAlongFloor} from '../../building/floorFrame';
import {floorIdOf} from '../../building/floorIds';
import {EMPTY_LAYER, type Floor, findFloor} from '../../building/floors';
import type {FloorSurfaceLayer, StoredRoomsLayer} from '../../building/layers';
import {withRoomElevations} from '../../building/roomElevations';

export type FloorDetails = {floorId: string; level: number; building: string};

/** A made-up floor on which surveyors can practise. */
export const PRACTICE_LEVEL = 0;
export const PRACTICE_FLOOR_ID = 'TEST';

const PRACTICE_SIDE_METRES = 16;
let practiceFloor: Floor | undefined;

export function radioMapFloor(level: number): Floor {
  if (level !== PRACTICE_LEVEL) return findFloor(level);
  practiceFloor ??= newPracticeFloor();
  return practiceFloor;
}

export function radioMapFloorDetails(level: number): FloorDetails {
  return level === PRACTICE_LEVEL
    ? {floorId: PRACTICE_FLOOR_ID, level, building: 'Practice'}
    : {floorId: floorIdOf(level), level, building: 'Orvelane'};
}

/** Where the exports of a floor's survey and tests go. */
export const radioMapFolderName = (level: number) =>
  level === PRACTICE_LEVEL ? 'practice' : `level${level}`;

function newPracticeFloor(): Floor {
  const geometry = {
    type: 'Polygon' as const,
    coordinates: [squareAlongFloor(findFloor(18), PRACTICE_SIDE_METRES)],
  };
  const floorBase: FloorSurfaceLayer = {
    type: 'FeatureCollection',
    features: [{type: 'Feature', properties: {level: PRACTICE_LEVEL, elevation: 0}, geometry}],
  };
  const rooms: StoredRoomsLayer = {
    type: 'FeatureCollection',
    features: [
      {
        type: 'Feature',
        properties: {
          room_id: `${PRACTICE_FLOOR_ID}-R001`,
          name: 'Practice floor',
          level: PRACTICE_LEVEL,
          category: 'corridor',
        },
        geometry,
      },
    ],
  };
  return {
    level: PRACTICE_LEVEL,
    baseHeight: 0,
    data: withRoomElevations(rooms, floorBase),
    floorBase,
    walls: EMPTY_LAYER,
    stairTreads: EMPTY_LAYER,
    nodes: EMPTY_LAYER,
    edges: EMPTY_LAYER,
  };
}
