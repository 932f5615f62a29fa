/*
 * Pins the map's camera arithmetic to worked numbers: the 3D view of a floor, the heading a route
 * starts with, the lift of a close camera to an upper floor, and the zoom at which a pinch stops.
 * The geometry and camera distance helpers are the real ones, so a change to them can fail these
 * tests too.
 */
import {expect, test} from 'vitest';
import {floorBaseHeight} from '../../building/floors';
import {distanceInMetres, movedBy, type Position} from '../../building/geometry';
import {cameraDistance, closestZoom} from '../kit/cameraHeight';
import {
  BASE_CAMERA,
  cameraAtHeight,
  cameraForFloor,
  MAP_CENTER,
  routeStartHeading,
  USER_FOCUS_ZOOM_3D,
} from './cameras';

const radians = (degrees: number) => (degrees * Math.PI) / 180;

test.each([
  [1, 19.27, 54.4, 228],
  [2, 19.221236, 50.815137, 228],
  [17, 18.44, 34, 228.3],
  [21, 18.32, 34, 228.3],
  [0, 19.27, 54.4, 228],
])('the 3D camera of floor %i', (level, zoomLevel, pitch, heading) => {
  const camera = cameraForFloor(level);
  expect(camera.zoomLevel).toBeCloseTo(zoomLevel, 6);
  expect(camera.pitch).toBeCloseTo(pitch, 6);
  expect(camera.heading).toBe(heading);
});

test('the camera of floor 2 looks a little past the middle of the ground floor', () => {
  const [longitude, latitude] = cameraForFloor(2).centerCoordinate;
  // These shifts put floor 2 at a height of 7.3 m: 7.3 × 0.00000427 gives 0.000031171 degrees of
  // longitude, and 7.3 × 0.00000335 gives 0.000024455 of latitude.
  expect(longitude - BASE_CAMERA.centerCoordinate[0]).toBeCloseTo(-0.000031171, 9);
  expect(latitude - BASE_CAMERA.centerCoordinate[1]).toBeCloseTo(-0.000024455, 9);
});

const at = (bearing: number, metres: number) => movedBy(MAP_CENTER, bearing, metres);

// A point sets the heading from 2 m away: 1.9 m falls back to 228, 2.01 m counts, and the 1 m step
// aside is passed over for the point at 10 m. West is expected as -90, not 270.
test.each<[string, Position[], number]>([
  ['no route', [], 228],
  ['a route that ends where it starts', [MAP_CENTER, at(10, 1.9)], 228],
  ['a route due west', [MAP_CENTER, at(-90, 2.01)], -90],
  ['a step aside before the way', [MAP_CENTER, at(0, 1), at(90, 10)], 90],
])('the first heading of %s', (_, route, heading) => {
  expect(routeStartHeading(route)).toBeCloseTo(heading, 3);
});

test.each([1, 2, 17, 18, 19, 20, 21])(
  'a close camera on floor %i hangs above it and sees the user',
  level => {
    const height = floorBaseHeight(level);
    const {pitch} = cameraForFloor(level);
    const onGround = {
      centerCoordinate: MAP_CENTER,
      zoomLevel: USER_FOCUS_ZOOM_3D,
      pitch,
      heading: 184.3,
    };
    const camera = cameraAtHeight(onGround, height, 800);

    const toGround = cameraDistance(camera.zoomLevel, MAP_CENTER[1], 800);
    const toUser = cameraDistance(onGround.zoomLevel, MAP_CENTER[1], 800);
    const cameraHeight = toGround * Math.cos(radians(pitch));
    // cameraAtHeight lengthens the line of sight by height / cos(pitch), so its vertical part
    // grows by exactly the height. At 34 degrees, 68.5 m of height adds about 82.6 m of distance.
    expect(cameraHeight - height).toBeCloseTo(toUser * Math.cos(radians(pitch)), 6);

    // The line from the camera to the middle of the view passes through the user.
    const shift = distanceInMetres(MAP_CENTER, camera.centerCoordinate);
    expect(shift).toBeCloseTo(height * Math.tan(radians(pitch)), 3);
  },
);

// The camera's height is its distance times cos(pitch), so a flatter view meets the limit from
// farther off: cos 34° / cos 80° is about 4.8, or 2.25 zoom levels, the step from 20.07 to 17.82.
test.each([
  ['the ground', 0, 34, 22],
  ['floor 17', 68.5, 34, 20.07],
  ['floor 17, tilted far', 68.5, 80, 17.82],
])('a pinch over %s stops above it', (_, lowestCameraHeight, pitch, zoom) => {
  const limits = {
    minZoom: 16,
    maxZoom: 22,
    southWest: [0, 0],
    northEast: [0, 0],
    lowestCameraHeight,
  };
  const camera = {centerCoordinate: MAP_CENTER, zoomLevel: 18, pitch, heading: 0};
  expect(closestZoom(limits, camera, 800)).toBeCloseTo(zoom, 1);
});
