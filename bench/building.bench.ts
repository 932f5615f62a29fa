import createNgraph from 'ngraph.graph';
import {aStar as ngraphAStar} from 'ngraph.path';
import {ROOM_POIS} from '../src/building/roomDirectory';
import {aStar} from '../src/building/routes/graphSearch';
import {createRouteStore} from '../src/building/routes/routeState';
import {findRoute} from '../src/building/routes/routes';
import {nodeLevel, routingGraph} from '../src/building/routes/routingGraph';
import {searchRooms} from '../src/search/roomSearch';

/** How long the building takes to build, to search and to follow; all on this machine. */
const ROUTE_ENDS = ['ORV-1-CORR-005', 'ORV-21-CORR-001'] as const;

/** As long as the search field allows, in words that fit no room. */
const QUESTION =
  'could somebody tell me what became of that yellow umbrella which my cousin forgot beside your piano';

main();

function main() {
  print('Loading and building everything', buildingTime(), 100);

  const [from, to] = ROUTE_ENDS;
  const start = {position: routingGraph.getNode(to)!.data.at, level: 21};
  print(
    'Route from floor 1 to 21',
    median(() => findRoute(routingGraph, from, to)),
    1,
  );
  print('Evacuation from floor 21', median(evacuate), 1);

  // Both search the same links for the same cost, without the building's rules.
  const plain = {
    distance: (_from: unknown, _to: unknown, link: {data: {length: number}}) => link.data.length,
    heuristic: () => 0,
    blocked: () => false,
  };
  const ours = aStar(routingGraph, plain);
  const theirGraph = createNgraph<unknown, {length: number}>();
  routingGraph.forEachNode(({id, data}) => void theirGraph.addNode(id, data));
  routingGraph.forEachLink(({data}) => void theirGraph.addLink(data.from, data.to, data));
  const theirs = ngraphAStar(theirGraph, plain);
  print(
    'One search',
    median(() => ours.find(from, to)),
  );
  print(
    'The same by ngraph.path',
    median(() => theirs.find(from, to)),
  );

  const store = createRouteStore();
  const route = store.getState().preview('1F Common Entrance 1', start)!;
  store.getState().start();
  let step = 0;
  const follow = () => {
    const i = step++ % (route.nodeIds.length - 1);
    store.getState().placeUser(route.coordinates[i], nodeLevel(route.nodeIds[i]));
  };
  print('Following one step', median(follow), 0.1);
  const [usual, worst] = searchTimes();
  print('One letter more in the search, usual', usual, 16);
  print('… and at worst', worst, 16);
  console.log(`${ROOM_POIS.length} rooms, ${route.nodeIds.length} nodes on the followed route`);

  function evacuate() {
    createRouteStore().getState().previewEvacuation('gates', start);
  }
}

/**
 * Everything is built as its modules load, so they are loaded again, all but the compiled data: on
 * a phone that is part of the code.
 */
function buildingTime(): number {
  const times = Array.from({length: 9}, () => {
    for (const name of Object.keys(require.cache)) {
      if (/src.building./.test(name)) delete require.cache[name];
    }
    const startedAt = performance.now();
    require('../src/building/routes/routeState');
    require('../src/building/roomDirectory');
    return performance.now() - startedAt;
  });
  return middle(times);
}

/**
 * Types the name of every room, and a question that finds nothing, letter by letter. The quickest of
 * three runs counts: whatever else the machine did is no work of the search.
 */
function searchTimes(): [number, number] {
  const typed = [...ROOM_POIS.map(({name}) => name), QUESTION].flatMap(text =>
    Array.from(text, (_, index) => text.slice(0, index + 1)),
  );
  const times = Array.from(new Set(typed), query => {
    const runs = [1, 2, 3].map(() => timeOf(() => searchRooms(query)));
    return Math.min(...runs);
  });
  return [middle(times), times[times.length - 1]];
}

function median(run: () => unknown): number {
  for (let i = 0; i < 500; i++) run();
  return middle(Array.from({length: 2000}, () => timeOf(run)));
}

function timeOf(run: () => unknown): number {
  const startedAt = performance.now();
  run();
  return performance.now() - startedAt;
}

function middle(times: number[]): number {
  return times.sort((a, b) => a - b)[times.length >> 1];
}

function print(what: string, milliseconds: number, limit?: number) {
  const aim = limit === undefined ? '' : `  (aim: under ${limit} ms)`;
  console.log(`${what.padEnd(34)} ${milliseconds.toFixed(3).padStart(8)} ms${aim}`);
}
