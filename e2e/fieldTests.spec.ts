import {readFileSync} from 'node:fs';
import type {Page} from '@playwright/test';
import type {PhoneControls} from '../simulation/browser';
import type {Position} from '../src/building/geometry';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button} from './mapHands';
import {tab} from './screens';
import {hurryTime} from './walkingPhone';

declare const phone: PhoneControls;

test.use(REDUCED_MOTION);
test.describe.configure({timeout: 180_000});

test('fifteen readings at a test point tell how far off people are placed', async ({
  page,
  context,
  signIn,
  picture,
}) => {
  await context.addInitScript(hurryTime, 8);
  await signIn('responder');
  await openTool(page, 'Positioning Test');
  await page.getByRole('switch', {name: 'Add test points'}).click();
  await page.touchscreen.tap(200, 420);
  await button(page, 'Add 1 point').click();
  await picture('test-add-point');
  await button(page, 'Add').click();
  const at = await page.evaluate(
    (key): Position => JSON.parse(JSON.parse(localStorage.getItem(key) ?? ''))[0].coordinates,
    'phone/brookvane/positioning.testPoints.ORV-18',
  );
  await page.evaluate(there => phone.standAtPosition(there, 18), at);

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

async function openTool(page: Page, name: string) {
  await tab(page, 'Tools').click();
  await button(page, name).click();
  await expect(page.getByLabel('Loading the map')).toBeHidden({timeout: 60_000});
}
