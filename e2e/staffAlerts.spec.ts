import {randomUUID} from 'node:crypto';
import type {Browser, Page} from '@playwright/test';
import {answerNeedsHelp, answerSafe} from '../backend/alerts/alertActions';
import {addAlert} from '../backend/alerts/alertState';
import {isoNow} from '../backend/clock';
import type {PhoneControls} from '../simulation/browser';
import {floorBaseHeight} from '../src/building/floors';
import {movedBy, type Position} from '../src/building/geometry';
import {cameraForFloor} from '../src/map/scene/cameras';
import {expect, REDUCED_MOTION, test} from './fixtures';
import {button, tapPlace} from './mapHands';
import {tab} from './screens';
import {allowAlerts, allowLivePosition} from './walkingPhone';

declare const phone: PhoneControls;

test.use(REDUCED_MOTION);
test.describe.configure({timeout: 180_000});

/** How long a console may take to show what happened elsewhere: a poll and some drawing. */
const SOON = {timeout: 12_000};

test('a student calls for help, and responders get there', async ({
  page,
  browser,
  signIn,
  picture,
}) => {
  const student = page;
  await signIn('student', student);
  await allowLivePosition(student);
  await student.reload();
  await student.evaluate(() => phone.standAt('ORV-18-CORR-006'));
  await tab(student, 'MapTab').click();
  await expect(button(student, 'Floor 18')).toHaveAttribute('aria-pressed', 'true', {
    timeout: 60_000,
  });
  await button(student, 'Back').click();
  const dispatcher = await openConsole(browser, signIn, 'dispatcher');
  const responder = await openConsole(browser, signIn, 'responder');
  await expect(dispatcher.getByText('No active alerts')).toBeVisible();

  await raiseAlert(student, 'Life in danger');
  await dispatcher.getByText('Floor 18, alone').click(SOON);
  await expect(dispatcher.getByText('Lena Okafor')).toBeVisible();
  await expect(dispatcher.getByText(/^Close unlocks /)).toBeVisible();
  await button(dispatcher, 'Assign').click();
  await dispatcher.getByRole('checkbox', {name: /Tomas Reyes/}).click();
  await picture('staff-send-responders', dispatcher);
  await button(dispatcher, 'Done').click();
  await expect(dispatcher.getByText('Responders assigned')).toBeVisible();
  await button(student, 'Close').click();
  await button(student, /^Emergency mode/).click();
  await expect(student.getByText('Responders assigned').first()).toBeVisible();

  await responder.getByText('Floor 18, alone').click(SOON);
  await button(responder, 'On my way').click(SOON);
  await button(responder, 'Arrived').click();
  await expect(responder.getByText('Responder arrived')).toBeVisible();
  await expect(button(responder, 'Close alert')).toHaveCount(0);
  await picture('staff-alert-detail', responder);

  await button(dispatcher, 'Close alert').click(SOON);
  await expect(dispatcher.getByText("Tomas Reyes arrived. This can't be undone.")).toBeVisible();
  await picture('staff-close-alert', dispatcher);
  await dispatcher.getByRole('dialog').getByRole('button', {name: 'Close alert'}).click();
  await expect(dispatcher.getByText('No active alerts')).toBeVisible();
  await dispatcher.getByRole('tab', {name: 'History'}).click();
  await expect(dispatcher.getByRole('heading', {name: 'Today'})).toBeVisible();
  await picture('staff-history', dispatcher);
});

