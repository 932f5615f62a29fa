import {createExpression} from '@maplibre/maplibre-gl-style-spec';
import {expect, test} from 'vitest';
import {CATEGORY_GLYPHS} from './poiGlyphs';
import {
  FLAT_NAME_TEXT,
  FLAT_PINNED_FILTER,
  POI_ICON_NAMES,
  POI_ICON_SORT_KEY,
  POI_SORT_KEY,
} from './poiStyle';
import {hasClosedIcon, pinnedFilter} from './poiSymbolStyles';
import {raisedDetail} from './raisedLabelStyles';

const evaluate = (value: unknown, properties: object, zoom = 19) => {
  const {result, value: expression} = createExpression(value, 'value');
  if (result === 'error') throw new Error(JSON.stringify(expression));
  return expression.evaluate({zoom}, {type: 'Point', properties} as never);
};

const categories = [...Object.keys(CATEGORY_GLYPHS), 'corridor', 'unheard of'];
const rooms = categories.flatMap(category =>
  [true, false].map(accessible => ({name: 'A', category, accessible})),
);

test.each(['Student', 'Essential', 'All'] as const)(
  'a closed pin leaves an icon exactly where the %s map shows one',
  filter => {
    for (const areNamesFlat of [true, false]) {
      const isShown = ['all', pinnedFilter(filter), ['any', !areNamesFlat, FLAT_PINNED_FILTER]];
      for (const room of rooms) {
        expect([room, areNamesFlat, hasClosedIcon(room, filter, areNamesFlat)]).toEqual([
          room,
          areNamesFlat,
          evaluate(isShown, room),
        ]);
      }
    }
  },
);

test('the way out lies above every other icon', () => {
  // Where icons may overlap, the map draws higher keys later.
  const keys = categories.map(category => evaluate(POI_ICON_SORT_KEY, {category}));
  const others = keys.filter((_, i) => categories[i] !== 'fire-exit');
  expect(keys[categories.indexOf('fire-exit')]).toBeGreaterThan(Math.max(...others));
});

test.each([
  [{category: 'washroom', icon: 'washroom-female'}, 'poi-washroom-female', 4],
  [{category: 'lift', icon: 'lift'}, 'poi-lift', 6],
  [{category: 'corridor', icon: 'corridor'}, 'poi-other', 6],
  [{}, 'poi-other', 6],
])('%o has the icon %s', (room, icon, sortKey) => {
  expect(evaluate(POI_ICON_NAMES, room)).toBe(icon);
  expect(evaluate(POI_SORT_KEY, room)).toBe(sortKey);
});

test.each([
  [{room_no: '1708', label: 'Room 1708'}, '1708'],
  [{room_no: null, label: 'Faculty Room'}, 'Faculty Room'],
  [{room_no: '', label: 'Store'}, ''],
])('%o lies flat as "%s"', (room, text) => {
  expect(evaluate(FLAT_NAME_TEXT, room)).toBe(text);
});

const washroom = {name: 'W', label: 'W', category: 'washroom', accessible: true};
const classroom = {name: 'C', label: 'C', category: 'classroom', accessible: true};
const restricted = {name: 'R', label: 'R', category: 'other', accessible: false};

test.each([
  ['a washroom from afar', 17, false, washroom, 17.9, 'W'],
  ['a washroom from afar on a route', 17, true, washroom, 18.9, ''],
  ['a washroom on a route on floor 2, which has no closer view', 2, true, washroom, 18.9, 'W'],
  ['a classroom from afar', 17, false, classroom, 17.9, ''],
  ['a classroom from near', 17, false, classroom, 18, 'C'],
  ['a classroom on floor 1, which needs a closer look', 1, false, classroom, 19.7, ''],
  ['a restricted area from near', 17, false, restricted, 19.9, ''],
  ['a restricted area from very near', 17, false, restricted, 20, 'R'],
])('in 3D, %s', (_, level, isRouting, room, zoom, text) => {
  const detail = raisedDetail({level, isRouting, chosenNames: []});
  expect(evaluate(detail.nameText, room, zoom)).toBe(text);
});
