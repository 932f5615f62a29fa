import {beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../base/stores';
import {findRoomById, ROOM_POIS} from '../building/roomDirectory';
import {addRecentSearch, getRecentSearches} from './recentSearches';
import {resultDetail, resultSections} from './resultSections';
import {browseQueryFor, resultForRoom, searchRooms} from './roomSearch';

/** The first room that a query finds, and how many follow it. */
function found(query: string): string {
  const [first, ...others] = searchRooms(browseQueryFor(query));
  if (!first) return 'nothing';
  return others.length > 0 ? `${first.label} +${others.length}` : first.label;
}

test.each<[string, Record<string, string>]>([
  [
    'the beginning of a room number, in their order',
    {'181': 'MAC / iOS Lab +5', '2001': 'DAD Training Room +1'},
  ],
  [
    'a room number, whatever stands around it',
    {
      'ROOM 1804': 'Computer Lab 4',
      'room #1804': 'Computer Lab 4',
      'room: 1804': 'Computer Lab 4',
      'Where is room 1804?': 'Computer Lab 4',
      '1804 lab': 'Computer Lab 4',
      'computer lab 1803': 'Computer Lab 2',
      '2001 guidance': 'Guidance and Counsel Office',
      rm1804: 'Computer Lab 4',
      'how do i get to 1708': 'Room 1708',
    },
  ],
  [
    'digits that begin no room number',
    {'21': 'nothing', 'room 2105': 'nothing', '1999 lab': 'nothing', 'cr 5': 'nothing'},
  ],
  [
    'a kind of room',
    {
      Washrooms: 'Male Washroom +25',
      'Fire exits': '1F Fire Exit Stairs 1 +27',
      ' labs': 'Computer Lab 1 +16',
      Classrooms: 'Room 1701 +36',
      Lobbies: '1F Lift Lobby 1 +19',
      ' where is the  libary? ': 'Quillmere AI Library',
      stairs: 'Entrance Stairs 1 +33',
    },
  ],
  [
    'a kind of room on a floor',
    {
      'cr 21': 'Female Away Shower Area +5',
      '18th floor cr': '18F Female Washroom 1 +3',
      'fire exit 18': '18F Fire Exit Stairs 1 +27',
      'comp lab 3': 'Computer Lab 3',
      'fire exit 2 floor 18': '18F Fire Exit Stairs 2',
      'fire exit 2 floor 1': '1F Fire Exit Stairs 2',
      'fire exit 18th floor 2': '18F Fire Exit Stairs 2',
      '2nd fire exit on the 18th floor': '18F Fire Exit Stairs 2',
      'level 1 fire exit 2': '1F Fire Exit Stairs 2',
      'fire exit 2 1/F': '1F Fire Exit Stairs 2',
      'lifts 3 1': '1F Lifts 3',
      'girl cr 2': '2F Female Washroom 1',
      'cr 2 floor 2': '2F Female Washroom 1 +1',
    },
  ],
  [
    'washrooms, for everybody and for one gender',
    {
      wc: '1F Female Washroom 1 +25',
      ladies: '1F Female Washroom 1 +11',
      'men’s': '1F Male Washroom 1 +13',
      'male washroom': 'Male Washroom +13',
      'male, cr': '1F Male Washroom 1 +13',
      'male-cr': '1F Male Washroom 1 +13',
      'males cr': '1F Male Washroom 1 +13',
    },
  ],
  [
    'some words of a name, among others',
    {
      'mac lab': 'MAC / iOS Lab',
      'iot lab': 'Internet of Things Lab',
      'guidence office, thank you': 'Guidance and Counsel Office',
      "where do i find prof's office": 'Faculty Room',
      'teachers room': 'Faculty Room',
    },
  ],
  [
    'words that say nothing',
    {'   ': 'nothing', 'how to go': 'nothing', 'any room': 'nothing', 'i want to eat': 'nothing'},
  ],
])('%s', (_, rooms) => {
  const queries = Object.keys(rooms);
  expect(Object.fromEntries(queries.map(query => [query, found(query)]))).toEqual(rooms);
});

test('a room number typed letter by letter finds something all the way', () => {
  const typed = 'rm 1804';
  for (let length = 1; length <= typed.length; length++)
    expect(found(typed.slice(0, length))).not.toBe('nothing');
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

test('a room that an update renamed is remembered no more', () => {
  const renamed = {...ROOM_POIS[0], name: 'Old name'};
  const [lab] = searchRooms('1804');
  for (const result of [lab, resultForRoom(renamed)]) addRecentSearch(result);
  expect(getRecentSearches().map(({label}) => label)).toEqual([lab.label]);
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
