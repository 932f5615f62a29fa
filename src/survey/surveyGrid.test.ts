import {expect, test} from 'vitest';
import {squareAlongFloor} from '../building/floorFrame';
import {findFloor} from '../building/floors';
import {distanceInMetres, movedBy, type Position} from '../building/geometry';
import {polygonContains} from '../building/polygons';
import {gridSquareCentre, isOnFloor, placedSpot, surveyGrid} from './surveyGrid';

const floor = findFloor(17);
const lobby = floor.data.features.find(room => room.properties.category === 'lobby');
const spot = lobby?.properties.label_point as Position;
const outside = movedBy(spot, 0, 200);

test('the square of a spot is one of the grid, with the spot in it', () => {
  const centre = gridSquareCentre(floor, 4, spot) as Position;
  const {cells} = surveyGrid(floor, 4, []);
  const holding = cells.features.filter(cell => polygonContains(cell.geometry.coordinates, spot));
  expect(holding).toHaveLength(1);
  const [ring] = holding[0].geometry.coordinates;
  for (const corner of ring) expect(distanceInMetres(corner, centre)).toBeCloseTo(Math.sqrt(8), 3);
  expect(holding[0].properties.isWalkable).toBe(true);
});

test('a measured spot covers its square and those around, and lends its level to the near ones', () => {
  const before = surveyGrid(floor, 4, [{coordinates: spot, strongestRssi: null}]);
  expect(before.coveredPercentage).toBe(0);
  const {cells, coveredPercentage} = surveyGrid(floor, 4, [
    {coordinates: spot, strongestRssi: -50},
  ]);
  expect(cells.features.filter(cell => cell.properties.isCovered)).toHaveLength(9);
  expect(coveredPercentage).toBeGreaterThan(0);
  const estimated = cells.features.filter(cell => cell.properties.hasEstimate);
  expect(estimated.length).toBeGreaterThan(9);
  for (const cell of estimated) expect(cell.properties.estimatedRssi).toBeCloseTo(-50);
});

test('surveying every square covers the floor', () => {
  const {cells} = surveyGrid(floor, 4, []);
  const spots = cells.features.map(cell => ({
    coordinates: cell.geometry.coordinates[0][0],
    strongestRssi: -60,
  }));
  expect(surveyGrid(floor, 4, spots).coveredPercentage).toBe(100);
});

test('points stand on the floor: a tap on the square, a long press on the spot', () => {
  expect(placedSpot(floor, 4, spot, true, false)).toEqual(gridSquareCentre(floor, 4, spot));
  expect(placedSpot(floor, 4, spot, true, true)).toBe(spot);
  expect(placedSpot(floor, 4, spot, false, false)).toBe(spot);
  expect(placedSpot(floor, 4, outside, true, true)).toBeNull();
  expect(gridSquareCentre(floor, 4, outside)).toBeNull();
});

test('the practice square is closed and lies on the floor', () => {
  const ring = squareAlongFloor(floor, 16);
  expect(ring[4]).toEqual(ring[0]);
  const sides = [1, 2, 3, 4].map(i => distanceInMetres(ring[i - 1], ring[i]));
  for (const side of sides) expect(side).toBeCloseTo(16, 3);
  expect(ring.every(corner => isOnFloor(floor, corner))).toBe(true);
});
