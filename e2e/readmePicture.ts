import {mkdirSync, writeFileSync} from 'node:fs';
import type {PhoneControls} from '../simulation/browser';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button, pan, tapRoom} from './mapHands';
import {allowLivePosition} from './walkingPhone';

declare const phone: PhoneControls;

const MILLISECONDS_TO_DRAW = 5000;

test.use(REDUCED_MOTION);
test.setTimeout(180_000);

test("the README's picture: a student on the way to a room", async ({page, signIn}) => {
  await signIn('student');
  await allowLivePosition(page);
  await page.reload();
  await page.evaluate(() => phone.standAt('ORV-17-CORR-006'));
  await button(page, 'MapTab').click();
  await expect(page.getByRole('button', {name: 'Floor 17', pressed: true})).toBeVisible({
    timeout: 60_000,
  });
  await page.waitForTimeout(MILLISECONDS_TO_DRAW);
  await tapRoom(page, 'Room 1708', 17);
  await button(page, 'Route').click();
  await button(page, /^Start/).click();
  await expect(page.getByText(/^Turn /)).toBeVisible();
  await page.waitForTimeout(MILLISECONDS_TO_DRAW);
  // The whole floor in view, not only the user's surroundings.
  await pan(page, -80, 90);
  await page.waitForTimeout(MILLISECONDS_TO_DRAW);

  const devtools = await page.context().newCDPSession(page);
  const {data} = await devtools.send('Page.captureScreenshot', {format: 'webp', quality: 80});
  mkdirSync('docs', {recursive: true});
  writeFileSync('docs/map.webp', data, 'base64');
});
