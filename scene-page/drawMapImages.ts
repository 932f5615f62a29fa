import {writeFileSync} from 'node:fs';
import {chromium, type Page} from '@playwright/test';
import {findChromium} from '../scripts/chromium.mjs';
import type {MapImage} from '../src/map/kit/Images';
import {digestOf} from '../src/map/kit/mapImageDigest';
import {MAP_IMAGES} from './mapImages';

// Phones can't turn vector shapes into map images, so this draws them beforehand. Run it after a
// change to an image; a test tells when that was forgotten.

const FILE = 'src/map/kit/mapImages.generated.json';
const PIXELS_PER_POINT = 3;

main().catch(error => {
  console.error(error);
  process.exit(1);
});

async function main() {
  const browser = await chromium.launch({executablePath: findChromium() ?? undefined});
  const page = await browser.newPage({deviceScaleFactor: PIXELS_PER_POINT});
  const drawn: Record<string, {png: string; digest: string}> = {};
  for (const [name, image] of Object.entries(MAP_IMAGES)) {
    drawn[name] = {png: await draw(page, image), digest: digestOf(image)};
  }
  await browser.close();
  writeFileSync(FILE, `${JSON.stringify(drawn, null, 1)}\n`);
  console.log(`${Object.keys(drawn).length} images are in ${FILE}.`);
}

async function draw(page: Page, {svg, width, height}: MapImage) {
  await page.setContent(`<style>body {margin: 0} svg {display: block}</style>${svg}`);
  const png = await page.screenshot({
    clip: {x: 0, y: 0, width, height},
    omitBackground: true,
  });
  return png.toString('base64');
}
