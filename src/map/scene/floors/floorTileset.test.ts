import type {Feature} from 'geojson';
import {expect, test} from 'vitest';
import {offlinePackTilesets, tappedRoomsOnLevel} from './floorTileset';

test.each([
  [false, 'someone.floors', []],
  [true, '', []],
  [true, 'not-set', []],
  [true, 'someone.floors', ['mapbox://someone.floors']],
])('with the switch %s and the id "%s" the offline pack holds %o', (isOn, id, tilesets) => {
  expect(offlinePackTilesets(isOn, id)).toEqual(tilesets);
});

test('a press on tiles counts the rooms of its floor only', () => {
  const feature = (properties: object): Feature => ({
    type: 'Feature',
    geometry: {type: 'Point', coordinates: [0, 0]},
    properties,
  });
  const [wall, above, near, far] = [
    feature({level: 17}),
    feature({level: 18, room_id: 'a'}),
    feature({level: 17, room_id: 'b'}),
    feature({level: 17, room_id: 'c'}),
  ];
  expect(tappedRoomsOnLevel([wall, above, near, far], 17)).toEqual([near, far]);
});
