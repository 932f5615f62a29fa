import {expect, test} from 'vitest';
import {evacuationGraphs} from './evacuationRoutes';
import type {EvacuationKind} from './outdoorPaths';
import {createRouteStore} from './routeState';
import {nodeLevel, routingGraph} from './routingGraph';

const placeOf = (id: string) => [routingGraph.getNode(id)!.data.at, nodeLevel(id)] as const;

/** Somebody on their way out who goes where they like. */
function evacuateFrom(id: string, kind: EvacuationKind) {
  const store = createRouteStore();
  const state = store.getState;
  const [position, level] = placeOf(id);
  state().previewEvacuation(kind, {position, level});
  state().start();
  return {
    state,
    walkTo: (nodeId: string) => state().placeUser(...placeOf(nodeId)),
    text: () => state().instruction?.text,
    isLedUp: () => state().route!.nodeIds.some(nodeId => nodeLevel(nodeId) > state().userLevel),
  };
}

const STAIRS = [17, 18, 19, 20, 21].flatMap(level =>
  [1, 2, 3, 4].map(number => [level, number] as const),
);

test.each(['footbridge', 'gates'] as const)(
  'whichever stairs people take, they are led down them and out by the %s',
  kind => {
    for (const [level, number] of STAIRS) {
      const {state, walkTo, text} = evacuateFrom(`ORV-${level}-CORR-006`, kind);
      walkTo(`ORV-${level}-STAIR-${number}`);
      state().leaveFloors();
      expect(state().route!.nodeIds.filter(id => nodeLevel(id) > 2)).toEqual(
        [21, 20, 19, 18, 17].flatMap(passed =>
          passed > level ? [] : `ORV-${passed}-STAIR-${number}`,
        ),
      );
      // The next step that the phone feels, and a landing on the way.
      for (const passed of [level, 17]) {
        walkTo(`ORV-${passed}-STAIR-${number}`);
        expect(text()).toMatch(/^Take the stairs to floor [12]$/);
      }
      walkTo(`ORV-2-STAIR-${number}`);
      expect(state()).toMatchObject({evacuationKind: kind, status: 'active'});
    }
  },
);

test('on the way to an exit below, people are led down the stairs that they took, too', () => {
  const {state, walkTo, text} = evacuateFrom('ORV-20-CORR-006', 'gates');
  state().rerouteTo('1F Fire Exit Stairs 4');
  walkTo('ORV-19-STAIR-1');
  expect(text()).toBe('Take the stairs to floor 2');
});

test('whoever was led down and reaches the ground floor goes on by the gates', () => {
  const {state, walkTo, isLedUp} = evacuateFrom('ORV-18-CORR-006', 'footbridge');
  walkTo('ORV-1-CORR-026');
  expect([state().evacuationKind, isLedUp()]).toEqual(['gates', false]);
  // Wi-Fi was mistaken, and they are at the footbridge's floor still.
  walkTo('ORV-2-CORR-020');
  expect(state().evacuationKind).toBe('footbridge');
});

test('whoever starts on the ground floor, or chooses the footbridge there, is led up', () => {
  for (const start of ['ORV-1-CORR-006', 'ORV-18-CORR-006']) {
    const {state, walkTo, isLedUp} = evacuateFrom(start, 'footbridge');
    walkTo('ORV-1-CORR-026');
    if (start.startsWith('ORV-18')) state().switchEvacuation('footbridge');
    walkTo('ORV-1-CORR-036');
    expect([state().evacuationKind, isLedUp()]).toEqual(['footbridge', true]);
  }
});

test('outdoors people stay on their side, though the walkways lie close together', () => {
  const {state, walkTo} = evacuateFrom('ORV-18-CORR-006', 'footbridge');
  const {graph} = evacuationGraphs.find(({kind}) => kind === 'gates')!;
  const sideAt = (i: number) => {
    state().placeUser(graph.getNode(`OUT-GATES-STAIRS-1-2-${i}`)!.data.at, 1);
    return state().evacuationKind;
  };
  walkTo('ORV-2-CORR-020');
  state().setIsOutdoors(true);
  expect(sideAt(1)).toBe('footbridge');

  state().setIsOutdoors(false);
  walkTo('ORV-1-CORR-026');
  state().setIsOutdoors(true);
  expect(sideAt(1)).toBe('gates');
  state().switchEvacuation('footbridge');
  expect(sideAt(2)).toBe('footbridge');
});

test.each([
  ['far from all stairs', 'ORV-18-CORR-020', false],
  ['on the way past others', 'ORV-18-CORR-012', false],
  ['close to those of the route', 'ORV-18-CORR-002', true],
  ['at others', 'ORV-18-STAIR-1', true],
])('where Wi-Fi falls silent, people are on stairs only if they were close: %s', (_, id, isOn) => {
  const {state} = evacuateFrom(id, 'footbridge');
  const before = state().route;
  state().leaveFloors(true);
  expect(state().floorChange !== null).toBe(isOn);
  if (!isOn) expect(state().route).toEqual(before);
});
