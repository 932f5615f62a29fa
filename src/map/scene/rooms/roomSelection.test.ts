import {expect, test} from 'vitest';
import {NO_SELECTION, withRoomCleared, withRoomSelected} from './roomSelection';

/** Selects rooms by name; "-" clears, "" is a tap on something without a name. */
function after(taps: string[]) {
  const end = taps.reduce(
    (selection, name) =>
      name === '-'
        ? withRoomCleared(selection)
        : withRoomSelected(selection, {properties: {name, category: null}}),
    NO_SELECTION,
  );
  return [end.selectedRoom?.name ?? null, ...end.roomSlots.map(room => room?.name ?? null)];
}

test.each<[string, string[], (string | null)[]]>([
  ['the first room takes the first slot', ['A'], ['A', 'A', null]],
  ['the second takes the other', ['A', 'B'], ['B', 'A', 'B']],
  ['the third takes the first slot again', ['A', 'B', 'C'], ['C', 'C', 'B']],
  ['the same room again changes nothing', ['A', 'A'], ['A', 'A', null]],
  ['a cleared room keeps its slot', ['A', '-'], [null, 'A', null]],
  ['a room never has two pins', ['A', '-', 'A'], ['A', null, 'A']],
  ['a tap on nothing clears', ['A', ''], [null, 'A', null]],
])('%s', (_, taps, expected) => expect(after(taps)).toEqual(expected));

test('a room without a category or an access note counts as open and plain', () => {
  const {selectedRoom} = withRoomSelected(NO_SELECTION, {properties: {name: 'A'}});
  expect(selectedRoom).toEqual({name: 'A', category: 'other', accessible: true});
});
