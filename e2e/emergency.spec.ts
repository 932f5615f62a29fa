import type {Page} from '@playwright/test';
import {moveAlertAlong} from '../backend/alerts/moveAlertAlong';
import {type Backend, expect, REDUCED_MOTION, test} from './fixtures';
import {loginScreen, openMenu, studentApp} from './screens';
import {allowAlerts} from './walkingPhone';

test('a first alert, from "!" to its timeline', async ({page, backend, signIn, picture}) => {
  await signIn('student');
  await button(page, 'Open emergency egress').click();
  const accept = button(page, 'I understand');
  const agreement = page.getByRole('checkbox');
  await agreement.click();
  await agreement.press('Space');
  await expect(agreement).not.toBeChecked();
  await agreement.press('Space');
  await expect(accept).toBeDisabled();
  await picture('emergency-consent');
  await page.getByText('In an emergency, follow official').hover();
  await page.mouse.wheel(0, 5000);
  const {x, y, width, height} = (await holdButton(page).boundingBox())!;
  await accept.click();
  // The consent is still fading out by then.
  const thumb = await touch(page, {x: x + width / 2, y: y + height / 2});
  await expect(page.getByText('How urgent is it?')).toBeVisible();
  await thumb.lift();
  await picture('emergency-urgency');
  await button(page, 'Hurt or trapped').click();
  await expect(page.getByText('Alert sent')).toBeVisible();
  expect(alertsAt(backend)).toMatchObject([{urgency: 'orange', positionAccuracy: 500}]);
  await expect(page.getByText("Your position isn't known.")).toBeVisible();
  await picture('emergency-sent');
  await button(page, 'Close').click();

  moveAlertAlong(backend.state, 'send');
  await openMenu(page);
  await button(page, 'Alert History').click();
  await page.getByRole('button', {name: 'Hurt or trapped'}).click();
  await expect(page.getByText('Responders received it')).toBeVisible();
  await expect(page.getByText('Responders assigned').last()).toBeVisible();
  await picture('emergency-timeline');
});

test('an alert without signal goes out as soon as there is one', async ({
  page,
  context,
  backend,
  signIn,
  picture,
}) => {
  await openUrgencies(page, signIn, () => context.setOffline(true));
  await button(page, 'Need help').click();
  await expect(page.getByText('Alert saved')).toBeVisible();
  await expect(page.getByText('Keep this app open until then.')).toBeVisible();
  await picture('emergency-saved');
  await context.setOffline(false);
  await expect(page.getByText('Alert sent')).toBeVisible({timeout: 1000});
  expect(alertsAt(backend)).toMatchObject([{urgency: 'yellow'}]);
});

test('responders ask, and "I\'m safe" ends the emergency', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  await openUrgencies(page, signIn);
  await button(page, 'Life in danger').click();
  await expect(page.getByText('Alert sent')).toBeVisible();
  await button(page, 'Close').click();
  await expect(banner(page)).toBeVisible();

  moveAlertAlong(backend.state, 'ask');
  await expect(page.getByText('Are you safe?')).toBeVisible({timeout: 15_500});
  await picture('emergency-are-you-safe');
  // The answer of the backend may take its time; the user's needn't.
  const checkIn = backend.fault({path: '/alerts/*', isHeld: true});
  await button(page, "I'm safe").click();
  await expect(banner(page)).toHaveCount(0, {timeout: 2000});
  checkIn.release();
  await expect.poll(() => alertsAt(backend)).toMatchObject([{checkIn: {isSafe: true}}]);
});

