import type {Position} from '../src/building/geometry';
import {fromLocal, type GridPoint, type LocalPoint, toPosition} from './frame';
import {ORIGIN} from './settings';

// The grounds around the building, in metres east and north of the site's origin.

const FIELD: LocalPoint[] = [
  [-112, -118],
  [-152, -82],
  [-212, -149],
  [-172, -185],
  [-112, -118],
];

/** Every way to the field ends along its north-east side. */
const LAST_STRETCH: LocalPoint[] = [
  [-100, -88],
  [-108, -104],
  [-112, -118],
];

const WALKWAYS: {id: string; instance: 'footbridge' | 'gates'; exit: string; way: LocalPoint[]}[] =
  [
    {
      id: 'OUT-FOOTBRIDGE',
      instance: 'footbridge',
      exit: 'ORV-2-EXIT-1',
      way: [
        [35.8, 76.4],
        [26.7, 84.8],
        [17.5, 93.2],
        [7.4, 87.9],
        [-15.5, 66],
        [-38.3, 38.3],
        [-60.2, 3.7],
        [-80.1, -40.7],
      ],
    },
    {
      id: 'OUT-GATES-STAIRS-1-2',
      instance: 'gates',
      exit: 'ORV-1-EXIT-1',
      way: [
        [60, 72.1],
        [42.8, 92.9],
        [-13.6, 41.8],
        [-38.3, 3.3],
      ],
    },
    {
      id: 'OUT-GATES-STAIRS-3-4',
      instance: 'gates',
      exit: 'ORV-1-EXIT-4',
      way: [
        [3, 14.1],
        [-35.1, 13.9],
        [-74.4, -23.2],
        [-98.7, -59],
      ],
    },
  ];

const GROUNDS: LocalPoint[] = [
  [-118, -196],
  [-176, -205],
  [-232, -152],
  [-214, -104],
  [-158, -58],
  [-126, -8],
  [-92, 42],
  [-48, 92],
  [2, 118],
  [52, 122],
  [92, 96],
  [112, 52],
  [98, 8],
  [52, -32],
  [-22, -62],
  [-72, -122],
];

/** The building with 5 m to spare. */
const BUILDING_BOX: GridPoint[] = [
  [-5.4, -5.2],
  [69.6, -5.2],
  [69.6, 45.9],
  [-5.4, 45.9],
];

/** Metres from the origin to the corners of the box that no map leaves. */
const BOUNDS: [southwest: LocalPoint, northeast: LocalPoint] = [
  [-430, -440],
  [430, 440],
];

export function outdoorWalkways(exits: Map<string, Position>) {
  const walkways = WALKWAYS.map(({id, instance, exit, way}) => {
    const start = exits.get(exit);
    if (!start) throw new Error(`${id} starts at ${exit}, which is not on any plan`);
    return {
      type: 'Feature',
      properties: {id, instance, floorId: 'ORV-1', fromNode: exit, toNode: 'OUT-FIELD'},
      geometry: {
        type: 'LineString',
        coordinates: [start, ...[...way, ...LAST_STRETCH].map(fromLocal)],
      },
    };
  });
  const field = {
    type: 'Feature',
    properties: {id: 'OUT-FIELD-AREA', name: 'KVU Sports Field'},
    geometry: {type: 'Polygon', coordinates: [FIELD.map(fromLocal)]},
  };
  return {
    type: 'FeatureCollection',
    attribution: '© OpenStreetMap contributors',
    features: [...walkways, field],
  };
}

export function campusOutline() {
  const ring = (positions: Position[]) => [[...positions, positions[0]]];
  return {
    type: 'FeatureCollection',
    features: [
      {
        type: 'Feature',
        properties: {name: 'Campus'},
        geometry: {
          type: 'MultiPolygon',
          coordinates: [ring(GROUNDS.map(fromLocal)), ring(BUILDING_BOX.map(toPosition))],
        },
      },
    ],
  };
}

export const campusBounds = () => ({
  origin: ORIGIN,
  southwest: fromLocal(BOUNDS[0]),
  northeast: fromLocal(BOUNDS[1]),
});
