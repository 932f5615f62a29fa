import {randomUUID} from 'node:crypto';
import type {Page} from '@playwright/test';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import type {PhoneControls} from '../simulation/browser';
import {distanceInMetres, type Position} from '../src/building/geometry';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button, pan} from './mapHands';
import {logIn, openNotification, tab, untilTouchesCount} from './screens';
import {allowLivePosition, hurryTime} from './walkingPhone';

declare const phone: PhoneControls;

test.use(REDUCED_MOTION);
test.describe.configure({timeout: 240_000});

test('a surveyed and published floor places the next phone', async ({
  page,
  context,
  backend,
  signIn,
  picture,
}) => {
  await context.addInitScript(hurryTime, 8);
  await signIn('responder');
  await openSurvey(page);
  await page.getByRole('switch', {name: 'Access points, 0'}).click();
  await expect(page.getByText(/^[1-9]\d* in the last scan$/)).toBeVisible();
  await picture('survey-access-points');
  await button(page, 'Close').click();
  await page.getByRole('tab', {name: 'Survey'}).click();
  await pan(page, 0, 100);
  await page.getByRole('switch', {name: 'Add points'}).click();
  await button(page, 'Got it').click();
  await untilTouchesCount(page);
  // The map takes touches beside the bar at its lower end too.
  for (const [x, y] of [
    [60, 840],
    [200, 420],
    [350, 840],
  ])
    await page.touchscreen.tap(x, y);
  await button(page, 'Add 3 points').click();
  await picture('survey-add-points');
  // An alert comes first. After it back closes the question, and the new points stay.
  await openNotification(page, randomUUID());
  await expect(page.getByText('This alert is no longer available.')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await button(page, 'Add 3 points').click();
  await button(page, 'Add').click();

  await expect(page.getByText('Tap a point to survey it')).toBeVisible();
  await untilTouchesCount(page);
  await page.touchscreen.tap(200, 420);
  await button(page, 'Start scanning').click();
  await expect(page.getByText('1 of 4 done')).toBeVisible({timeout: 60_000});
  await picture('survey-scan');
  // The other eleven take no less patience.
  expect(await page.evaluate(() => phone.survey(21))).toBe('11 directions scanned');
  await expect(page.getByText('4 of 4 done')).toBeVisible();

  // Whatever was finished outlives the app.
  await page.reload();
  await openSurvey(page);
  await button(page, 'Open survey summary').click();
  await expect(page.getByText('of 3 points').last().locator('..')).toHaveText('3of 3 points');
  await button(page, 'Upload').click();
  await expect(button(page, 'Uploaded 12')).toBeVisible();
  await picture('survey-summary');

  await button(page, 'Back').click();
  await button(page, 'Radio Maps').click();
  await expect(page.getByText('New since version 1')).toBeVisible();
  await button(page, 'Publish Floor 21').click();
  await button(page, 'Publish').click();
  await expect(page.getByText('Published version 2')).toBeVisible();
  await expect(page.getByText('Reference')).toBeVisible();
  await picture('radio-maps');

  const [{longitude, latitude}] = backend.state.radioMaps.read().uploads.values();
  const there: Position = [longitude, latitude];
  const student = await context.newPage();
  await student.goto('/?phone=second');
  await allowLivePosition(student, 'second');
  await logIn(student, 'student@brookvane.test', SAMPLE_PASSWORD);
  await button(student, 'Skip for now').click();
  await student.evaluate(at => phone.standAtPosition(at, 21), there);
  await tab(student, 'MapTab').click();
  await expect(button(student, 'Floor 21')).toHaveAttribute('aria-pressed', 'true', {
    timeout: 60_000,
  });
  const kept = await student.evaluate(() => ({
    radioMap: localStorage.getItem('second/brookvane/radioMap.server.ORV-21'),
    position: localStorage.getItem('second/brookvane/positioning.lastKnownPosition'),
  }));
  expect(JSON.parse(JSON.parse(kept.radioMap ?? ''))).toMatchObject({version: 2});
  expect(distanceInMetres(JSON.parse(JSON.parse(kept.position ?? '')).at, there)).toBeLessThan(8);
});

async function openSurvey(page: Page) {
  await tab(page, 'Tools').click();
  await button(page, 'Wi-Fi Survey').click();
  await expect(page.getByLabel('Loading the map')).toBeHidden({timeout: 60_000});
  await button(page, 'Floor 21').click();
  await expect(page.getByLabel('Loading the map')).toBeHidden();
}
