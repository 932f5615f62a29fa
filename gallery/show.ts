import {mkdirSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {chromium, type Page} from '@playwright/test';
import {startServer} from '../backend/server';
import {expo} from '../scripts/buildWeb';
import {findChromium} from '../scripts/chromium.mjs';

// Builds the kit's page, takes a screenshot of each scene, and leaves the page open to look at.
// With --once it ends after the screenshots.

const FOLDER = 'build/gallery';
const port = Number(process.env.PORT || 8090);
const address = `http://localhost:${port}`;

main().catch(error => {
  console.error(error);
  process.exit(1);
});

async function main() {
  await build();
  const server = await startServer({port, webRoot: FOLDER});
  const isOnce = process.argv.includes('--once');
  if (!isOnce) console.log(`The kit is at ${address}. Ctrl+C stops.`);
  const count = await takeScreenshots();
  console.log(`${count} screenshots are in ${FOLDER}/screenshots.`);
  if (isOnce) await server.close();
}

async function build() {
  mkdirSync(join(FOLDER, 'screenshots'), {recursive: true});
  await expo([
    'export:embed',
    ...['--platform', 'web', '--dev', 'false'],
    ...['--entry-file', 'gallery/index.tsx'],
    ...['--bundle-output', join(FOLDER, 'gallery.js')],
    ...['--assets-dest', FOLDER],
  ]);
  writeFileSync(
    join(FOLDER, 'index.html'),
    `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Interface kit</title>
<style>html, body, #root {height: 100%; margin: 0} #root {display: flex; flex-direction: column}</style>
<div id="root"></div>
<script src="/gallery.js"></script>
`,
  );
}

async function takeScreenshots() {
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const page = await browser.newPage({
    viewport: {width: 412, height: 892},
    deviceScaleFactor: 2,
  });
  const faults: string[] = [];
  page.on('pageerror', error => faults.push(error.message));

  await page.goto(address);
  const names = await page.evaluate(() => (window as unknown as {sceneNames: string[]}).sceneNames);
  for (const name of names) await takeScreenshot(page, name);
  await browser.close();
  if (faults.length > 0) throw new Error(`The kit's page failed:\n${faults.join('\n')}`);
  return names.length;
}

async function takeScreenshot(page: Page, name: string) {
  await page.goto(`${address}/?scene=${name}`);
  await page.evaluate(() => document.fonts.ready);
  // Sheets, rows and the tab bar have come to rest by then.
  await page.waitForTimeout(1_200);
  // Sheets take the focus; without a finger on the screen, the browser would ring it.
  await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  await page.screenshot({path: join(FOLDER, 'screenshots', `${name}.png`)});
}
