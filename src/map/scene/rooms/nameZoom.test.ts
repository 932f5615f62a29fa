/*
 * Checks the zooms of flat names, first on points of the real floors and then on rectangles with
 * known sides.
 */
import {expect, test} from 'vitest';
import {movedBy, type Position} from '../../../building/geometry';
import {ALL_FLOOR_LABEL_POINTS} from './floorLabelPoints';
import {nameZooms} from './nameZoom';

const FIRST_SCREEN_ZOOM = 19.34;

test.each([
  ['Room 1708', true],
  ['1F Innovation Hub', true],
  ['17F Lift Lobby 2', true],
  ['1F Fire Command Center', false],
  ['1F Security Area', false],
  ['17F Office Pantry', false],
])('%s has space for its name on the first screen: %s', (name, hasSpace) => {
  const room = ALL_FLOOR_LABEL_POINTS.features.find(({properties}) => properties.name === name)!;
  expect(room.properties.flatNameZoom <= FIRST_SCREEN_ZOOM).toBe(hasSpace);
});

const AT: Position = [-38.2, 15.1];
/** A room along the building; names run towards 318 degrees. */
const outline = (length: number, width: number) =>
  [
    [1, 1],
    [1, -1],
    [-1, -1],
    [-1, 1],
    [1, 1],
  ].map(([x, y]) => movedBy(movedBy(AT, 318, (x * length) / 2), 228, (y * width) / 2));
/**
 * The category matters: a lobby would get its zoom half a level earlier. The sizes keep the
 * results above the lower limit of 18.4, which would hide the differences.
 */
const zoomIn = (label: string, length: number, width: number) =>
  nameZooms({label, category: 'office'} as never, outline(length, width), AT).flatNameZoom;

// "Laboratory" measures 10 × 0.6 − 3 × 0.28 = 5.16 ems, so half its box is 35.54 by 9.8 pixels.
// Length allows 2.5 / 35.54 = 0.07 metres per pixel, and even the halved width allows 1.25 / 9.8 =
// 0.13, so length decides.
test('a room half as long needs twice the zoom, one half as wide has space all the same', () => {
  const zoom = zoomIn('Laboratory', 5, 5);
  expect(zoomIn('Laboratory', 2.5, 5)).toBeCloseTo(zoom + 1);
  expect(zoomIn('Laboratory', 5, 2.5)).toBeCloseTo(zoom);
  expect(zoomIn('Lab', 5, 5)).toBeLessThan(zoom);
});
