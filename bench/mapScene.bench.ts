import {chromium, type Page} from '@playwright/test';
import {startServer} from '../backend/server';
import {buildPage, SCENE_FOLDER} from '../scene-page/buildPage';
import {addressOfSettings, type SceneSettings} from '../scene-page/sceneSettings';
import {WEBGL_ARGUMENTS} from '../scene-page/screenshots';
import {findChromium} from '../scripts/chromium.mjs';
import {FLOORS} from '../src/building/floors';
import {roomLabelPoints} from '../src/building/roomLabels';
import {findRoute} from '../src/building/routes/routes';
import {routingGraph} from '../src/building/routes/routingGraph';
import {elevatedRouteRibbon} from '../src/map/scene/route/routeRibbonGeometry';
import {ROUTE_RIBBON_WIDTH} from '../src/map/scene/sceneStyle';
import {corridorHalo} from '../src/map/scene/user/userHalo';

/** How long the map's shapes take, and how fluid the map is; without a graphics card it crawls. */
const RUNS = 50;
const TURN_MILLISECONDS = 3000;

main().catch(error => {
  console.error(error);
  process.exitCode = 1;
});

async function main() {
  measureShapes();
  await measureMap();
}

function measureShapes() {
  for (const {level, data} of FLOORS) {
    print(`Names of floor ${level}`, `${median(() => roomLabelPoints(data)).toFixed(2)} ms`);
  }

  const floor = FLOORS[2];
  const inCorridor = routingGraph.getNode('ORV-17-CORR-006')!.data.at;
  const clipped = median(() => corridorHalo(floor, inCorridor, 8));
  print('Clipping the halo', `${clipped.toFixed(2)} ms  (aim: under 5 ms)`);

  const route = findRoute(routingGraph, 'ORV-17-CORR-006', 'ORV-1-CORR-005', true)!;
  const ribbon = median(() => elevatedRouteRibbon(route, ROUTE_RIBBON_WIDTH));
  print('3D route from floor 17 to 1', `${ribbon.toFixed(2)} ms`);
}

async function measureMap() {
  await buildPage();
  const server = await startServer({webRoot: SCENE_FOLDER});
  const browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: WEBGL_ARGUMENTS,
  });
  const page = await browser.newPage({viewport: {width: 412, height: 892}});
  const open = async (settings: Partial<SceneSettings>) => {
    await page.goto(`http://localhost:${server.port}/${addressOfSettings(settings)}`);
    await page.waitForFunction('window.isSceneDrawn', null, {polling: 20, timeout: 60_000});
    return page.evaluate(() => Math.round(performance.now()));
  };

  await open({level: 17});
  print('Floor 17 drawn in 2D', `after ${await open({level: 17})} ms`);
  print('Building drawn in 3D', `after ${await open({level: 17, is3D: true})} ms`);
  print('Turning in 3D', `${await framesPerSecond(page)} frames a second`);
  await open({level: 17, is3D: true, isOtherFloorsHidden: true});
  print('Turning in 3D, one floor', `${await framesPerSecond(page)} frames a second`);

  await browser.close();
  await server.close();
}

function framesPerSecond(page: Page) {
  return page.evaluate(async milliseconds => {
    const {sceneMap} = window as unknown as {
      sceneMap: {current: {moveCamera(move: object): void}};
    };
    sceneMap.current.moveCamera({
      heading: 100,
      animationDuration: milliseconds,
      animationMode: 'linearTo',
    });
    const startedAt = performance.now();
    let frames = 0;
    while (performance.now() - startedAt < milliseconds) {
      await new Promise(requestAnimationFrame);
      frames++;
    }
    return Math.round((frames * 1000) / (performance.now() - startedAt));
  }, TURN_MILLISECONDS);
}

function median(run: () => unknown): number {
  const times = Array.from({length: RUNS}, () => {
    const startedAt = performance.now();
    run();
    return performance.now() - startedAt;
  });
  return times.sort((a, b) => a - b)[RUNS >> 1];
}

function print(what: string, figure: string) {
  console.log(`${what.padEnd(34)} ${figure}`);
}
