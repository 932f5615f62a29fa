import {beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../base/stores';
import {findRoomById, ROOM_POIS} from '../building/roomDirectory';
import {addRecentSearch, getRecentSearches} from './recentSearches';
import {resultDetail, resultSections} from './resultSections';
import {browseQueryFor, resultForRoom, searchRooms} from './roomSearch';

const labels = (query: string) => searchRooms(browseQueryFor(query)).map(({label}) => label);

test.each<[string, number, string, string]>([
  ['18', 15, 'Computer Lab 1', 'NETSEC Lab'],
  ['2001', 2, 'DAD Training Room', 'Guidance and Counsel Office'],
  ['ROOM 1804', 1, 'Computer Lab 4', 'Computer Lab 4'],
  ['Where is room 1804?', 1, 'Computer Lab 4', 'Computer Lab 4'],
  [' where is the  library? ', 1, 'Quillmere AI Library', 'Quillmere AI Library'],
  [' labs', 17, 'Computer Lab 1', 'Research Collaboration Lab 2'],
])('%j finds %i rooms, from %s to %s', (query, count, first, last) => {
  const found = labels(query);
  expect([found.length, found[0], found.at(-1)]).toEqual([count, first, last]);
});

test.each([
  ['Washrooms', 26],
  ['Fire exits', 28],
  ['Classrooms', 37],
  ['Lobbies', 20],
  ['Library', 1],
  ['stairs', 34],
  ['21', 0],
  ['   ', 0],
])('%j finds %i rooms', (query, count) => expect(labels(query)).toHaveLength(count));

test.each(['male cr', 'male washroom'])('%j leads nobody into a women’s washroom', query => {
  const found = searchRooms(query);
  expect(found.length).toBeGreaterThan(5);
  expect(found.filter(({room}) => room.name.includes('Female'))).toEqual([]);
});

test('results are listed by floor, in the order of the best ones', () => {
  const [a, b, c] = [18, 17, 18].map((level, index) =>
    resultForRoom({...ROOM_POIS[index], level, id: String(index)}),
  );
  expect(resultSections([a, b, c])).toEqual([
    {level: 18, firstRow: 0, data: [a, c]},
    {level: 17, firstRow: 2, data: [b]},
  ]);
});

test('a room whose name lacks its number shows it below', () => {
  const [lab] = searchRooms('1804');
  const [classroom] = searchRooms('1701');
  expect([resultDetail(lab), resultDetail(classroom)]).toEqual(['Room 1804', 'Classroom']);
});

beforeEach(() => storage.remove('search.recentRooms'));

test('the five latest rooms are remembered, each once', () => {
  const rooms = searchRooms('18').slice(0, 6);
  for (const result of [...rooms, rooms[2]]) addRecentSearch(result);
  const order = [2, 5, 4, 3, 1].map(index => rooms[index].label);
  expect(getRecentSearches().map(({label}) => label)).toEqual(order);
});

test('a stored list of another shape counts as none, and a full phone stops no pick', () => {
  storage.set('search.recentRooms', '[{"roomName": 5}]');
  expect(getRecentSearches()).toEqual([]);
  const set = vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('No space left');
  });
  expect(() => addRecentSearch(resultForRoom(findRoomById(ROOM_POIS[0].id)!))).not.toThrow();
  set.mockRestore();
});

test('a pasted page holds nobody up', () => {
  expect(searchRooms('computer lab '.repeat(20_000))).toEqual([]);
}, 5000);
