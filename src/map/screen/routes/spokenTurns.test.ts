import {beforeEach, expect, test, vi} from 'vitest';
import {bearingInDegrees, distanceInMetres, movedBy} from '../../../building/geometry';
import {createRouteStore} from '../../../building/routes/routeState';
import {nodeLevel, routingGraph} from '../../../building/routes/routingGraph';
import {say} from '../../../platform/system/say';
import {sayTurns} from './spokenTurns';

vi.mock('../../../platform/system/say', () => ({say: vi.fn()}));
beforeEach(() => void vi.mocked(say).mockClear());

const START = 'ORV-17-CORR-006';
const STEP_METRES = 0.7;

const at = (nodeId: string) => routingGraph.getNode(nodeId)!.data.at;
const heard = () => vi.mocked(say).mock.calls.flat();

/** Somebody on the way from the start to a room, who hears the turns. */
function follow(roomName: string) {
  const store = createRouteStore();
  const {preview, start, placeUser} = store.getState();
  const route = preview(roomName, {position: at(START), level: nodeLevel(START)})!;
  start();
  sayTurns(store);
  return {...route, placeUser};
}

test('each turn is said when it comes next and right before it, and so is one soon after', () => {
  const {coordinates, nodeIds, placeUser} = follow('Room 1713');
  for (let i = 1; i < coordinates.length; i++) {
    const [from, to] = [coordinates[i - 1], coordinates[i]];
    for (let metres = 0; metres < distanceInMetres(from, to); metres += STEP_METRES) {
      placeUser(movedBy(from, bearingInDegrees(from, to), metres), nodeLevel(nodeIds[i]));
    }
  }
  // Nobody who has arrived is led any farther, wherever they go.
  placeUser(coordinates[coordinates.length - 1], 17);
  placeUser(at(START), 17);
  expect(heard()).toEqual([
    'Turn right in 10 m',
    'Turn right in 4 m',
    'Turn right in 2 m',
    'Turn right in 18 m',
    'Turn right in 4 m',
  ]);
});

test('a position that wavers at a corner repeats no turn, and one that comes back does', () => {
  const {placeUser} = follow('Room 1713');
  const [before, after] = ['ORV-17-CORR-051', 'ORV-17-CORR-046'];
  for (const nodeId of [before, after, before, after, START, before]) placeUser(at(nodeId), 17);
  expect(heard()).toEqual([
    'Turn right in 10 m',
    'Turn right in 1 m',
    'Turn right in 12 m',
    'Turn right in 10 m',
    'Turn right in 1 m',
  ]);
});
