import {expect, test} from 'vitest';
import {ROOM_POIS} from '../../building/roomDirectory';
import {deadZoneFloorCard} from './deadZoneCards';

const room = ROOM_POIS.find(({name}) => name === 'Room 1708')!;

test('a spot of the survey and the same one of the radio map are two rows', () => {
  const spot = {coordinates: room.center, accessPointCount: 1};
  const rows = deadZoneFloorCard(17, [spot, spot])?.rows ?? [];
  expect(new Set(rows.map(({key}) => key)).size).toBe(2);
  expect(rows[1]).toMatchObject({placeName: 'Near Room 1708', detail: '1 access point'});
  expect(deadZoneFloorCard(17, [])).toBeNull();
});
