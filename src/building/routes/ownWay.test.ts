import {expect, test} from 'vitest';
import {outdoorPaths} from './outdoorPaths';
import {createRouteStore} from './routeState';
import {nodeLevel, routingGraph} from './routingGraph';

const at = (id: string) => routingGraph.getNode(id)!.data.at;

function evacuateFrom(id: string, kind: 'footbridge' | 'gates') {
  const route = createRouteStore();
  route.getState().previewEvacuation(kind, {position: at(id), level: nodeLevel(id)});
  route.getState().start();
  return {
    ...route.getState(),
    says: () => route.getState().instruction?.text,
    way: () => route.getState().route!,
    side: () => route.getState().evacuationKind,
  };
}

// The way by the footbridge leads past these stairs to others, 50 m on.
test.each([
  ['where no floor is mapped', 18],
  ['from one mapped floor to the next', 20],
])('whoever takes the nearest stairs is told to go on down them, %s', (_, level) => {
  const {placeUser, leaveFloors, says} = evacuateFrom(`ORV-${level}-STAIR-1`, 'footbridge');
  expect(says()).not.toMatch('stairs');
  if (level === 18) leaveFloors();
  // The next step that the phone feels.
  placeUser(at('ORV-18-STAIR-1'), level === 18 ? 18 : 19);
  expect(says()).toBe('Take the stairs to floor 2');
});

test('whoever goes on down to the ground floor is led out there, unless they choose the footbridge', () => {
  const {placeUser, setIsOutdoors, switchEvacuation, side, way} = evacuateFrom(
    'ORV-18-STAIR-4',
    'footbridge',
  );
  const isLedUp = () => way().nodeIds.some(id => nodeLevel(id) > 1);
  placeUser(at('ORV-1-CORR-026'), 1);
  expect([side(), isLedUp()]).toEqual(['gates', false]);
  switchEvacuation('footbridge');
  placeUser(at('ORV-1-CORR-006'), 1);
  expect([side(), isLedUp()]).toEqual(['footbridge', true]);
  // They leave by the gates all the same.
  setIsOutdoors(true);
  placeUser(outdoorPaths().find(({kind}) => kind === 'gates')!.nodes[1].at, 1);
  expect(side()).toBe('gates');
});

// All Wi-Fi falls silent at once, and the stairs are still far.
test.each(['ORV-18-CORR-020', 'ORV-1-CORR-006'])(
  'a power cut leaves the way from %s on show',
  id => {
    const {leaveFloors, way} = evacuateFrom(id, id.startsWith('ORV-18') ? 'footbridge' : 'gates');
    const before = way();
    leaveFloors(true);
    expect(way()).toEqual(before);
  },
);
