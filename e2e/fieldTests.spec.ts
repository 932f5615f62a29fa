import {readFileSync} from 'node:fs';
import type {Page} from '@playwright/test';
import type {PhoneControls} from '../simulation/browser';
import type {Position} from '../src/building/geometry';
import {nearestRoomName} from '../src/building/roomDirectory';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button, tapWithShakingThumb} from './mapHands';
import {tab} from './screens';
import {hurryTime} from './walkingPhone';

declare const phone: PhoneControls;

test.use(REDUCED_MOTION);
test.describe.configure({timeout: 180_000});

test('fifteen readings at a test point tell how far off people are placed', async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('responder');
  await openTool(page, 'Positioning Test');
  // Only now: the radio maps take their time.
  await page.evaluate(hurryTime, 8);
  await page.getByRole('switch', {name: 'Add test points'}).click();
  await placePoint(page, 200, 420);
  await picture('test-add-point');
  await button(page, 'Add').click();
  const [{coordinates}] = await stored(page, 'positioning.testPoints.ORV-18');
  await page.evaluate(there => phone.standAtPosition(there, 18), coordinates);

  await page.getByRole('tab', {name: 'Test', exact: true}).click();
  await button(page, 'Pick a test point').click();
  await button(page, 'Test point 1').click();
  await expect(page.getByText('Published version 1')).toBeVisible();
  await button(page, 'Start readings').click();
  await expect(page.getByText('1 of 4 done')).toBeVisible({timeout: 60_000});
  await picture('test-readings');
  await button(page, 'Close').click();
  await expect(page.getByText('Floor 18, 15 readings')).toBeVisible();
  await picture('test-points');

  const download = page.waitForEvent('download');
  await button(page, 'Export readings').click();
  const csv = readFileSync(await (await download).path(), 'utf8');
  const squares = csv
    .trim()
    .split('\n')
    .slice(1)
    .map(line => {
      const [trueX, trueY, x, y] = line.split(',').slice(4, 8).map(Number);
      return (x - trueX) ** 2 + (y - trueY) ** 2;
    });
  expect(squares).toHaveLength(15);
  const rootMeanSquare = Math.sqrt(squares.reduce((sum, square) => sum + square, 0) / 15);
  const shown = await page.getByText('RMSE').locator('..').innerText();
  expect(Math.abs(Number.parseFloat(shown) - rootMeanSquare)).toBeLessThan(0.06);
});

test('a dead zone leads to its spot in the survey', async ({page, signIn, picture}) => {
  await signIn('dispatcher');
  await page.evaluate(() =>
    localStorage.setItem('phone/brookvane/positioning.signalCutoff', '-75'),
  );
  // Brings the radio maps.
  await openTool(page, 'Wi-Fi Survey');
  await expect
    .poll(() => page.evaluate(() => 'phone/brookvane/radioMap.server.ORV-21' in localStorage))
    .toBe(true);
  await button(page, 'Back').click();

  await openTool(page, 'Dead Zone Reports');
  const card = page.getByRole('heading', {name: 'Floor 19'}).locator('../..');
  const row = card.getByRole('button').first();
  await expect(row).toContainText(/^Near /);
  await picture('dead-zones');
  const placeName = (await row.locator('> *').first().innerText()).replace('Near ', '');
  await row.click();
  await expect(page.getByLabel('Loading the map')).toBeHidden({timeout: 60_000});
  await expect(button(page, 'Floor 19')).toHaveAttribute('aria-pressed', 'true');
  await picture('dead-zone-in-survey');

  // A point in the middle of the map lies where the list said.
  await page.getByRole('tab', {name: 'Survey'}).click();
  await page.getByRole('switch', {name: 'Add points'}).click();
  await button(page, 'Got it').click();
  const map = (await page.locator('.maplibregl-canvas').last().boundingBox())!;
  await placePoint(page, map.x + map.width / 2, map.y + map.height / 2);
  await button(page, 'Add').click();
  const [{coordinates}] = await stored(page, 'survey.points.ORV-19');
  expect(nearestRoomName(coordinates, 19)).toBe(placeName);
});

