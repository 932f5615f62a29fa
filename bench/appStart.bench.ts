import {readdirSync, statSync} from 'node:fs';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import {startServer} from '../backend/server';
import {buildWeb, expo, WEB_ROOT} from '../scripts/buildWeb';
import {findChromium} from '../scripts/chromium.mjs';

/** What browser and phone load, and how long people wait for the first screen. */
const STARTS = 5;
const PHONE_BUILD = join('build', 'android-bench');

main();

async function main() {
  await Promise.all([buildWeb(), expo(['export', '-p', 'android', '--output-dir', PHONE_BUILD])]);
  const {loadedBytes, firstVisit, laterVisit} = await openApp();
  console.log(`Browser loads         ${inMegabytes(loadedBytes)} compressed`);
  console.log(`Phone loads           ${inMegabytes(sizeOf(PHONE_BUILD, /\.hbc$/))} of code`);
  console.log(`First visit shows     after ${firstVisit} ms (median of ${STARTS})`);
  console.log(`Later visits show     after ${laterVisit} ms`);
}

async function openApp() {
  const server = await startServer({webRoot: WEB_ROOT});
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const firstVisits: number[] = [];
  const laterVisits: number[] = [];
  let loadedBytes = 0;
  for (let i = 0; i < STARTS; i++) {
    const context = await browser.newContext({viewport: {width: 412, height: 892}});
    const page = await context.newPage();
    const open = async () => {
      const startedAt = performance.now();
      await page.goto(`http://localhost:${server.port}`);
      await page.getByRole('button').first().waitFor();
      return performance.now() - startedAt;
    };
    firstVisits.push(await open());
    loadedBytes = await page.evaluate(async () => {
      // People see the first screen before they see it in its own letters.
      await document.fonts.ready;
      const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      return resources.reduce((bytes, {transferSize}) => bytes + transferSize, 0);
    });
    laterVisits.push(await open());
    await context.close();
  }
  await browser.close();
  await server.close();
  return {loadedBytes, firstVisit: median(firstVisits), laterVisit: median(laterVisits)};
}

const median = (times: number[]) => Math.round(times.sort((a, b) => a - b)[times.length >> 1]);

const inMegabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;

function sizeOf(folder: string, names: RegExp): number {
  return readdirSync(folder, {recursive: true, encoding: 'utf8'})
    .filter(name => names.test(name))
    .reduce((bytes, name) => bytes + statSync(join(folder, name)).size, 0);
}