test('the student says that they are safe', async ({page: student, browser, signIn, backend}) => {
  // A phone that has no position guesses this floor, whose team would look there in vain.
  backend.state.alerts.floorTeams.set('ORV-1', ['sample-responder']);
  await signIn('student', student);
  await allowAlerts(student);
  await student.reload();
  await raiseAlert(student, 'Need help');
  const dispatcher = await openConsole(browser, signIn, 'dispatcher');
  await dispatcher.getByText('Position not known').click(SOON);
  await button(dispatcher, "Ask if they're safe").click();
  await expect(dispatcher.getByText('No answer to the check-in')).toBeVisible();

  await button(student, 'Close').click();
  await expect(student.getByText('Are you safe?')).toBeVisible({timeout: 16_000});
  await button(student, "I'm safe").click();
  await expect(dispatcher.getByText("Says they're safe")).toBeVisible(SOON);
  const closeAnyway = dispatcher.getByRole('dialog').getByRole('button', {name: 'Close alert'});
  await button(dispatcher, 'Close alert').click();
  await expect(closeAnyway).toBeVisible();

  // It was too early to close: the student calls again while the dialog is open.
  const [alert] = backend.state.alerts.byId.values();
  answerNeedsHelp(alert!, 'red', isoNow(backend.state.clock));
  await expect(dispatcher.getByText('Still needs help')).toBeVisible(SOON);
  await expect(closeAnyway).toBeHidden();
  answerSafe(alert!, null, isoNow(backend.state.clock));
  await button(dispatcher, 'Close alert').click(SOON);
  await expect(dispatcher.getByText("They said they're safe. This can't be undone.")).toBeVisible();

  const colleague = await openConsole(browser, signIn, 'dispatcher');
  await colleague.getByText('Position not known').click(SOON);
  await button(colleague, 'Assign').click();
  await expect(colleague.getByRole('checkbox', {name: /Tomas Reyes/})).not.toBeChecked();

  backend.fault({method: 'POST', path: '/admin/alerts/*', status: 503, times: 1});
  await closeAnyway.click();
  const failure = dispatcher.getByRole('dialog').getByRole('alert');
  await expect(failure).toHaveText("Couldn't close. Try again.");

  // An equal request that hangs holds nothing up.
  backend.fault({method: 'GET', path: '/admin/alerts', isHeld: true, times: 1});
  await dispatcher.evaluate(() => void fetch('/api/admin/alerts'));
  await closeAnyway.click();
  await expect(dispatcher.getByText('No active alerts')).toBeVisible();
  await expect(colleague.getByRole('dialog')).toBeHidden(SOON);
});

test('of alerts at one place the map shows and opens the most urgent', async ({
  page,
  backend,
  signIn,
}) => {
  const {alerts, clock} = backend.state;
  const now = isoNow(clock);
  const place: Position = [-38.2496, 15.1003];
  const besideIt = movedBy(place, 138, 3);
  const raised = {
    installId: 'a student',
    reporterName: null,
    nearestExitNodeId: null,
    raisedAt: now,
  };
  for (const [urgency, at, positionAccuracy] of [
    ['yellow', place, 5],
    ['red', place, 6],
    ['orange', besideIt, 7],
  ] as const) {
    const report = {...raised, id: randomUUID(), urgency, at, floorId: 'ORV-18', positionAccuracy};
    addAlert(alerts, report, null, now);
  }
  const expectOpen = (accuracy: string) => expect(page.getByText(accuracy)).toBeVisible();
  const {width, height} = page.viewportSize()!;
  /** Left of the exclamation mark of a pin in the middle. */
  const pinColour = () =>
    page.screenshot({clip: {x: width / 2 - 6, y: height / 2, width: 2, height: 2}});

  await signIn('dispatcher');
  await button(page, /^Alerts/).click();
  await button(page, /^Floor 18/).click();
  await button(page, /^Gold .*Lift Lobby 1/i).click();
  await button(page, 'Show on map').click();
  await expectOpen('±5 m');
  const colour = await pinColour();
  await page.touchscreen.tap(width / 2, height / 2);
  await expectOpen('±6 m');
  expect(colour.equals(await pinColour())).toBe(true);

  await button(page, 'Switch to 3D').click();
  for (const [at, accuracy] of [
    [besideIt, '±7 m'],
    [place, '±6 m'],
  ] as const) {
    await tapPlace(page, at, floorBaseHeight(18), cameraForFloor(18));
    await expectOpen(accuracy);
  }
});

type SignIn = (role: 'dispatcher' | 'responder', page: Page) => Promise<void>;

/** Another person's phone, with the alerts on the screen. */
async function openConsole(browser: Browser, signIn: SignIn, role: 'dispatcher' | 'responder') {
  const page = await browser.newPage();
  await signIn(role, page);
  await button(page, /^Alerts/).click();
  return page;
}

async function raiseAlert(page: Page, urgency: string) {
  await button(page, 'Open emergency egress').click();
  await button(page, 'Hold for two seconds to alert responders').focus();
  await page.keyboard.press('Enter');
  await button(page, 'Alert responders').click();
  await button(page, urgency).click();
  await expect(page.getByText('Alert sent')).toBeVisible();
}
