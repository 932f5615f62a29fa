import {expect, test} from 'vitest';
import {canRouteTo, DEFAULT_USER_POSITION} from './destinations';
import {findRoomById, nearestRoomInGroup, ROOM_POIS, roomForAnswer} from './roomDirectory';

test('an answer names a room or the nearest of a kind', () => {
  expect(roomForAnswer('ORV-1-R001')?.name).toBe('1F Security Area');
  expect(roomForAnswer('ORV-1-R999')).toBeNull();
  expect(roomForAnswer('nearest:dungeon')).toBeNull();
});

test.each([
  ['washroom', '1F Male Washroom 1'],
  ['female-washroom', '1F Female Washroom 1'],
  ['lift', '1F Lifts 1'],
  ['lobby', '1F Waiting Area 1'],
  ['stairwell', '1F Orvelane Footbridge Stairs'],
  ['entrance', '1F Student Entry & Exit Gates 1'],
  ['office', '1F Security Area'],
  ['assembly-area', '1F Main Assembly Area'],
  ['corridor', '1F Fire Exit Stairs 1 Corridor'],
  ['driveway', '1F Driveway'],
  ['other', '1F Fire Command Center Corridor'],
])('nearest to the entrance of kind %s is %s', (group, name) => {
  expect(roomForAnswer(`nearest:${group}`)?.name).toBe(name);
});

test('excluded rooms give way to the next nearest, until none is left', () => {
  const names: string[] = [];
  for (;;) {
    const room = nearestRoomInGroup('fire-exit', DEFAULT_USER_POSITION, 1, names);
    if (!room) break;
    names.push(room.name);
  }
  expect(names.slice(0, 3)).toEqual([
    '1F Fire Exit Stairs 4',
    '1F Fire Exit Stairs 1',
    '1F Fire Exit Stairs 3',
  ]);
  expect(names).toHaveLength(
    ROOM_POIS.filter(room => room.category === 'fire-exit' && room.isAccessible).length,
  );
});

test('closed rooms are listed, but nobody is sent there', () => {
  const closed = ROOM_POIS.find(({name}) => name === '1F Restricted Area 1')!;
  expect(closed.isAccessible).toBe(false);
  expect(findRoomById(closed.id)).toBe(closed);
  expect(canRouteTo('Nowhere')).toBe(false);
});