test("who still needs help reads that responders know, and to call as they don't know where", async ({
  page,
  context,
  backend,
  signIn,
  picture,
}) => {
  await page.clock.install();
  await openUrgencies(page, signIn);
  await button(page, 'Need help').click();
  await button(page, 'Close').click();
  const {id} = moveAlertAlong(backend.state, 'ask');
  await page.clock.runFor(POLL_MILLISECONDS);
  await expect(page.getByText('Are you safe?')).toBeVisible();

  const largeScreen = page.viewportSize()!;
  await page.setViewportSize(SMALL_SCREEN);
  await button(page, 'I still need help').click();
  await context.setOffline(true);
  await button(page, 'Life in danger').click();
  await expect(page.getByText("Couldn't reach responders.")).toBeInViewport({ratio: 0.9});
  await picture('emergency-responders-unreached');
  await context.setOffline(false);
  await page.setViewportSize(largeScreen);

  // The next poll comes while the answer is still on its way, and before the app gives it up.
  await page.clock.runFor(POLL_MILLISECONDS - 5000);
  const answer = backend.fault({path: `/alerts/${id}/still-needs-help`, isHeld: true});
  await button(page, 'Life in danger').click();
  await expect.poll(() => alertsAt(backend)).toMatchObject([{urgency: 'red'}]);
  await page.clock.runFor(5000);
  await expect(page.getByText('How urgent is it?')).toBeVisible();
  answer.release();
  await expect(page.getByText('Responders were told')).toBeVisible();
  await page.clock.runFor(POLL_MILLISECONDS);
  await picture('emergency-responders-told');
  await button(page, 'Okay').click();

  moveAlertAlong(backend.state, 'send');
  await banner(page).click();
  await page.clock.runFor(POLL_MILLISECONDS);
  await expect(page.getByText('Responders assigned').first()).toBeVisible();
  await expect(page.getByText("Your position isn't known.")).toBeVisible();
  await expect(page.getByText('Stay where you are')).toHaveCount(0);
  await picture('emergency-mode-without-place');

  await expect(button(page, 'Alert responders')).toHaveCount(0);
  moveAlertAlong(backend.state, 'close');
  await page.clock.runFor(POLL_MILLISECONDS);
  await expect(button(page, 'Alert responders')).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Alert closed'})).toBeVisible();
  await picture('emergency-mode-closed');
});

test('a refused alert is not shown as sent, and can be raised again', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  backend.fault({path: '/alerts', status: 422, times: 1});
  await openUrgencies(page, signIn);
  await button(page, 'Life in danger').click();
  await expect(page.getByText("Your alert wasn't accepted")).toBeVisible();
  await expect(page.getByText('Call KVU Security now.')).toBeVisible();
  await expect(page.getByText('Alert sent')).toHaveCount(0);
  await picture('emergency-refused');
  await button(page, 'Alert again').click();
  await button(page, 'Life in danger').click();
  await expect(page.getByText('Alert sent')).toBeVisible();
  expect(alertsAt(backend)).toHaveLength(1);
});

test('a session that has run out lasts until the emergency is over', async ({
  page,
  backend,
  signIn,
  picture,
}) => {
  await signIn('student');
  await allowAlerts(page);
  await expect(studentApp(page)).toBeVisible();
  const answer = backend.fault({path: '/auth/me', status: 401, isHeld: true});
  await page.reload();
  await button(page, 'Open emergency egress').click();
  answer.release();
  // Longer than the app waits before it signs somebody out.
  await page.waitForTimeout(2500);
  const thumb = await pressHoldButton(page);
  await button(page, 'Need help').click();
  await thumb.lift();
  await expect(page.getByText('Alert sent')).toBeVisible();
  await button(page, 'Close').click();
  await banner(page).click();
  await expect(page.getByText('Responders have your alert')).toBeVisible();
  await picture('emergency-mode');
  await button(page, 'Are you safe?').click();
  await button(page, "I'm safe").click();
  await expect(loginScreen(page)).toBeVisible();
});

test('nobody has to wait for an answer', async ({page, backend, signIn}) => {
  const answer = backend.fault({path: '/alerts', isHeld: true});
  await openUrgencies(page, signIn);
  await button(page, 'Life in danger').click();
  await expect(page.getByText('Sending your alert')).toBeVisible();
  await button(page, 'Close').click();
  await expect(studentApp(page)).toBeVisible();
  await expect(banner(page)).toBeVisible();
  answer.release();
});