test("the phone's scanner and sensors are tried out, and a walk is recorded", async ({
  page,
  signIn,
  picture,
}) => {
  await signIn('admin');
  await page.evaluate(hurryTime, 8);
  await openTool(page, 'Wi-Fi Survey');
  await button(page, 'Scanner test').click();
  await expect(page.getByText(/^Mag: -?\d+\.\d\d, /)).toBeVisible();
  await button(page, 'SCAN WI-FI').click();
  await expect(page.getByText(/^Found: \d\d+ Access Points/)).toBeVisible();
  await picture('scanner-test');
  await page.getByRole('tab', {name: 'Throttle Test'}).click();
  await page.evaluate(() => {
    phone.troubles.isScanningRationed = true;
  });
  await button(page, 'START THROTTLE TEST').click();
  await expect(page.getByText('SCAN #2')).toBeVisible();
  await picture('throttle-test');
  const fullWindow = page.viewportSize()!;
  await page.setViewportSize({width: 412, height: 440});
  const scans = page.getByText(/^SCAN #/);
  const scanCount = await scans.count();
  await expect(scans).toHaveCount(scanCount + 1);
  // It turns under the newest scan.
  await expect(page.getByRole('progressbar').last()).toBeInViewport({ratio: 1});

  // A thumb shakes in real time.
  await page.reload();
  await openTool(page, 'Walk Recorder');
  await button(page, 'Start recording').evaluate(tapWithShakingThumb);
  await page.evaluate(hurryTime, 8);
  await page.evaluate(() => phone.walkTo('Room 1708'));
  await expect(page.getByText(/^(0:[2-5]\d|[1-9]:\d\d)$/)).toBeVisible();
  await button(page, 'Mark spot').click();
  await page.setViewportSize({width: 740, height: 360});
  await expect(button(page, 'Stop recording')).toBeInViewport({ratio: 1});
  await page.setViewportSize(fullWindow);
  await button(page, 'Stop recording').click();
  await picture('walk-recorder');
  const download = page.waitForEvent('download');
  await button(page, 'Export CSV').click();
  const csv = readFileSync(await (await download).path(), 'utf8');
  for (const kind of ['step', 'heading', 'scan', 'mark,1']) expect(csv).toContain(`,${kind},`);
  await button(page, 'Start recording').click();
  await expect(page.getByText('Start a new walk?')).toBeVisible();
});

test('every tool opens for the staff, and leads back to the tools', async ({page, signIn}) => {
  await signIn('responder');
  await tab(page, 'Tools').click();
  for (const [row, title] of [
    ['Wi-Fi Survey', 'Wi-Fi Survey'],
    ['Radio Maps', 'Radio maps'],
    ['Positioning Test', 'Positioning test'],
    ['Walk Recorder', 'Walk recorder'],
    ['Scan Log', 'Scan log'],
    ['Import maps', 'Import maps'],
    [/^Map history/, 'Map history'],
    ['Dead Zone Reports', 'Dead zone reports'],
    ['Offline Map Pack', 'Offline Maps'],
  ] as const) {
    await button(page, row).click();
    await expect(page.getByRole('heading', {name: title, exact: true})).toBeVisible();
    await button(page, 'Back').click();
  }
  await expect(button(page, 'Wi-Fi Survey')).toBeVisible();
});

async function openTool(page: Page, name: string) {
  await tab(page, 'Tools').click();
  await button(page, name).click();
  await expect(page.getByLabel('Loading the map')).toBeHidden({timeout: 60_000});
}

/** Nobody is so quick that the floor doesn't take taps yet, but a journey is. */
async function placePoint(page: Page, x: number, y: number) {
  const add = button(page, 'Add 1 point');
  await expect(async () => {
    await page.touchscreen.tap(x, y);
    await expect(add).toBeVisible({timeout: 3000});
  }).toPass();
  await add.click();
}

const stored = (page: Page, key: string): Promise<{coordinates: Position}[]> =>
  page.evaluate(
    name => JSON.parse(JSON.parse(localStorage.getItem(`phone/brookvane/${name}`) ?? '')),
    key,
  );
