import {findFloor} from '../src/building/floors';
import {findRoute} from '../src/building/routes';
import {routingGraph} from '../src/building/routingGraph';
import {ribbonFeatures} from '../src/map/scene/routeRibbonGeometry';
import {userHalo} from '../src/map/scene/userHalo';

/** What the map works out while it is open. The halo is cut anew at every frame of a moving dot. */
main();

function main() {
  const places = findFloor(17).nodes.features.map(({geometry}) => geometry.coordinates);
  let next = 0;
  print(
    'Cutting the halo',
    median(() => userHalo(true, places[next++ % places.length], 17, 8)),
    5,
  );

  for (const [way, isEmergency] of [
    ['by lift', false],
    ['by stairs', true],
  ] as const) {
    const route = findRoute(routingGraph, 'ORV-17-CORR-006', 'ORV-1-CORR-005', isEmergency);
    const ribbon = ribbonFeatures(route);
    print(
      `3D route from 17 to 1 ${way}`,
      median(() => ribbonFeatures(route)),
    );
    const kilobytes = Math.round(JSON.stringify(ribbon).length / 1000);
    console.log(`  ${ribbon.features.length} pieces, ${kilobytes} kB`);
  }
}

function median(run: () => unknown): number {
  for (let i = 0; i < 200; i++) run();
  const times = Array.from({length: 1000}, () => {
    const startedAt = performance.now();
    run();
    return performance.now() - startedAt;
  });
  return times.sort((a, b) => a - b)[times.length >> 1];
}

function print(what: string, milliseconds: number, limit?: number) {
  const aim = limit === undefined ? '' : `  (aim: under ${limit} ms)`;
  console.log(`${what.padEnd(34)} ${milliseconds.toFixed(3).padStart(8)} ms${aim}`);
}