test('the keyboard, like a screen reader, confirms in place of holding', async ({
  page,
  signIn,
  picture,
}) => {
  await openHold(page, signIn);
  await picture('emergency-hold');
  await holdButton(page).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByText('Alert responders?')).toBeVisible();
  await expect(page.getByText('How urgent is it?')).toHaveCount(0);
  await button(page, 'Alert responders').click();
  await expect(page.getByText('How urgent is it?')).toBeVisible();
});

test('a long swipe closes the hold screen, a short one does not', async ({page, signIn}) => {
  await openHold(page, signIn);
  const short = await touch(page, {x: 60, y: 700});
  await short.slide(40, 0);
  await short.slide(95, 0);
  await short.lift();
  await page.waitForTimeout(500);
  await expect(holdButton(page)).toBeInViewport({ratio: 1});
  const long = await touch(page, {x: 60, y: 700});
  await long.slide(40, 0);
  await long.slide(200, 0);
  await long.lift();
  await expect(holdButton(page)).toHaveCount(0);
  await expect(studentApp(page)).toBeVisible();
});

for (const [motion, settings] of [
  ['', {}],
  [' (with motion reduced)', REDUCED_MOTION],
] as const) {
  test.describe(`the hold${motion}`, () => {
    test.use(settings);

    test('takes two seconds, also of a thumb that slides', async ({page, signIn}) => {
      await openHold(page, signIn);
      await page.clock.install();
      await page.clock.pauseAt(Date.now() + 60_000);
      const short = await pressHoldButton(page);
      await page.clock.runFor(1900);
      await short.lift();
      await page.clock.runFor(5000);
      await expect(page.getByText('Let go to cancel')).toBeVisible();

      const long = await pressHoldButton(page);
      await page.clock.runFor(1000);
      await long.slide(130, 60);
      await page.clock.runFor(990);
      await expect(page.getByText('Keep holding')).toBeVisible();
      await page.clock.runFor(10);
      await expect(page.getByText('How urgent is it?')).toHaveCount(1);
      await long.lift();
      await page.clock.runFor(5000);
      await expect(page.getByText('How urgent is it?')).toHaveCount(1);
    });
  });
}

const POLL_MILLISECONDS = 15_000;
/** Of a phone with 320 x 568 points, what its navigation bar leaves. */
const SMALL_SCREEN = {width: 320, height: 520};

type SignIn = (role: 'student') => Promise<void>;

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).last();
const holdButton = (page: Page) => button(page, 'Hold for two seconds to alert responders');
const banner = (page: Page) => page.getByRole('button', {name: /^Emergency mode/});
const alertsAt = (backend: Backend) => [...backend.state.alerts.byId.values()];

/** Opens the hold button for a student who gave consent before. */
async function openHold(page: Page, signIn: SignIn) {
  await signIn('student');
  await allowAlerts(page);
  await button(page, 'Open emergency egress').click();
  await expect(holdButton(page)).toBeVisible();
}

async function openUrgencies(page: Page, signIn: SignIn, beforeHold = async () => {}) {
  await openHold(page, signIn);
  await beforeHold();
  const thumb = await pressHoldButton(page);
  await expect(page.getByText('How urgent is it?')).toBeVisible();
  await thumb.lift();
}

async function pressHoldButton(page: Page) {
  const {x, y, width, height} = (await holdButton(page).boundingBox())!;
  return touch(page, {x: x + width / 2, y: y + height / 2});
}

type Point = {x: number; y: number};

/** Puts a finger down; Playwright's own taps can't rest or slide. */
async function touch(page: Page, at: Point) {
  const fingers = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    fingers.send('Input.dispatchTouchEvent', {type, touchPoints});
  await send('touchStart', [at]);
  return {
    /** How far from where it was put down. */
    slide: (right: number, down: number) => send('touchMove', [{x: at.x + right, y: at.y + down}]),
    lift: () => send('touchEnd', []),
  };
}
