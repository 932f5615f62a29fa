import type {Feature} from 'geojson';
import {expect, test} from 'vitest';
import {movedBy, type Position} from '../../../building/geometry';
import type {MapCamera} from '../../../map/kit/MapView';
import {
  cameraForFloor,
  TOP_DOWN_2D_CAMERA,
  TWO_DIMENSIONAL_CAMERA,
} from '../../../map/scene/cameras';
import {pressedAlertId} from './pressedAlert';

/** With the pins' metres above ground. */
const VIEWS: [string, MapCamera, number][] = [
  ['from above', TOP_DOWN_2D_CAMERA, 0],
  ['tilted', {...TWO_DIMENSIONAL_CAMERA, heading: 70}, 0],
  ['in 3D', cameraForFloor(18), 74],
  ['in 3D, turned and from the side', {...cameraForFloor(18), pitch: 65, heading: -30}, 74],
];

type Pin = [urgency: string, metresRight: number, metresAhead: number];

/** Pins around the finger, the one that it means first. */
const PRESSES: [string, ...Pin[]][] = [
  ['the pin under the finger, not one beside it', ['yellow', 0, 0], ['red', 3, 0]],
  ['the most urgent at one place', ['red', 0, 0], ['yellow', 0, 0], ['orange', 0, 0]],
  ['the upper one where pins overlap', ['red', 0.6, 0], ['yellow', 0, 0]],
  ['the nearest when the finger misses', ['yellow', -1, -2], ['red', 4, 0]],
];

test.each(
  VIEWS.flatMap(([view, ...seen]) =>
    PRESSES.map(([meant, ...pins]) => [`${view}, ${meant}`, pins, ...seen] as const),
  ),
)('a press opens, %s', (_, pins, camera, height) => {
  const {centerCoordinate, heading, pitch} = camera;
  const towardsViewer = height * Math.tan((pitch * Math.PI) / 180);
  const underFinger = movedBy(centerCoordinate as Position, heading + 180, towardsViewer);
  const features = pins.map(([urgency, right, ahead]): Feature => {
    const coordinates = movedBy(movedBy(underFinger, heading + 90, right), heading, ahead);
    const properties = {alertId: urgency, urgency};
    return {type: 'Feature', properties, geometry: {type: 'Point', coordinates}};
  });
  const press = {features: features.reverse(), coordinates: centerCoordinate};
  const opened = pressedAlertId(press, height, {...camera, viewHeight: 800});
  expect(opened).toBe(pins[0]![0]);
});
