import {expect, test, vi} from 'vitest';
import {bearingInDegrees, distanceInMetres, movedBy} from '../../../building/geometry';
import {createRouteStore} from '../../../building/routes/routeState';
import {nodeLevel, routingGraph} from '../../../building/routes/routingGraph';
import {say} from '../../../platform/system/say';
import {sayTurns} from './spokenTurns';

vi.mock('../../../platform/system/say', () => ({say: vi.fn()}));

const STEP_METRES = 0.7;

function heardOnTheWay(fromNode: string, roomName: string): string[] {
  vi.mocked(say).mockClear();
  const store = createRouteStore();
  const {preview, start, placeUser} = store.getState();
  const {at} = routingGraph.getNode(fromNode)!.data;
  const {coordinates, nodeIds} = preview(roomName, {position: at, level: nodeLevel(fromNode)})!;
  start();
  const stop = sayTurns(store);
  for (let i = 1; i < coordinates.length; i++) {
    const [from, to] = [coordinates[i - 1], coordinates[i]];
    for (let metres = 0; metres < distanceInMetres(from, to); metres += STEP_METRES) {
      placeUser(movedBy(from, bearingInDegrees(from, to), metres), nodeLevel(nodeIds[i]));
    }
  }
  stop();
  return vi.mocked(say).mock.calls.flat();
}

test('each turn is said when it comes next and right before it, and so is one soon after', () => {
  expect(heardOnTheWay('ORV-17-CORR-006', 'Room 1713')).toEqual([
    'Turn right in 10 m',
    'Turn right in 4 m',
    'Turn right in 2 m',
    'Turn right in 18 m',
    'Turn right in 4 m',
    'Room 1713 in 3 m',
  ]);
});
