import {expect, test} from 'vitest';
import derived from '../data/site/derived.json';
import {deriveSiteData} from './derivedSiteData';
import {distanceInMetres, type Position} from './geometry';
import type {FloorSurfaceLayer, StoredRoomsLayer} from './layers';
import {withoutSeating} from './openFloor';
import {floorElevationAt, withRoomElevations} from './roomElevations';
import {nameWithoutFloor, roomLabelPoints} from './roomLabels';
import {SITE_LAYERS} from './siteLayers';

// Metres of a kind: a hundred thousandth of a degree.
const UNIT = 0.00001;
const ring = (...points: Position[]) =>
  [...points, points[0]].map(([x, y]): Position => [x * UNIT, y * UNIT]);
const box = (west: number, south: number, east: number, north: number) => [
  ring([west, south], [east, south], [east, north], [west, north]),
];

type Surface = {level: number; elevation: number; surface?: string; at: Position[][]};

const surfaces = (list: Surface[]): FloorSurfaceLayer => ({
  type: 'FeatureCollection',
  features: list.map(({at, ...properties}) => ({
    type: 'Feature',
    properties,
    geometry: {type: 'Polygon', coordinates: at},
  })),
});

const room = (name: string, coordinates: Position[][], category = 'other') =>
  ({
    type: 'FeatureCollection',
    features: [
      {
        type: 'Feature',
        properties: {room_id: 'R', name, level: 1, category},
        geometry: {type: 'Polygon', coordinates},
      },
    ],
  }) as StoredRoomsLayer;

const SQUARE = box(0, 0, 4, 4);

test.each<[string, Surface[], inRoom: number, underNode: number]>([
  ['nothing', [], 0, 0],
  ['the raised floor of level 1', [{level: 1, elevation: 1.5, at: SQUARE}], 1.5, 1.5],
  [
    'a landing over the raised floor',
    [
      {level: 1, elevation: 2.52, at: SQUARE},
      {level: 1, elevation: 1.5, at: SQUARE},
    ],
    1.5,
    2.52,
  ],
  ['a landing of level 2', [{level: 2, elevation: 1.7, at: SQUARE}], 0, 1.7],
  ['low seating', [{level: 1, elevation: 0.5, surface: 'seating', at: SQUARE}], 0, 0.5],
  ['a hole', [{level: 1, elevation: 1.5, at: [...SQUARE, ...box(1, 1, 3, 3)]}], 0, 0],
])('the floor over %s', (_, list, inRoom, underNode) => {
  expect(floorElevationAt([2 * UNIT, 2 * UNIT], surfaces(list), true)).toBe(inRoom);
  expect(floorElevationAt([2 * UNIT, 2 * UNIT], surfaces(list), false)).toBe(underNode);
});

test('a point on the outline stands on the surface', () => {
  const floor = surfaces([{level: 1, elevation: 1, at: SQUARE}]);
  expect([
    floorElevationAt([0, 2 * UNIT], floor, true),
    floorElevationAt([4 * UNIT, 4 * UNIT], floor, true),
    floorElevationAt([5 * UNIT, 4 * UNIT], floor, true),
  ]).toEqual([1, 1, 0]);
});

test('labels stand in the middle of the largest open floor', () => {
  const tiers = surfaces([{level: 21, elevation: 1, surface: 'seating', at: box(1, 0, 2, 4)}]);
  const label = (name: string, outline: Position[][]) =>
    withRoomElevations(
      room(name, outline),
      tiers,
      withoutSeating,
    ).features[0].properties.label_point!.map(degrees => degrees / UNIT);
  expect(label('21F Auditorium', SQUARE)[0]).toBeCloseTo(3, 1);
  expect(label('21F Booth', box(1, 0, 2, 1))[0]).toBeCloseTo(1.5, 1);
  const corner = [ring([0, 0], [4, 0], [4, 1], [1, 1], [1, 4], [0, 4])];
  expect(label('2F Lift Lobby 1', corner)).toEqual([2, 2]);
});

test.each([
  ['21F Female Away Shower Area', 'washroom', 'Female Away Shower Area', 'washroom-female'],
  ['2F Male Washroom', 'washroom', 'Male Washroom', 'washroom-male'],
  ['1F All-gender (Male, Female)', 'washroom', 'All-gender (Male, Female)', 'washroom'],
  ['Room 1713', 'classroom', 'Room 1713', 'classroom'],
])('%s is labelled', (name, category, label, icon) => {
  const rooms = withRoomElevations(room(name, SQUARE, category), surfaces([]));
  expect(roomLabelPoints(rooms).features[0].properties).toMatchObject({label, icon});
});

test('only one floor prefix is removed, and only in capitals', () => {
  expect([nameWithoutFloor('17F 18F Door'), nameWithoutFloor('17f Door')]).toEqual([
    '18F Door',
    '17f Door',
  ]);
});

test('the compiled label points and heights are those of the compiled layers', () => {
  const fresh = deriveSiteData(SITE_LAYERS);
  expect(derived.nodeElevations).toEqual(fresh.nodeElevations);
  expect(Object.keys(derived.rooms)).toEqual(Object.keys(fresh.rooms));
  const stale = Object.entries(derived.rooms).filter(([id, {elevation, label_point}]) => {
    const metres = distanceInMetres(label_point as Position, fresh.rooms[id].label_point!);
    return elevation !== fresh.rooms[id].elevation || metres > 0.01;
  });
  expect(stale).toEqual([]);
});
